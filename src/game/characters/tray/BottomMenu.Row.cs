/*
 * Builds the ground of the tray and the row that people stand in, and keeps both in place.
 * SetupWalls has to run first, since it makes the two parents that the other methods use. Each
 * late frame drops members that are gone, takes back those that left the row, measures it, lets
 * everybody walk on and moves the tray with the camera. A finger only leaves a pull in offsetX,
 * which FollowCamera turns into a place.
 */
namespace Wrenfold.Extensions;

public sealed partial class BottomMenu
{
    const int numberOfWalls = 56;

    /// <summary>Units a second.</summary>
    const float characterAnimationSpeed = 8;

    /// <summary>Nobody sets out for less than the first. Whoever has done so comes all the way.</summary>
    const float NearEnough = 0.3f, Arrived = 0.001f;

    const float Overlap = 0.03f;

    /// <summary>One tile of the ground. It is as high as the tray.</summary>
    public Sprite? wall;

    /// <summary>The ground of the deletion tray, and what stands before it, so that nobody is left there by mistake.</summary>
    public Sprite? deletionWall;
    public SceneObject? deletionScenery;

    /// <summary>How far the row can be pulled past the edge of the view.</summary>
    public float maxOffset = 1.6f;

    /// <summary>How much higher everybody stands.</summary>
    public float yOffset;

    readonly MenuLayout layout = new();
    SceneObject? walls, objects;
    int maxNumberOfChars;
    /// <summary>
    /// The first two are halves, counted from the middle: the row spans x - width to x + width.
    /// </summary>
    float width, wallsWidth, offsetX;
    /// <summary>
    /// Set by a pull and cleared once the tray is placed, so that the row does not ease back in the
    /// very frame that pulls it.
    /// </summary>
    bool justSet;

    Transform Row => objects!.Transform;

    /// <summary>How far it reaches below the ground line; its edge laps over the floors a little.</summary>
    float WallHeight => -(wall.Live()?.Local.Y ?? 0);

    void SetupWalls()
    {
        walls = new("walls", Object) { Active = false };
        objects = new("objects", Object);
        Row.Position = Row.Position with { Y = -2 * WallHeight };
        var step = (wall.Live()?.Local.Width ?? 1) - Overlap;
        wallsWidth = step * numberOfWalls / 2;
        for (var i = 0; i < numberOfWalls; i++)
        {
            var tile = new SceneObject(i.ToString(), walls);
            // With tiles 2.03 wide the step is 2 and wallsWidth 56. The first middle then lies at
            // -55 and the last at 55, so the ground reaches equally far to both sides.
            tile.Transform.Position = walls.Transform.Position with { X = WorldPositionX - wallsWidth + step * (i + 0.5f) };
            var display = tile.Add<SpriteDisplay>();
            display.Sprite = wall;
            display.SortingLayer = SortingLayer.S_INTERACTIVE;
            display.IsBackdrop = true;
        }
        maxNumberOfChars = (int)(wallsWidth * numberOfWalls / spaceBetwenObjects);
    }

    void ShowGround()
    {
        var deletes = currentMenuGroup == DeletionGroup;
        if (deletionScenery.Live() is { } scenery) scenery.Active = deletes;
        foreach (var tile in walls!.Transform.Children) tile.Object.First<SpriteDisplay>()!.Sprite = deletes ? deletionWall.Live() ?? wall : wall;
    }

    public void AddObjectToCurrentMenu(SceneObject obj, bool toClosest, bool snap)
    {
        var index = 0;
        if (toClosest && Row.Children.Count > 0)
        {
            // With children at 0, 2 and 4 and a newcomer at 2.5, the nearest is the second, which
            // lies to the left, so the index becomes 2. Of two equally near the later one counts.
            var nearest = Row.Children[0];
            foreach (var child in Row.Children)
                if (DistanceTo(child) <= DistanceTo(nearest)) nearest = child;
            index = nearest.SiblingIndex + (nearest.Position.X < obj.Transform.Position.X ? 1 : 0);
        }
        obj.Transform.Put(Row);
        obj.Transform.SiblingIndex = index;
        // The layout must know the newcomer before its entry can be asked for.
        layout.Update(Row, spaceBetwenObjects, maxNumberOfChars);
        if (snap) obj.Transform.LocalPosition = PlaceOf(obj, layout.GetMenuEntry(obj)!);

        float DistanceTo(Transform child) => MathF.Abs(child.Position.X - obj.Transform.Position.X);
    }

    Vector3 PlaceOf(SceneObject obj, MenuLayout.MenuEntry entry) =>
        ((obj.First<IMenuLayoutElement>()?.GetOffsetInMenu() ?? Vector2.Zero) + new Vector2(entry.localOffset, yOffset)).At(0);

    /// <summary>Everybody at once, without walking.</summary>
    void PlaceAll()
    {
        layout.Update(Row, spaceBetwenObjects, maxNumberOfChars);
        foreach (var entry in layout.Entrys) entry.gameObject!.Transform.LocalPosition = PlaceOf(entry.gameObject, entry);
    }

