using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;

namespace Wrenfold.Core;

/// <summary>The decisions about things that all of the game shares: what lies in front, how large a thing is, in which order it is drawn.</summary>
public static partial class WFUtilities
{
    const int MostOrder = 31000;

    static readonly List<SpriteDisplay> displays = [];
    static readonly List<SortGroup> chainA = [], chainB = [];

    /// <summary>Starts at 23; each code unit comes after the value times 31.</summary>
    public static uint Hash(string text) => (uint)TextHash.Of(text);

    public static int Hash2(string text) => TextHash.Of(text);

    /// <summary>What stands lower on the screen is drawn in front; the tray below the world lies before everything.</summary>
    public static int GetOrderByY(float y)
    {
        if (y < 0) return MostOrder;
        var height = 2 * (WFCameraBounds.Instance?.GameCamera.HalfHeight ?? 3.84f);
        return (int)((1 - (y + 0.001f) / height) * MostOrder);
    }

    public static void QuickSort(SortGroup? group, int order)
    {
        if (group.Live() is not { } sorted) return;
        sorted.SortingLayer = SortingLayer.S_INTERACTIVE;
        sorted.SortingOrder = order;
    }

    public static bool IsAInFront(SortGroup a, SortGroup b) => IsAInFront(a, a.SortingOrder, b, b.SortingOrder);
    public static bool IsAInFront(SpriteDisplay a, SpriteDisplay b) => IsAInFront(a, a.SortingOrder, b, b.SortingOrder);
    public static bool IsAInFront(SortGroup a, SpriteDisplay b) => IsAInFront(a, a.SortingOrder, b, b.SortingOrder);
    public static bool IsAInFront(SpriteDisplay a, SortGroup b) => IsAInFront(a, a.SortingOrder, b, b.SortingOrder);

    /// <summary>
    /// Compares the chains of sorting groups from the root down, by order and then by depth. A descendant lies in front
    /// of what it hangs under. Sorting layers have no say.
    /// </summary>
    static bool IsAInFront(Component a, int orderA, Component b, int orderB)
    {
        if (IsChildOf(b.Object, a.Object)) return false;
        if (IsChildOf(a.Object, b.Object)) return true;
        FillChain(a.Object, chainA);
        FillChain(b.Object, chainB);

        var levels = Math.Max(chainA.Count, chainB.Count);
        for (var i = 0; i < levels; i++)
        {
            if (i >= chainA.Count) return orderA != chainB[i].SortingOrder ? orderA > chainB[i].SortingOrder : DepthOf(a) < DepthOf(chainB[i]);
            if (i >= chainB.Count) return chainA[i].SortingOrder != orderB ? chainA[i].SortingOrder > orderB : DepthOf(chainA[i]) <= DepthOf(b);
            var (groupA, groupB) = (chainA[i], chainB[i]);
            if (groupA.SortingOrder != groupB.SortingOrder) return groupA.SortingOrder > groupB.SortingOrder;
            if (DepthOf(groupA) != DepthOf(groupB)) return DepthOf(groupA) < DepthOf(groupB);
        }
        return orderA != orderB ? orderA > orderB : DepthOf(a) < DepthOf(b);
    }

    static float DepthOf(Component part) => part.Transform.Position.Z;

    static void FillChain(SceneObject from, List<SortGroup> chain)
    {
        chain.Clear();
        for (var at = from; at != null; at = at.Parent)
            if (at.Active && at.SortGroup is { } group) chain.Add(group);
        chain.Reverse();
    }

    public static Rectangle CalculateBoundsFromRenderers(Component part, SpriteDisplay? custom = null) => Measure(part.Object, custom, hiddenToo: true);

    public static Rectangle CalculateBoundsFromRenderers(SceneObject thing, SpriteDisplay? custom = null) => Measure(thing, custom, hiddenToo: false);

    /// <summary>Without whoever sits there, and gets up some time.</summary>
    internal static Rectangle BoundsWithoutGuests(SceneObject furniture, SpriteDisplay? custom = null) => Measure(furniture, custom, hiddenToo: false, guestsToo: false);

