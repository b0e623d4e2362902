namespace Wrenfold.Custom.Street;

/// <summary>A bowl above the tables. A tap sets its chopsticks dipping, another one lays them to rest.</summary>
public sealed class WFCStreetNoodleSoupSign : WFBehaviour
{
    const float FirstPause = 1;

    public SceneObject? sticks;

    /// <summary>Where what holds the chopsticks goes to and back, from its rest.</summary>
    public Vector3 posToGo;

    /// <summary>The angle that they swing to.</summary>
    public float eulerRotation;

    /// <summary>Seconds of one swing.</summary>
    public float time = 1;

    readonly WorkLock resting;

    public WFCStreetNoodleSoupSign() => resting = new(this);

    protected override void Started()
    {
        if (sticks.Live() is not { Parent: { } holder } pair || !Fill<WFClickableObject>(out var button)) return;
        var (place, angle) = (holder.Transform.LocalPosition, pair.Transform.LocalAngles.Z);
        var isOn = false;
        resting.For(FirstPause, button);
        SaveCare.Of(this).Settle(() =>
        {
            isOn = false;
            Tweens.Stop(holder);
            Tweens.Stop(pair);
            holder.Transform.LocalPosition = place;
            pair.Transform.LocalAngles = new(0, 0, angle);
        });
        Taps.Hear(this, button, () =>
        {
            isOn = !isOn;
            if (!isOn) resting.For(time / 2, button);
            var plan = new TweenPlan { Owner = this, Local = true, Ease = Ease.InOutSine, Time = isOn ? time : time / 2, Loop = isOn ? Loop.BackAndForth : Loop.None };
            Tweens.MoveTo(holder, plan with { InPlane = (isOn ? place + posToGo : place).Flat() });
            Tweens.RotateTo(pair, plan with { Z = isOn ? angle + eulerRotation : angle });
        });
    }
}
