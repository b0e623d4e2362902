namespace Wrenfold.Custom.FarmHouse;

/// <summary>Whoever sits on it is heard now and then, less through a shut door. Whoever stands up flushes.</summary>
public sealed class WFCFarmHouseToilet : WFBehaviour
{
    const float BehindDoor = 0.2f;

    public SoundClip? flushSound, fartSound;
    public RObject toiletDoor = new();

    WFSocket? socket;
    OwnedSound? ac;

    protected override void Started()
    {
        Fill(out socket);
        ac = new(this, fartSound);
        Sockets.Hear(this, socket, SitDown);
        Sockets.HearGone(this, socket, StandUp);
        RefWait.When(this, JoinDoor, toiletDoor);
        if (socket!.FirstChild is { } sitting) SitDown(socket, sitting);
    }

    /// <summary>The first area of the door is that of the shut one, which hides who sits there.</summary>
    void JoinDoor() =>
        new StateGate(this).WhenOpen(socket, socket!.Collider).WhenShut(toiletDoor.Target!.First<Collider>()).Then(SetOpen).Follow(toiletDoor.Target.First<WFEClickObjectAnimation>());

    void SetOpen(bool open)
    {
        if (ac!.Controller is { } sound) sound.Volume = open ? 1 : BehindDoor;
    }

    void SitDown(object sender, WFDraggableObject guest)
    {
        CancelCalls(nameof(PlaySound));
        CallEvery(nameof(PlaySound), Chance.Int(3, 7), Chance.Int(3, 7));
    }

    void StandUp(WFDraggableObject guest)
    {
        CancelCalls(nameof(PlaySound));
        WFSoundManager.Instance?.Play(flushSound, is3D: true, target: Transform);
    }

    /// <summary>Nobody is heard from the tray.</summary>
    public void PlaySound()
    {
        if (socket!.FirstPresent != null) ac!.Play();
    }
}
