namespace Wrenfold.Custom.Hospital;

/// <summary>
/// A cart with three probes. Held over somebody, the first one finds the heart, the second what is in head, chest and belly,
/// the third an unborn baby. Only one is out at a time, and let go it glides home.
/// </summary>
public sealed class WFCHospitalMonitorMachine : WFBehaviour
{
    const string Outfit = @"Default\CharOutfit", Hat = @"Default\CharHat";
    const float WayHome = 1 / 5.5f, BeepVolume = 0.5f, NoiseVolume = 0.4f;
    const int InFront = 200, Behind = 15;

    public RComponent monitor1 = new(), monitor2 = new(), monitor3 = new();

    /// <summary>Where each of them rests.</summary>
    public Transform? pos1, pos2, pos3;

    /// <summary>Heart; upper body, head, lower body; nobody there, a baby.</summary>
    public RObject R_screen1 = new(), R_screen2 = new(), R_screen21 = new(), R_screen3 = new(), R_screen4 = new(), R_screen5 = new();
    public SoundClip? heartSound, beepSound, babySound, noiseSound;

    readonly WorkLock others, gliding;
    OwnedSound? heart, baby, noise;
    WFSocket? baseSocket;
    WFDraggableObject[] probes = [];

    /// <summary>Over whom, and over which part of them, the second probe has beeped.</summary>
    WFSocket? oldSocket;
    RObject? oldScreen;

    public WFCHospitalMonitorMachine() => (others, gliding) = (new(this), new(this));

    protected override void Started()
    {
        FillFromCildren(out baseSocket);
        heart = new(this, heartSound, loop: true, positional: false);
        baby = new(this, babySound, loop: true, positional: false);
        noise = new(this, noiseSound, loop: true, positional: false, volume: NoiseVolume);
        RefWait.When(this, Join, monitor1, monitor2, monitor3);
        SaveCare.Of(this).Settle(Rest);
    }

    void Join()
    {
        probes = [monitor1.GetTarget<WFDraggableObject>()!, monitor2.GetTarget<WFDraggableObject>()!, monitor3.GetTarget<WFDraggableObject>()!];
        Wire(probes[0], pos1, enter: FindHeart);
        Wire(probes[1], pos2, hold: LookInside);
        Wire(probes[2], pos3, enter: FindBaby);
        ShowOnly(null);
    }

    void Wire(WFDraggableObject probe, Transform? home, DelegateSocket? enter = null, DelegateSocket? hold = null)
    {
        Touches.Hear(this, probe, down: (_, _) => LockOthers(probe), up: (_, _) => SendHome(probe, home));
        Things.Hear(this, probe, enter, hold, exit: (_, _) => LoseContact());
        DragLimits.StayInRoom(this, probe);
        probe.lockPosition = false;
        Dock(probe, home);
    }

    void FindHeart(object sender, WFSocket socket)
    {
        if (Dressed(socket) == null) return;
        ShowOnly(R_screen1);
        Beep();
        heart?.Set(true);
    }

    void LookInside(object sender, WFSocket socket)
    {
        var screen = socket.socketTag.name == Hat ? R_screen21 : Dressed(socket) is { } clothes ? ScreenOver(clothes) : null;
        if (screen == null || socket == oldSocket && screen == oldScreen) return;
        (oldSocket, oldScreen) = (socket, screen);
        ShowOnly(screen);
        Beep();
    }

    /// <summary>What somebody wears there. Under a blanket nobody sees where that is, so all of a bed counts.</summary>
    static WFSocket? Dressed(WFSocket socket)
    {
        if (socket.socketTag.name == Outfit) return socket;
        return WFECharacterController.IsBed(socket) ? socket.FirstChild.Live()?.Object.First<WFECharacterController>()?.socketData.outfit.Live() : null;
    }

    RObject ScreenOver(WFSocket clothes)
    {
        var place = probes[1].WorldPosition;
        // The waist is the middle of what an outfit covers, for children and grown-ups alike.
        if (clothes.Object.FirstAbove<WFECharacterController>() is not { charState: CharState.Sleeping, socketData.hat: { } head })
            return place.Y >= clothes.Collider?.Bounds.Centre.Y ? R_screen2 : R_screen3;
        var (body, way) = (clothes.WorldPosition - head.WorldPosition, place - head.WorldPosition);
        var share = Vector2.Dot(way, body) / body.LengthSquared();
        return share < 0.6f ? R_screen21 : share < 1 ? R_screen2 : R_screen3;
    }

    void FindBaby(object sender, WFSocket socket)
    {
        if (Dressed(socket) is not { FirstChild: not null } clothes) return;
        var isExpecting = WFCHospitalPregnant.Expecting(clothes) != null;
        ShowOnly(isExpecting ? R_screen5 : R_screen4);
        Beep();
        baby?.Set(isExpecting);
        noise?.Set(!isExpecting);
    }

    void LoseContact()
    {
        oldSocket = null;
        ShowOnly(null);
        heart?.Stop();
        baby?.Stop();
        noise?.Stop();
    }

    void LockOthers(WFDraggableObject taken)
    {
        others.Release();
        foreach (var probe in probes)
        {
            if (probe == taken) continue;
            others.Take(probe);
            probe.SortingOrder = Behind;
        }
    }

    /// <summary>It belongs to the cart again at once, so that it does not fall, and only then glides there.</summary>
    void SendHome(WFDraggableObject probe, Transform? home)
    {
        LoseContact();
        var place = probe.WorldPosition;
        TakeBack(probe);
        probe.WorldPosition = place;
        gliding.Take(probe);
        var goal = home.Live()?.Position.Flat() ?? place;
        Glide.Place(this, probe.Object, goal, WayHome, Ease.Linear, then: () => Arrive(probe, home));
    }

    void Arrive(WFDraggableObject probe, Transform? home)
    {
        Dock(probe, home);
        foreach (var one in probes) one.SortingOrder = InFront;
        gliding.Release();
        others.Release();
        WFSoundManager.Instance?.Play(baseSocket.Live()?.recieveClip);
    }

    void Dock(WFDraggableObject probe, Transform? home)
    {
        TakeBack(probe);
        if (home.Live() is { } place) probe.WorldPosition = place.Position.Flat();
        probe.UpdateSorting(InFront, SpriteLayer.S_INTERACTIVE);
    }

    void TakeBack(WFDraggableObject probe)
    {
        if (baseSocket.Live() is { } rest && !rest.DraggablesList.Contains(probe)) rest.Receive(probe, probe.ContainsSocketTag(rest.socketTag), false, null, true);
    }

    void Rest()
    {
        LoseContact();
        Glide.Finish(this);
    }

    void Beep() => WFSoundManager.Instance?.Play(beepSound, BeepVolume);

    void ShowOnly(RObject? shown)
    {
        foreach (var screen in (ReadOnlySpan<RObject>)[R_screen1, R_screen2, R_screen21, R_screen3, R_screen4, R_screen5])
            if (screen.Target is { } picture) picture.Active = screen == shown;
    }
}
