namespace Wrenfold.Custom.Airport;

/// <summary>
/// Draws in the ticket that is put into its slot, reads it with a red line, and shows one of five places to fly to until
/// the ticket is taken. Arrows on the floor and a golden sign lead there.
/// </summary>
public sealed class WFCAirportWaitingRoomTicketScanner : WFResponse
{
    const int Places = 5, Sweeps = 4;
    const float TurnTime = 0.4f, Turn = -90, DrawTime = 1, Inside = 0.21f, SizeInside = 0.83f, SweepTime = 0.5f, BeepDelay = 0.25f, ScreenUp = 0.3f, ScreenDown = 0.5f, ArrowTime = 0.3f;

    public RComponent RscanLaser = new();

    /// <summary>Heights of the world: the line's, and the screen's that shows the place.</summary>
    public float botCoordinate, topCoordinate, screenTopCoord, screenBotCoord;

    /// <summary>Their first five children are the places.</summary>
    public RComponent RticketResultScreen = new(), Rmonitor = new();
    public RObject[] arrows = [];
    public RComponent goldenTicket = new();
    public SoundClip? scanSound, printSound;
    public WFGeneralGameManager.RoomInformations? room;

    readonly OneRun scan, guide;
    readonly WorkLock busy;
    int lastCountry;

    /// <summary>The ticket that is being read, and its place in the slot.</summary>
    (WFDraggableObject Ticket, Vector2 Home)? inside;

    public WFCAirportWaitingRoomTicketScanner() => (scan, guide, busy) = (new(this), new(this), new(this));

    SceneObject? Laser => RscanLaser.GetTarget<Transform>()?.Object;

    SceneObject? Screen => RticketResultScreen.GetTarget<Transform>()?.Object;

    SceneObject? Monitor => Rmonitor.GetTarget<Transform>()?.Object;

    protected override void Started()
    {
        ShowResult(false, 0);
        Laser!.Active = false;
        _ = new InRoom(this, name => name == room?.RoomName, Guide);
        SaveCare.Of(this).Settle(PutHome);
        // A ticket that was left here is read again in the morning.
        if (GetObject<WFSocket>()?.FirstChild is { } ticket) scan.Start(Scan(ticket));
    }

    void Guide(bool shows)
    {
        if (shows)
        {
            guide.Start(StartArrowAnimations());
            return;
        }
        guide.Stop();
        foreach (var arrow in arrows)
            if (arrow.Target is { } light) Glide.Stop(this, light);
        if (goldenTicket.GetTarget<Transform>() is { } sign) Glide.Stop(this, sign.Object);
    }

    Steps StartArrowAnimations()
    {
        foreach (var arrow in arrows)
            if (arrow.Target is { } light) Fade.Set(light, 0);
        if (goldenTicket.GetTarget<Transform>() is { } sign) Pulse(sign.Object, 1);
        foreach (var arrow in arrows)
        {
            yield return ArrowTime;
            if (arrow.Target is { } light) Pulse(light, ArrowTime);
        }
    }

    void Pulse(SceneObject light, float time)
    {
        Fade.Set(light, 0);
        Tweens.Fade(light, 1, new() { Time = time, Loop = Loop.BackAndForth, Owner = this });
    }

    /// <summary>It is heard when the machine pulls it in, and not when it is let go.</summary>
    protected override void OnBeforeReceivedObject(object sender, WFDraggableObject ticket) => GetObject<WFSocket>()!.recieveVolume = 0;

    protected override void OnReceivedObject(object sender, WFDraggableObject ticket) => scan.Start(Scan(ticket));

    Steps Scan(WFDraggableObject ticket)
    {
        busy.Take(ticket.Physics.DraggableCollider);
        var home = ticket.LocalPosition;
        inside = (ticket, home);
        Glide.Scale(this, ticket.Object, new(SizeInside), TurnTime, Ease.Linear);
        Glide.Angle(this, ticket.Object, Turn, TurnTime, Ease.Linear);
        yield return TurnTime;
        WFSoundManager.Instance?.Play(GetObject<WFSocket>()?.recieveClip, is3D: true, target: Transform);
        Glide.Angle(this, ticket.Object, 0, TurnTime, Ease.Linear);
        yield return TurnTime;
        Glide.LocalPlace(this, ticket.Object, home + new Vector2(0, Inside), DrawTime, Ease.InSine);
        yield return DrawTime;

        var laser = Laser!;
        laser.Active = true;
        for (var sweep = 0; sweep < Sweeps; sweep++)
        {
            WFSoundManager.Instance?.Play(scanSound, delay: BeepDelay, is3D: true, target: Transform);
            Tweens.MoveTo(laser, new() { Y = sweep % 2 == 0 ? topCoordinate : botCoordinate, Time = SweepTime, Owner = this });
            yield return SweepTime;
        }
        laser.Active = false;

        lastCountry = Chance.Int(0, Places);
        WFSoundManager.Instance?.Play(printSound, is3D: true, target: Transform);
        ShowResult(true, ScreenUp);
        Glide.LocalPlace(this, ticket.Object, home, DrawTime);
        yield return DrawTime;
        inside = null;
        busy.Release();
    }

    /// <summary>Read anew in the morning, it starts from where it was put, and not from the depth of the machine.</summary>
    void PutHome()
    {
        if (inside is ({ IsLeaving: false } ticket, var home)) (ticket.LocalPosition, ticket.LocalRotation) = (home, 0);
    }

    protected override void OnRemovedObject(object sender, WFDraggableObject ticket)
    {
        scan.Stop();
        inside = null;
        busy.Release();
        Glide.Stop(this, ticket.Object);
        (ticket.Scale, ticket.LocalRotation) = (Vector2.One, 0);
        if (Laser is { } laser) laser.Active = false;
        ShowResult(false, ScreenDown);
    }

    void ShowResult(bool on, float time)
    {
        if (Screen is not { } screen || Monitor is not { } monitor) return;
        monitor.Active = on;
        for (var place = 0; on && place < Places; place++)
            screen.Transform.Children[place].Object.Active = monitor.Transform.Children[place].Object.Active = place == lastCountry;
        Tweens.MoveTo(screen, new() { Y = on ? screenTopCoord : screenBotCoord, Time = time, Ease = Ease.Linear, Owner = this });
        Tweens.ScaleTo(screen, new() { Y = on ? 1 : 0, Time = time, Ease = Ease.Linear, Owner = this });
    }
}
