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

    /// <summary>Of the way from the top of the head to the waist.</summary>
    const float Neck = 0.6f;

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

    /// <summary>Over whom, and what it has found there.</summary>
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
        Wire(probes[0], pos1, FindHeart);
        Wire(probes[1], pos2, LookInside);
        Wire(probes[2], pos3, FindBaby);
        ShowOnly(null);
    }

    void Wire(WFDraggableObject probe, Transform? home, Func<WFSocket, RObject?> find)
    {
        Touches.Hear(this, probe, down: (_, _) => LockOthers(probe), up: (_, _) => SendHome(probe, home));
        Things.Hear(this, probe, enter: Look, hold: Look, exit: (_, _) => LoseContact());
        DragLimits.StayInRoom(this, probe);
        probe.lockPosition = false;
        Dock(probe, home);

        void Look(object sender, WFSocket socket) => Show(socket, find(socket));
    }

    void Show(WFSocket socket, RObject? found)
    {
        if (socket == oldSocket && found == oldScreen) return;
        (oldSocket, oldScreen) = (socket, found);
        ShowOnly(found);
        heart?.Set(found == R_screen1);
        baby?.Set(found == R_screen5);
        noise?.Set(found == R_screen4);
        if (found != null) WFSoundManager.Instance?.Play(beepSound, BeepVolume);
    }

    RObject? FindHeart(WFSocket socket) => Dressed(socket) is { } clothes && DownBody(clothes, probes[0]) is not < Neck ? R_screen1 : null;

    RObject? LookInside(WFSocket socket) => socket.socketTag.name == Hat ? R_screen21 : Dressed(socket) is { } clothes ? ScreenOver(clothes) : null;

    RObject? FindBaby(WFSocket socket)
    {
        if (Dressed(socket) is not { FirstChild: not null } clothes || DownBody(clothes, probes[2]) is < Neck) return null;
        return WFCHospitalPregnant.Expecting(clothes) != null ? R_screen5 : R_screen4;
    }

    /// <summary>What somebody wears there. Under a blanket nobody sees where that is, so all of a bed counts but the head.</summary>
    static WFSocket? Dressed(WFSocket socket)
    {
        if (socket.socketTag.name == Outfit) return socket;
        return WFECharacterController.IsBed(socket) ? socket.FirstChild.Live()?.Object.First<WFECharacterController>()?.socketData.outfit.Live() : null;
    }

    RObject ScreenOver(WFSocket clothes)
    {
        // The waist is the middle of what an outfit covers, for children and grown-ups alike.
        var isAbove = probes[1].WorldPositionY >= clothes.Collider?.Bounds.Centre.Y;
        return DownBody(clothes, probes[1]) switch { null => isAbove ? R_screen2 : R_screen3, < Neck => R_screen21, < 1 => R_screen2, _ => R_screen3 };
    }

    /// <summary>How far down somebody who lies it is held: 0 at the top of the head, 1 at the waist.</summary>
    static float? DownBody(WFSocket clothes, WFDraggableObject probe)
    {
        if (clothes.Object.FirstAbove<WFECharacterController>() is not { charState: CharState.Sleeping, socketData.hat: { } head }) return null;
        var (body, way) = (clothes.WorldPosition - head.WorldPosition, probe.WorldPosition - head.WorldPosition);
        return Vector2.Dot(way, body) / body.LengthSquared();
    }

    void LoseContact()
    {
        (oldSocket, oldScreen) = (null, null);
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

    void ShowOnly(RObject? shown)
    {
        foreach (var screen in (ReadOnlySpan<RObject>)[R_screen1, R_screen2, R_screen21, R_screen3, R_screen4, R_screen5])
            if (screen.Target is { } picture) picture.Active = screen == shown;
    }
}
