namespace Wrenfold.Custom.FireStation;

/// <summary>A bin with a lid. It takes things while it is open, and is shut every morning.</summary>
public sealed class WFCFireStationTrashCan : TapReaction
{
    const float Time = 0.5f, Shut = -40, Open = 11;

    /// <summary>The lid.</summary>
    public Transform? canTop;
    public WFSocket? trashSocket;
    public SoundClip? sound;

    TwoPlaces? lid;
    OwnedSound? ac;

    protected override void Started()
    {
        ac = new(this, sound);
        var gate = new StateGate(this).WhenOpen(trashSocket.Live());
        lid = new TwoPlaces(this, false, Time, turned: gate.Set).Turn(canTop, Shut, Open);
    }

    protected override void Tapped(Vector2 position)
    {
        if (lid!.IsMoving) return;
        ac!.Play();
        lid.Toggle();
    }
}
