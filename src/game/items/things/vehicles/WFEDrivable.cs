namespace Wrenfold.Extensions;

/// <summary>
/// A vehicle too large to carry. Who sits in it comes along, also through a gate: held there for a moment, it drives on in the next
/// room, at the place that the <see cref="WFEDrivableManager"/> knows for this gate.
/// </summary>
public sealed class WFEDrivable : DrivenVehicle
{
    /// <summary>How near to the border of its zone it has to stand. The last bit of the way it only slides.</summary>
    const float GateReach = 0.2f;

    /// <summary>The name of the path that has its gates.</summary>
    public string pathKey = "";

    /// <summary>Where it touches the ground: the zone there decides to which surface it belongs.</summary>
    public Transform? sortingPoint;

    /// <summary>How long it has to be held at a gate.</summary>
    public float delayBeforeChangeRoom = 1;

    float timeBeforeChangeRoom;
    Vector2 mousePosition;
    WFClickableObject? clickable;
    WFPlacementCollider? placementCollider;

    public WFEDrivable() => (normalSpeed, slideSpeed) = (0.5f, 0.5f);

    protected override void Started()
    {
        base.Started();
        clickable = GetObject<WFClickableObject>();
        if (sortingPoint.Live()?.Parent != Transform) WFEDrivableManager.Error($"The vehicle {Name} needs one of its children as its sorting point.");
        WFEDrivableManager.Instance?.GetPath(pathKey);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (WFEDrivableManager.Instance is not { isReady: true }) return;
        HoldLoad();
        Begin(clickable!.PointerPosition);
    }

    /// <summary>What lies on it passes the line of the floor, which would keep it in the air or push it off.</summary>
    void HoldLoad()
    {
        foreach (var board in Object.AllBelow<WFPlacementCollider>())
            foreach (var lying in board.Transform.Children)
                if (lying.Object.First<WFDraggableObject>() is { IsMoving: false, IsFalling: false } thing) thing.Physics.Kinematic = true;
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        if (!driving) return;
        inertia = inertiaForce;
        // A finger at the edge of the view wants to see more of the room.
        WFCameraManager.Instance?.ScrollWith(position);
        CheckGates();
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (driving) End();
    }

    protected override void Frame()
    {
        moveSpeed = 0;
        if (driving || inertia > 0) Drive();
        PlayDragSound();
    }

    public void Drive()
    {
        if (driving) mousePosition = clickable!.PointerPosition - offset;
        FindSurface();
        StepTo(mousePosition);
        if (!driving) inertia = moveSpeed > 0 ? inertia - moveSpeed : 0;
        clickable!.UpdateSorting(placementCollider.Live()?.Order ?? WFUtilities.GetOrderByY(WorldPositionY), SpriteLayer.S_INTERACTIVE);
    }

    void FindSurface()
    {
        var ground = sortingPoint.Live()?.Position.Flat() ?? WorldPosition;
        if (Probe.Point(ground, layer).Object?.Parent is not { } surface || surface == Object.Parent) return;
        WFUtilities.SetParent(Object, surface);
        placementCollider = surface.First<WFPlacementCollider>();
    }

    public void CheckGates()
    {
        if (UnderTool.Find<WFRoomNavigator>(Object, clickable!.PointerPosition) is not { } gate)
        {
            timeBeforeChangeRoom = 0;
            return;
        }
        var border = Probe.Line(gate.WorldPosition, WorldPosition, layer);
        if (border.IsHit && Vector2.Distance(gate.WorldPosition, WorldPosition) - border.Distance < GateReach) ChangeRoom(gate);
    }

    public void ChangeRoom(WFRoomNavigator nav)
    {
        timeBeforeChangeRoom += Clock.FrameTime;
        if (timeBeforeChangeRoom < delayBeforeChangeRoom || WFEDrivableManager.Instance?.GetNode(pathKey, nav)?.spawn is not { } spawn) return;
        timeBeforeChangeRoom = inertia = 0;
        // The finger still rests where the gate was: a new press drives on.
        End();
        WFUtilities.SetParent(Object, spawn.Object);
        WorldPosition = spawn.Position.Flat();
        clickable!.UpdateSorting(WFUtilities.GetOrderByY(WorldPositionY), SpriteLayer.S_INTERACTIVE);
        nav.ChangeRoom(true, false);
    }
}
