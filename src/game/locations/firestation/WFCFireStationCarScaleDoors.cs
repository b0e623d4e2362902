namespace Wrenfold.Custom.FireStation;

/// <summary>A shutter that rolls up at a tap, and down at the next one. What lies behind it can be reached only while it is up.</summary>
public sealed class WFCFireStationCarScaleDoors : WFInteractive
{
    const float Rolled = 0.075f, Time = 1, ShortTime = 0.2f;

    public SoundClip? sound;
    public RComponent DoorSocket = new();

    [Stored] bool doorisup;
    bool isAnimating;
    OwnedSound? ac;
    StateGate? shelf;

    /// <summary>The frame around it is touched, since it would be hard to find when it is rolled up.</summary>
    protected override void Created()
    {
        eventsObject = Object.FirstAbove<WFClickableObject>();
        base.Created();
    }

    protected override void Started()
    {
        ac = new(this, sound);
        Scale = new(1, doorisup ? Rolled : 1);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
        RefWait.When(this, () => (shelf = new StateGate(this).WhenOpen(DoorSocket.GetTarget<WFSocket>())).Set(doorisup), DoorSocket);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (isAnimating) return;
        ac!.Play();
        Roll(!doorisup, Time);
    }

    public void CloseDoor() => Roll(false, ShortTime);

    void Roll(bool up, float time)
    {
        Glide.Stop(this);
        (doorisup, isAnimating) = (up, true);
        if (!up) shelf?.Set(false);
        Glide.Scale(this, Object, new(1, up ? Rolled : 1), time, Ease.InOutSine, () =>
        {
            isAnimating = false;
            shelf?.Set(up);
        });
    }
}
