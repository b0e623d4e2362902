namespace Wrenfold.Custom;

/// <summary>A clock that is wound up: its hands whirl round, and then it ticks until somebody stops it.</summary>
public sealed class WFCCloackAnumation : TapReaction
{
    const float WindingTime = 2;

    /// <summary>The first two are its hands.</summary>
    public SceneObject?[] needles = [];
    public SoundClip? winding, loop;

    OwnedSound? windingUp, ticking;
    WFEObjectAnimation? pendulum;
    [Stored] bool isRunning;

    protected override void Started()
    {
        windingUp = new(this, winding);
        ticking = new(this, loop, loop: true);
        Fill(out pendulum);
        if (isRunning) ticking.Play();
        // Wound up in the evening, it ticks in the morning.
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    protected override void Tapped(Vector2 position)
    {
        isRunning = !isRunning;
        if (isRunning)
        {
            windingUp?.Play();
            Turn(0, Chance.Float(-1, 0), null);
            Turn(1, Chance.Float(-3, 0), EndAnimation);
            return;
        }
        Glide.Stop(this);
        windingUp?.Stop();
        ticking?.Stop();
        pendulum.Live()?.StandStill();
    }

    void Turn(int hand, float turns, Action? then)
    {
        if (hand < needles.Length && needles[hand].Live() is { } needle)
            Tweens.RotateBy(needle, new() { Z = turns, Time = WindingTime, Ease = Ease.Linear, Local = true, Owner = this, Then = then });
        else then?.Invoke();
    }

    public void EndAnimation()
    {
        pendulum.Live()?.PlayTheAnimation();
        ticking?.Play();
    }
}