    /// <summary>
    /// The box around all pictures of a thing, as large as it would be on its own at full size. Its place and turn
    /// are those that it has; with all pictures hidden it is a point there.
    /// </summary>
    static Rectangle Measure(SceneObject thing, SpriteDisplay? custom, bool hiddenToo, bool guestsToo = true)
    {
        thing.AllBelow(false, displays);
        if (!guestsToo)
        {
            var carrier = thing.FirstAbove<Creature>();
            displays.RemoveAll(display => display.Object.FirstAbove<Creature>() != carrier);
        }
        var root = thing.Transform;
        var alone = AtFullSize(root);
        var box = Box.Empty;
        if (custom.Live() is { } only) Include(ref box, only, root, alone);
        else
            foreach (var display in displays)
            {
                if (display.Object.Layer is 1 or 3 || display.Sprite.Live() == null || !(display.Enabled || hiddenToo)) continue;
                Include(ref box, display, root, alone);
            }
        displays.Clear();
        return box.IsEmpty ? new(root.Position.X, root.Position.Y, 0, 0) : new(box.Centre.X, box.Centre.Y, box.Size.X, box.Size.Y);
    }

    static Matrix4x4 AtFullSize(Transform root)
    {
        var angles = root.Angles * Maths.ToRadians;
        var matrix = Matrix4x4.CreateRotationX(angles.X) * Matrix4x4.CreateRotationY(angles.Y) * Matrix4x4.CreateRotationZ(angles.Z);
        matrix.Translation = root.Position;
        return matrix;
    }

    static void Include(ref Box box, SpriteDisplay display, Transform root, in Matrix4x4 alone)
    {
        var toWorld = display.Transform.MatrixBelow(root) * alone;
        box = box.With(toWorld.Translation);
        if (display.Sprite.Live() is not { } sprite) return;
        foreach (var point in sprite.Outline)
        {
            var place = new Vector3(display.MirrorX ? -point.X : point.X, display.MirrorY ? -point.Y : point.Y, 0);
            box = box.With(Vector3.Transform(place, toWorld));
        }
    }

    /// <summary>Places a thing that already hangs under a socket as its tag says.</summary>
    public static void SocketTagTransform(WFSocket? into, WFDraggableObject? placed, bool disableDragCollider = true)
    {
        if (into.Live() is not { } socket || placed.Live() is not { } draggable) return;
        if (draggable.ContainsSocketTag(socket.socketTag) is not { } tag)
        {
            Log.Info("Something gone horribly wrong with WFUtilities.SocketTagTransform(socket, draggable) on " + draggable.Name);
            return;
        }
        if (disableDragCollider && draggable.Physics.DraggableCollider is { } touched) touched.Enabled = false;
        var anchor = tag.offset;
        if (socket.CalcFromBase) anchor.Y += draggable.WorldPositionY - draggable.Physics.SupportBottom;
        draggable.LocalPosition = new(
            socket.GoToAnchorX ? anchor.X : draggable.LocalPositionX,
            socket.GoToAnchorY ? anchor.Y : draggable.LocalPositionY);
        draggable.LocalRotation = tag.rotate;
        draggable.Sprites?.SetMirror(tag.flipping);
    }

    /// <summary>Where the first finger, or the mouse, points in the world.</summary>
    public static Vector2 PointerWorldPosition =>
        WFCameraManager.Instance?.GameCamera is { } camera && Input.Pointers is [var pointer, ..] ? camera.ScreenToWorld(pointer.Place).Flat() : default;

    public static WFIdentifier? GetIdentifier(Component part) => GetIdentifier(part.Object);

    public static WFIdentifier? GetIdentifier(SceneObject thing)
    {
        if (thing.First<WFIdentifier>() is { } identity) return identity;
        Log.Info(thing.Name + " is missing a WFIdentifier!", thing);
        return null;
    }

    public static bool GetIdentifier(Component part, [NotNullWhen(true)] out WFIdentifier? identity) => GetIdentifier(part.Object, out identity);

    public static bool GetIdentifier(SceneObject thing, [NotNullWhen(true)] out WFIdentifier? identity) => (identity = thing.First<WFIdentifier>()) != null;

    /// <summary>Whether it is the target or hangs anywhere below it.</summary>
    public static bool IsChildOf(SceneObject obj, SceneObject target) => obj.Transform.IsWithin(target.Transform);

