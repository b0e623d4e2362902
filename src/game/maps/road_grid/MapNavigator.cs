namespace Wrenfold.Custom;

/// <summary>The finger on a map: it moves the camera, takes hold of things, and sends the car to what it taps.</summary>
public sealed class MapNavigator : WFBehaviour
{
    /// <summary>A finger that has gone further, in pixels, has moved the map.</summary>
    const float LongestTap = 100;

    /// <summary>The one of this scene.</summary>
    public static MapNavigator? instance { get; private set; }

    public MapCar? car;
    [Unsaved] public Camera? cam;
    [Unsaved] public Vector2 startPos;
    [Unsaved] public MapItem? currentItem;

    /// <summary>How much of the way the camera goes in each frame.</summary>
    public float camDragSpeed = 0.1f;

    /// <summary>How much of its way beyond a soft limit it keeps in each frame.</summary>
    public float camReturnSpeed = 0.9f;

    /// <summary>How far the camera may go to each side: where it comes to rest, and where it stops.</summary>
    public Vector2 minX, minZ, maxX, maxZ;
    [Unsaved] public Vector2 camNewPos, mouseDownPosition;
    [Unsaved] public bool mouseDown;
    [Unsaved] public Transform? lastTargetBuilding;

    /// <summary>While something is carried the camera moves only when the finger is this far from the middle, as a share.</summary>
    public float camDragEdgePercent = 0.5f;
    public SliderElement? panStartDistance;
    public LabelElement? panStartText;

    Pointer finger;

    protected override void Created() => instance = this;

    protected override void Started()
    {
        cam = Cameras.Main;
        camNewPos = cam.Live()?.Transform.Position.Flat() ?? default;
        if (panStartDistance.Live() is { } distance) distance.Moved += _ => PanStartDistance();
    }

    protected override void Removed()
    {
        if (instance == this) instance = null;
    }

    protected override void Frame()
    {
        if (car.Live() is { following: true, navigateByClick: true } driving) driving.follow = true;
        SetNearCameraPos();
        if (cam.Live() is { Transform: var eye }) eye.Position = Maths.Blend(eye.Position.Flat(), camNewPos, camDragSpeed).At(eye.Position.Z);
        foreach (var pointer in Input.Pointers)
        {
            if (mouseDown ? pointer.Id != finger.Id : pointer.Phase != PointerPhase.Began) continue;
            finger = pointer;
            if (!mouseDown) MouseDown();
            else if (pointer.HasEnded) MouseUp();
            else MouseHold();
        }
    }

    /// <summary>What lies under a point of the picture, from 0 to 1 on both axes.</summary>
    public Hit GetHitFromPort(Vector2 position, bool groundOnly) =>
        HitAt(position, groundOnly ? Layers.Mask("L_FLOOR_CHARACTER") : Layers.Mask("L_FLOOR_CHARACTER", "L_INTERACTIVE"));

    /// <summary>The camera looks straight down, so that a ray from it meets whatever lies at one place.</summary>
    Hit HitAt(Vector2 position, LayerBits layers) => cam.Live() is { } eye ? Probe.Point(eye.ViewToWorld(position).Flat(), layers) : default;

    Vector2 PortPlace => finger.Place / Screen.Size;

    /// <summary>Sends the camera on its way, up to the limits.</summary>
    public void SetFarCameraPos(Vector2 newPos)
    {
        var fromMiddle = Vector2.Abs(2 * PortPlace - Vector2.One);
        if (currentItem.Live() != null && fromMiddle.X < camDragEdgePercent && fromMiddle.Y < camDragEdgePercent) return;
        camNewPos = Vector2.Clamp(newPos, new(minX.Y, minZ.Y), new(maxX.Y, maxZ.Y));
    }

    /// <summary>Left alone, the camera comes back inside the soft limits.</summary>
    public void SetNearCameraPos()
    {
        if (mouseDown) return;
        var inside = Vector2.Clamp(camNewPos, new(minX.X, minZ.X), new(maxX.X, maxZ.X));
        camNewPos = Maths.Blend(inside, camNewPos, camReturnSpeed);
    }

    void MouseDown()
    {
        // A button over the map is no place on it.
        if (Interface.IsOver(finger.Id)) return;
        mouseDownPosition = finger.Place;
        mouseDown = true;
        var ground = GetHitFromPort(PortPlace, true).Point;
        startPos = ground;
        if (car.Live() is { navigateByClick: true } sent)
        {
            sent.blockFollow = true;
            return;
        }
        var hit = GetHitFromPort(PortPlace, false);
        currentItem = hit.Object?.First<MapItem>() ?? hit.Object?.Parent?.First<MapItem>();
        currentItem.Live()?.MouseDown(hit.Point, ground);
    }

    void MouseHold()
    {
        if (GetHitFromPort(PortPlace, true) is not { IsHit: true, Point: var ground }) return;
        if (currentItem.Live() is { } item) item.MouseHold(ground);
        else SetFarCameraPos(camNewPos - (ground - startPos));
        startPos = ground;
    }

    public void MouseUp()
    {
        if (!mouseDown) return;
        mouseDown = false;
        if (car.Live() is { navigateByClick: true } sent)
        {
            if (finger.Phase != PointerPhase.Cancelled) GetPathFromMouseUp(sent);
            if (sent is { navigateCamReturn: true, following: true }) sent.blockFollow = false;
            return;
        }
        currentItem.Live()?.MouseUp(GetHitFromPort(PortPlace, true).Point);
        currentItem = null;
    }

    void GetPathFromMouseUp(MapCar sent)
    {
        if (Vector2.Distance(finger.Place, mouseDownPosition) > LongestTap || sent.map.Live() is not { Streets: { } streets } map) return;
        sent.blockFollow = false;
        if (HitAt(PortPlace, Layers.Mask("L_FLOOR", "L_FLOOR_CHARACTER")) is not { Object: { } hit, Point: var goal }) return;
        if (hit.Layer == Layers.Number("L_FLOOR"))
        {
            if (hit.Transform == lastTargetBuilding) return;
            lastTargetBuilding = hit.Transform;
            // The street before its door.
            goal = hit.Transform.Position.Flat() - new Vector2(0, (map.islandHeight + map.roadWidth) / 2);
        }
        else
        {
            Log.Info("IN");
            lastTargetBuilding = null;
        }
        SetGoal(goal);
        if (!streets.newPath) SetGoal(goal - Vector2.UnitY);
        sent.followPath = true;

        void SetGoal(Vector2 place)
        {
            sent.target.Live()?.Position = place.At(sent.WorldPositionZ);
            map.pathfinding.Live()?.FindPath();
        }
    }

    public void PanStartDistance() => camDragEdgePercent = MapCar.ValueOf(panStartDistance, panStartText, camDragEdgePercent);
}
