/*
 * Drives a car along the squares of a street grid and keeps its pictures, its wheels and the
 * camera in step. MapNavigator calls MouseDown, MouseHold and MouseUp while it is dragged, or
 * moves target and sets followPath after a tap. In each frame FollowPath steps towards the next
 * square of the grid's path and calls MouseHold with the place of target, so that one method turns
 * the views in both cases. LateFrame sends the camera on. The toggles and the slider change the
 * settings that these methods read.
 */
using System.Globalization;
using PathLine = Wrenfold.Custom.GenerateMap.PathLine;

namespace Wrenfold.Custom;

/// <summary>
/// The axis of the last move: it chooses between side view and end view, and the line of a flick.
/// </summary>
public enum CarDirection { Vertical, Horizontal }

/// <summary>
/// A toy car in the streets. Dragged, it keeps finding its way to the finger; where taps are enough, it drives to the place
/// that was tapped.
/// </summary>
public sealed class MapCar : MapItem
{
    const float ViewChange = 0.01f, DegreesForMove = 120, Reached = 0.3f, EndOfLine = 0.1f;
    const float DragFree = 0, DragLeft = 10, FlickForWay = 6, FastestFlick = 4;

    /// <summary>Where nobody sees the mark of a goal.</summary>
    const float OutOfSight = 10000;

    /// <summary>The car from behind and from its left side.</summary>
    public SpriteDisplay? backRenderer, backwardRenderer;
    public CarDirection carDirection = CarDirection.Horizontal;

    /// <summary>From its right side and from the front.</summary>
    public SpriteDisplay? forwardRenderer, frontRenderer;
    public float lerpSpeed = 1;
    public GenerateMap? map;
    public Transform[] wheels = [];

    /// <summary>How far the camera keeps from what it follows.</summary>
    public Vector2 cameraDelta;
    [Unsaved] public PathLine? currentPath;
    /// <summary>
    /// The last place minus the present one, so its signs are reversed: a car going right has a
    /// negative X.
    /// </summary>
    [Unsaved] public Vector2 deltaLerped;
    public bool follow;
    [Unsaved] public Vector2 lastPos, offset;
    [Unsaved] public PhysicsBody? rigidbody;

    /// <summary>Marks where it is going.</summary>
    public Transform? target;
    public bool followPath, getCamFocus;

    /// <summary>A tap sends it; else it is dragged.</summary>
    public bool navigateByClick;

    /// <summary>After a look around the camera comes back to it.</summary>
    public bool navigateCamReturn;
    /// <summary>
    /// Holds LateFrame back while a finger may be moving the map; MapNavigator sets it on touch
    /// when taps send the car.
    /// </summary>
    [Unsaved] public bool blockFollow;
    [Unsaved] public Vector2 lastCarPosition;
    [Unsaved] public float targetCarDistance;

    /// <summary>A finger nearer than this pulls it directly.</summary>
    public float targetMinDistance = 2;
    [Unsaved] public Vector2 mousePosOnMap;

    /// <summary>The number of the square that it drives to.</summary>
    [Unsaved] public int targetIndex;
    public float carSpeed = 20;

    /// <summary>It has moved along its way in this frame.</summary>
    [Unsaved] public bool following;

    // For trying out what feels best.
    public ToggleElement? navigateWithClick, navigateReturnCam, followTheCar;
    public SliderElement? carStartDistance;
    public LabelElement? carStartText;

    /// <summary>
    /// The side view and the end view used last, kept so that a change of axis brings back the one
    /// it had.
    /// </summary>
    SpriteDisplay? side, end;

    protected override void Started()
    {
        rigidbody = Object.First<PhysicsBody>();
        var place = WorldPosition;
        currentPath = GetClosestPointFromAll(ref place);
        WorldPosition = lastPos = lastCarPosition = place;
        target.Live()?.Position = WorldPosition3;
        (side, end) = (forwardRenderer, frontRenderer);
        ShowView();
        Bind(navigateWithClick, NavigateByClick);
        Bind(navigateReturnCam, NavigateReturn);
        Bind(followTheCar, FollowTheCar);
        if (carStartDistance.Live() is { } distance) distance.Moved += _ => CarStartDistance();
    }

    static void Bind(ToggleElement? toggle, Action change)
    {
        if (toggle.Live() is { } control) control.Switched += _ => change();
    }