    public static void SetParent(SceneObject? obj, SceneObject? parent) => obj.Live()?.Transform.Put(parent.Live()?.Transform);

    public static void FreeTransform(SceneObject obj) => obj.Transform.Put(null);

    public static bool HasParent(WFBehaviour? part) => part.Live()?.Transform.Parent != null;

    public static Transform? FindParent(Transform? transform, string name)
    {
        for (var at = transform; at != null; at = at.Parent)
            if (at.Name == name) return at;
        return null;
    }

    /// <summary>Calls back with each ancestor, the nearest first, up to and with the last one given.</summary>
    public static void IterateParents(Transform? transform, Action<Transform> callback, Transform? stopWhen = null)
    {
        for (var at = transform; at is { Parent: { } parent } && at != stopWhen; at = parent) callback(parent);
    }

    /// <summary>The component here or further up, as long as the test lets the search go on.</summary>
    public static T? IterateParents<T>(Transform transform, Predicate<Transform> predicate) where T : class
    {
        for (var at = transform; ; at = at.Parent!)
        {
            if (at.Object.First<T>() is { } found) return found;
            if (at.Parent == null || !predicate(at.Parent)) return null;
        }
    }

    public static int CountComponentsParents<T>(Component part, Component? stopWhen = null) where T : class
    {
        var count = 0;
        for (var at = part.Object; at != null; at = at.Parent)
        {
            count += at.All<T>().Count;
            if (at == stopWhen?.Object) break;
        }
        return count;
    }

    public static void ComponentSetActive<T>(SceneObject? thing, bool enabled) where T : Behaviour
    {
        if (thing.Live()?.First<T>() is { } part) part.Enabled = enabled;
    }

    public static void ComponentSetActive<T>(Component? part, bool enabled) where T : Behaviour => ComponentSetActive<T>(part.Live()?.Object, enabled);

    public static void ComponentsSetActive<T>(Component part, bool enabled, Predicate<T> predicate) where T : Behaviour
    {
        foreach (var one in part.Object.All<T>())
            if (predicate(one)) one.Enabled = enabled;
    }

    public static bool Fill<T>(Component part, [NotNullWhen(true)] out T? found) where T : class => Fill(part.Object, out found);

    public static bool Fill<T>(SceneObject thing, [NotNullWhen(true)] out T? found) where T : class => (found = thing.First<T>()) != null;

    public static bool FillFromParrent<T>(Component part, [NotNullWhen(true)] out T? found) where T : class => (found = part.Object.FirstAbove<T>()) != null;

    public static bool IsTemplateObject(SceneObject thing) => thing.IsTemplate;

    public static int IndexOnObject(Component part) => part.Object.IndexOf(part);

    /// <summary>How deep the tree below reaches. Things far off in depth are no part of its look.</summary>
    public static float GetDepth(Transform transform)
    {
        const float farOff = 10;
        var deepest = 0f;
        foreach (var below in transform.Object.AllBelow<Transform>())
        {
            var distance = MathF.Abs(below.Position.Z - transform.Position.Z);
            if (distance <= farOff) deepest = MathF.Max(deepest, distance);
        }
        return deepest;
    }

    /// <summary>The sprite's outline as a mesh, with the places of its picture.</summary>
    public static Mesh SpriteToMesh(Sprite sprite)
    {
        var (local, part, size) = (sprite.Local, sprite.Rect, sprite.Texture.Size);
        return new()
        {
            Vertices = [.. sprite.Outline.Select(point => point.At(0))],
            Triangles = [.. sprite.Triangles],
            TexturePlaces = [.. sprite.Outline.Select(point => (part.Corner + (point - local.Corner) / local.Size * part.Size) / size)],
        };
    }

    public static string GetDeviceUniqueID()
    {
        Log.Info("### DEVICE ID: " + Device.Facts.UniqueId);
        return Device.Facts.UniqueId;
    }

    public static TimeSpan MeasureTime(Action action)
    {
        GC.Collect();
        var begin = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(begin);
    }

    public static TimeSpan MeasureTime(Action action, string text)
    {
        var elapsed = MeasureTime(action);
        Log.Info(FormattableString.Invariant($"{text}  Elapsed miliseconds: {elapsed.TotalMilliseconds}"));
        return elapsed;
    }
}