    /// <summary>Brings the gap under a held person to where the person is.</summary>
    internal void MoveGap(Transform gap, float x)
    {
        if (gap.Parent != Row || Row.Children.Count < 2) return;
        // Compares the places that people walk to, not where they are now, so that those still on
        // their way do not sway the choice.
        var nearest = layout.Entrys[0];
        foreach (var entry in layout.Entrys)
            if (MathF.Abs(Row.Position.X + entry.localOffset - x) <= MathF.Abs(Row.Position.X + nearest.localOffset - x)) nearest = entry;
        if (nearest.gameObject.Live()?.Transform is not { } neighbour || neighbour == gap) return;
        gap.SiblingIndex = neighbour.SiblingIndex + (neighbour.Position.X < x ? 1 : 0);
    }

    protected override void LateFrame()
    {
        if (isVisible && ShouldHideMenu()) HideMenu(false);
        // Has to come before BringBack, which reads the transform of each member.
        foreach (var group in menuObjects.Values) group.RemoveAll(static member => member.Live() == null);
        if (menuObjects.TryGetValue(currentMenuGroup, out var members)) BringBack(members);
        if (WFCameraBounds.Instance?.Rect is not { } view) return;
        // Never less than half the view, so at most one end of the row can lie inside it.
        width = MathF.Max(layout.Update(Row, spaceBetwenObjects, maxNumberOfChars), view.width / 2);
        var entries = layout.Entrys;
        for (var i = 0; i < entries.Count; i++) WalkToPlace(Row.Children[i], entries[i]);
        FollowCamera(view);
    }

    void BringBack(List<SceneObject> members)
    {
        for (var i = members.Count - 1; i >= 0; i--)
            if (members[i].Transform.Parent != Row) AddObjectToCurrentMenu(members[i], true, false);
    }

    void WalkToPlace(Transform child, MenuLayout.MenuEntry entry)
    {
        var place = PlaceOf(child.Object, entry).Flat();
        var way = place - child.LocalPosition.Flat();
        var distance = way.Length();
        // Whoever stands stays put up to 0.3 from the place, and whoever walks goes on until
        // 0.001. Nobody walks at distance zero, so the next line never divides by it.
        entry.isWalking = distance > (entry.isWalking ? Arrived : NearEnough);
        if (entry.isWalking) child.LocalPosition = (child.LocalPosition.Flat() + way / distance * MathF.Min(distance, characterAnimationSpeed * Clock.FrameTime)).At(0);
        if (child.Object.First<Creature>() is not { } member) return;
        var physics = member.DraggableObject.Physics;
        if (!physics.Kinematic) physics.Kinematic = true;
        if (physics.Velocity.LengthSquared() >= 1e-10f) physics.Velocity = Vector2.Zero;
    }

    /// <summary>The row lies below the view, and eases back when it was pulled too far.</summary>
    void FollowCamera(Rectangle view)
    {
        var x = WorldPositionX;
        if (x + offsetX - width > view.xMin + maxOffset || view.xMax - maxOffset > x + offsetX + width) offsetX = 0;
        x += offsetX;
        // The ground has to fill the view, so it moves along once the camera would look past its
        // end.
        if (view.xMin < x - wallsWidth) x = view.xMin + wallsWidth;
        if (view.xMax > x + wallsWidth) x = view.xMax - wallsWidth;
        if (!justSet)
        {
            // Capped at 1, so that a long frame does not carry the row past its goal.
            var ease = MathF.Min(1, 6 * Clock.FrameTime);
            if (view.xMin < x - width) x = Maths.Blend(x, view.xMin + width, ease);
            if (view.xMax > x + width) x = Maths.Blend(x, view.xMax - width, ease);
            offsetX = Maths.Blend(offsetX, 0, 14 * Clock.FrameTime);
            if (MathF.Abs(offsetX) < 0.04f) offsetX = 0;
        }
        WorldPosition = new(x, 0);
        justSet = false;
    }

    /// <summary>A finger pulls the row, harder where it ends inside the view.</summary>
    public void Slide(Vector2 positionDelta)
    {
        if (WFCameraBounds.Instance is not { } bounds) return;
        var view = bounds.Rect;
        var pull = bounds.GameCamera.ScreenToWorld(Vector2.Zero).X - bounds.GameCamera.ScreenToWorld(positionDelta).X;
        var x = WorldPositionX;
        if (view.xMin < x - width) pull *= 0.25f;
        if (x + width < view.xMax) pull *= 0.25f;
        var end = x + pull;
        if (view.xMin < end - width) end = view.xMin + width;
        if (view.xMax > end + width) end = view.xMax - width;
        // Say the left end is at 0 in a view that begins at -1, and the pull is 4, cut to 1 above.
        // A move of -1 would make the edges meet, so with a maxOffset of 1.6 the pull must lie
        // between -2.6 and 0.6. It becomes 0.6, which leaves the end 1.6 inside the view.
        offsetX = Math.Clamp(pull, end - x - maxOffset, end - x + maxOffset);
        justSet = true;
    }
}
