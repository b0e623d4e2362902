namespace Wrenfold.Custom.FireStation;

/// <summary>
/// The ladder to the roof. A pull at its cord lets it down out of the ceiling, or folds it up. Whoever is put on it climbs up,
/// and the camera follows. Meanwhile nobody uses the pole.
/// </summary>
public sealed class WFCFireStationOpenLadder : WFBehaviour
{
    const float Folded = 1.896f, SectionTime = 0.5f, Pause = 0.2f, ClimbSpeed = 0.5f, LongestClimb = 1;

    static readonly float[] down = [-0.21f, -2.31f, -4.31f];

    /// <summary>Its sections from top to bottom.</summary>
    public RObject ladder1 = new(), ladder2 = new(), ladder3 = new();

    /// <summary>The cord.</summary>
    public RComponent Lace1 = new();

    /// <summary>Down, or on its way down.</summary>
    public bool isgoingdown;

    /// <summary>The hatch as it looks open and shut, and what a finger meets there.</summary>
    public RObject openstate = new(), closestate = new(), opendoor = new(), closedoor = new();

    /// <summary>The way down the pole.</summary>
    public RObject hideButton = new();

    /// <summary>Where all of it hangs in the scene, folded up and let down.</summary>
    public Vector2 beforeClickPosition, afterClickPosition;
    public RObject ladderParent = new();
    public SoundClip? sound;
    public RComponent PoleSocket = new(), LadderSocket = new();

    /// <summary>The end of the climb below the hatch.</summary>
    public Transform? maxYControlRoom;

    /// <summary>Where one arrives on the roof.</summary>
    public RObject minYHelipadRoom = new();

    /// <summary>Leads the camera to the roof.</summary>
    public RComponent UpButton = new();

    readonly OneRun moving;
    readonly WorkLock work;
    OwnedSound? ac;
    StateGate? ladder, pole;
    Ride? climb;

    public WFCFireStationOpenLadder() => (moving, work) = (new(this), new(this));

    protected override void Started()
    {
        ac = new(this, sound);
        SaveCare.Of(this).Settle(() =>
        {
            if (moving.IsRunning) QuickSet(!isgoingdown);
        });
        RefWait.When(this, Join, ladder1, ladder2, ladder3, ladderParent, openstate, closestate, opendoor, closedoor, hideButton, Lace1, PoleSocket, LadderSocket);
    }

    void Join()
    {
        var steps = LadderSocket.GetTarget<WFSocket>()!;
        (ladder, pole, climb) = (new StateGate(this).WhenOpen(steps), new StateGate(this).WhenShut(PoleSocket.GetTarget<WFSocket>()), new(this, steps));
        QuickSet(!isgoingdown);
        Taps.Hear(this, Lace1.GetTarget<WFClickableObject>(), () =>
        {
            if (!moving.IsRunning) Lace();
        });
        Sockets.Hear(this, steps, Climb);
    }

    public void Lace()
    {
        ac!.Play();
        isgoingdown = !isgoingdown;
        pole?.Set(isgoingdown);
        moving.Start(GoingDownAnimation());
    }

    public void QuickSet(bool isUp)
    {
        moving.Stop();
        for (var i = 0; i < down.Length; i++) Put(i, isUp ? Folded : down[i]);
        ShowHatch(!isUp);
        ladder?.Set(!isUp);
        pole?.Set(!isUp);
        Hang(isUp ? beforeClickPosition : afterClickPosition);
    }

    Steps GoingDownAnimation()
    {
        var opens = isgoingdown;
        Hang(afterClickPosition);
        if (opens) ShowHatch(true);
        for (var i = 0; i < down.Length; i++) Put(i, opens ? Folded : down[i]);
        work.For(down.Length * SectionTime, opendoor.Target?.First<Collider>(), closedoor.Target?.First<Collider>());
        for (var step = 0; step < down.Length; step++)
        {
            // The lowest one comes last, and goes first.
            var section = opens ? step : down.Length - 1 - step;
            for (var share = 0f; share < 1; share += Clock.FrameTime / SectionTime)
            {
                Put(section, Maths.Blend(Folded, down[section], opens ? share : 1 - share));
                yield return Wait.Frame;
            }
            Put(section, opens ? down[section] : Folded);
        }
        ladder!.Set(opens);
        if (opens) yield break;
        yield return Pause;
        ShowHatch(false);
        Hang(beforeClickPosition);
    }

    void Put(int section, float height)
    {
        if ((section == 0 ? ladder1 : section == 1 ? ladder2 : ladder3).Target is { } part) part.Transform.LocalPosition = new Vector2(0, height).At(0);
    }

    void Hang(Vector2 place)
    {
        if (ladderParent.Target is { } all) all.Transform.Position = place.At(all.Transform.Position.Z);
    }

    void ShowHatch(bool isOpen)
    {
        foreach (var part in (RObject[])[openstate, opendoor])
            if (part.Target is { } shown) shown.Active = isOpen;
        foreach (var part in (RObject[])[closestate, closedoor, hideButton])
            if (part.Target is { } hidden) hidden.Active = !isOpen;
    }

    void Climb(object sender, WFDraggableObject climber)
    {
        if (maxYControlRoom.Live() is not { } top || minYHelipadRoom.Target is not { } roof) return;
        // It takes both hands.
        if (climber.Object.First<WFECharacterController>() is { socketData: var places })
        {
            places.leftHand.Live()?.DiscardAll();
            places.rightHand.Live()?.DiscardAll();
        }
        var way = MathF.Abs(climber.WorldPositionY - top.Position.Y);
        climb!.Start(climber, _ => RoomHop.To(climber.Object, roof.Transform.Position.Flat(), withCamera: false),
            new Leg(new(climber.WorldPositionX, top.Position.Y), MathF.Min(1 / (ClimbSpeed * way), LongestClimb), Ease.Linear) { Then = Follow });
    }

    void Follow()
    {
        if (InRoom.IsWatched(this)) UpButton.GetTarget<WFRoomNavigator>()?.ChangeRoom(true, false);
    }
}