    protected override void Frame() => FollowPath();

    protected override void LateFrame()
    {
        if (!follow || blockFollow || MapNavigator.instance.Live() is not { } navigator) return;
        // Dragged without getCamFocus, the camera goes after the grid's target, or after the car
        // if there is none.
        var focus = getCamFocus || navigateByClick ? WorldPosition : map.Live()?.Streets?.target ?? WorldPosition;
        navigator.SetFarCameraPos(focus + cameraDelta);
    }

    public override void MouseDown(Vector2 pos, Vector2 gPos)
    {
        // Keeps the grip: MouseUp needs it to tell how far the car still lags behind the finger.
        offset = WorldPosition - gPos;
        lastPos = WorldPosition;
        deltaLerped = Vector2.Zero;
        rigidbody.Live()?.Drag = DragFree;
        lerpSpeed = 0;
        follow = followPath = true;
    }

    public override void MouseHold(Vector2 pos)
    {
        mousePosOnMap = pos;
        targetCarDistance = Vector2.Distance(WorldPosition, pos);
        target.Live()?.Position = pos.At(WorldPositionZ);
        lerpSpeed = MathF.Min(1, lerpSpeed + 2 * Clock.FrameTime);
        // Sought anew in each hold while dragged; a tap has its way found once, by MapNavigator.
        // Within targetMinDistance the car goes on along the path it has.
        if (!navigateByClick && targetCarDistance > targetMinDistance) map.Live()?.pathfinding.Live()?.FindPath();

        deltaLerped = Maths.Blend(deltaLerped, lastPos - WorldPosition, 10 * Clock.FrameTime);
        lastPos = WorldPosition;
        // Has to come before deltaLerped is overwritten below with the bare move. It still uses
        // the axis found in the last hold.
        TurnToView();
        foreach (var wheel in wheels)
            if (wheel.Live() is { } turned) turned.LocalAngles += new Vector3(0, 0, deltaLerped.X * DegreesForMove);

        deltaLerped = lastCarPosition - WorldPosition;
        // Equal parts, and so no move at all, count as horizontal.
        carDirection = MathF.Abs(deltaLerped.Y) > MathF.Abs(deltaLerped.X) ? CarDirection.Vertical : CarDirection.Horizontal;
        lastCarPosition = WorldPosition;
        ShowView();
    }

    /// <summary>Flicked away, it rolls on a little, straight ahead.</summary>
    public override void MouseUp(Vector2 pos)
    {
        follow = false;
        var way = pos + offset - WorldPosition;
        if (rigidbody.Live() is { } body)
        {
            body.Drag = DragLeft;
            if (way.Length() > 0)
            {
                var straight = carDirection == CarDirection.Horizontal ? way with { Y = 0 } : way with { X = 0 };
                // The whole way sets the speed, not just its straight part: 0.5 gives 6 * 0.5 = 3,
                // and from about 0.67 on it stays at 4.
                body.Velocity = Maths.Direction(straight) * Math.Clamp(FlickForWay * way.Length(), 0, FastestFlick);
            }
        }
        // In the other cases followPath stays on, and the car drives on towards where target was
        // left.
        if (!navigateByClick && getCamFocus) followPath = false;
    }

    void TurnToView()
    {
        if (carDirection == CarDirection.Horizontal)
        {
            if (deltaLerped.X > ViewChange) side = backwardRenderer;
            else if (deltaLerped.X < -ViewChange) side = forwardRenderer;
        }
        else if (deltaLerped.Y > ViewChange) end = frontRenderer;
        else if (deltaLerped.Y < -ViewChange) end = backRenderer;
    }

    void ShowView()
    {
        var shown = carDirection == CarDirection.Horizontal ? side : end;
        foreach (var view in (ReadOnlySpan<SpriteDisplay?>)[backRenderer, backwardRenderer, forwardRenderer, frontRenderer])
            if (view.Live() is { } one) one.Object.Active = one == shown;
    }

    void FollowPath()
    {
        following = false;
        if (!followPath || map.Live()?.Streets is not { } grid) return;
        // The flag is cleared so that each path is begun once. Driving starts at square 1, so a
        // path of fewer than two squares is over at once.
        if (grid.newPath)
        {
            targetIndex = 1;
            grid.newPath = false;
        }
        if (targetIndex >= grid.path.Count)
        {
            if (navigateByClick) Arrive();
            return;
        }
        var goal = LaneBeside(grid, grid.path[targetIndex]).worldPosition;
        // MouseHold measures the step from lastPos, so it has to be taken before the car moves.
        lastPos = WorldPosition;
        WorldPosition = Maths.StepTo(WorldPosition, goal, carSpeed * Clock.FrameTime);
        following = true;
        if (target.Live() is { } mark) MouseHold(mark.Position.Flat());
        if (Vector2.Distance(WorldPosition, goal) < Reached) targetIndex++;
    }

    void Arrive()
    {
        followPath = false;
        if (navigateCamReturn) blockFollow = false;
        target.Live()?.Position = new(OutOfSight, 0, 0);
    }

    static vMapNode LaneBeside(vMapGrid grid, vMapNode node)
    {
        // A walkable square with a penalty gives way to the first free one of X + 1, X - 1, Y + 1
        // and Y + 2; a null from GetNode fails the pattern. If none fits, the square itself is
        // used.
        if (!node.walkable || node.penalty == 0) return node;
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(1, 0), (-1, 0), (0, 1), (0, 2)])
            if (grid.GetNode(node.gridX + x, node.gridY + y) is { walkable: true, penalty: 0 } lane) return lane;
        return node;
    }

    /// <summary>The nearest street, and the nearest place on it. Without streets that is the middle of the town.</summary>
    public PathLine? GetClosestPointFromAll(ref Vector2 point) => Nearest(map.Live()?.processedLines ?? [], ref point);

    /// <summary>The street to go on with from here: at the end of one it can be another.</summary>
    public PathLine? GetClosestPointFromEnds(ref Vector2 point, PathLine path)
    {
        if (map.Live() is not { } town) return path;
        foreach (var crossing in town.intersectionPoints)
            if (Vector2.Distance(crossing, point) < town.intersectionRadius / 200) return path;
        var place = PathLine.ProjectPointOnLineSegment(path.start.pos, path.end.pos, point);
        // Away from both ends others stays null, and the point is only drawn onto the present
        // street.
        var others = Vector2.Distance(place, path.start.pos) < EndOfLine ? path.startConnections
            : Vector2.Distance(place, path.end.pos) < EndOfLine ? path.endConnections : null;
        // The present street goes first, since Nearest keeps the earlier of two that are equally
        // near.
        if (others != null) return Nearest([path, .. others.ConvertAll(static end => end.parentLine)], ref point);
        point = place;
        return path;
    }

    static PathLine? Nearest(List<PathLine> lines, ref Vector2 point)
    {
        PathLine? nearest = null;
        // Each line is measured from this copy; point is written only at the end, and becomes zero
        // when there are no lines.
        var (from, found) = (point, Vector2.Zero);
        foreach (var line in lines)
        {
            var place = PathLine.ProjectPointOnLineSegment(line.start.pos, line.end.pos, from);
            if (nearest != null && Vector2.Distance(from, place) >= Vector2.Distance(from, found)) continue;
            (nearest, found) = (line, place);
        }
        point = found;
        return nearest;
    }

    public void NavigateByClick()
    {
        // Without its toggle the setting stays as it is.
        navigateByClick = navigateWithClick.Live()?.Chosen ?? navigateByClick;
        OneShown.Either(!navigateByClick, followTheCar.Live()?.Object.Parent, navigateReturnCam.Live()?.Object.Parent);
        blockFollow = false;
    }

    public void NavigateReturn() => navigateCamReturn = navigateReturnCam.Live()?.Chosen ?? navigateCamReturn;

    public void FollowTheCar() => getCamFocus = followTheCar.Live()?.Chosen ?? getCamFocus;

    public void CarStartDistance() => targetMinDistance = ValueOf(carStartDistance, carStartText, targetMinDistance);

    /// <summary>What a slider says, which its label then shows.</summary>
    internal static float ValueOf(SliderElement? slider, LabelElement? label, float otherwise)
    {
        // Without a slider the value handed in comes back and the label is left alone. Otherwise
        // 2.5 is shown as 2.50, with a point in every language.
        if (slider.Live() is not { } set) return otherwise;
        label.Live()?.Text = set.Value.ToString("f2", CultureInfo.InvariantCulture);
        return set.Value;
    }
}
