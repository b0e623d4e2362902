namespace Wrenfold.Custom;

/// <summary>Where a cake is decorated, and with which slice each decoration goes.</summary>
public readonly record struct CakePlaces(WFSocket? Top, WFSocket? Left, WFSocket? Center, WFSocket? Right)
{
    /// <summary>Marks decorations that the child puts around a cake, or on it.</summary>
    public const string Side = "sideDecoration";

    public const string TopName = "decor_socket_top", LeftName = "decor_socket_left", CenterName = "decor_socket_center", RightName = "decor_socket_right";

    const string Topper = "topDecoration";
    const int OnSlice = 50;

    /// <summary>The middle of what stands on a slice, and of what is stuck to its front.</summary>
    const float OnTop = 0.62f, AtFront = 0.2f;

    /// <summary>It crowns a cake, and there is one of it.</summary>
    public static bool IsTopper(WFDraggableObject thing) => IsMarked(thing, TopName) || IsMarked(thing, Topper);

    public static bool IsSide(WFDraggableObject thing) => IsMarked(thing, Side);

    static bool IsMarked(WFDraggableObject thing, string kind) =>
        thing.Object.First<WFEDataHolder>() is { } data && data.strings.Equals(kind, StringComparison.OrdinalIgnoreCase);

    /// <summary>Those of a cake. What comes there keeps its own size, and fingers mean the cake from then on.</summary>
    public static CakePlaces Of(WFBehaviour cake)
    {
        var places = Find(cake.Object);
        foreach (var place in places.All) Sockets.Hear(cake, place, Fix);
        return places;
    }

    static void Fix(object sender, WFDraggableObject decoration)
    {
        decoration.Scale = new(CakeDecoration.IsMirrored((WFSocket)sender) ? -1 : 1, 1);
        decoration.Physics.SetTouchable(false);
    }

    internal static CakePlaces Find(SceneObject cake)
    {
        var pictures = cake.Transform.Children[0];
        return new(GetSocketByName(pictures, TopName), GetSocketByName(pictures, LeftName), GetSocketByName(pictures, CenterName), GetSocketByName(pictures, RightName));
    }

    /// <summary>Right below, and not on a cake that stands there.</summary>
    public static WFSocket? GetSocketByName(Transform whereToLook, string nameToLook)
    {
        foreach (var part in whereToLook.Children)
            if (part.Name.Equals(nameToLook, StringComparison.OrdinalIgnoreCase)) return part.Object.First<WFSocket>();
        return null;
    }

    public IEnumerable<WFSocket> All
    {
        get
        {
            if (Top.Live() is { } top) yield return top;
            foreach (var side in Sides) yield return side;
        }
    }

    public IEnumerable<WFSocket> Sides
    {
        get
        {
            if (Left.Live() is { } left) yield return left;
            if (Center.Live() is { } center) yield return center;
            if (Right.Live() is { } right) yield return right;
        }
    }

    public bool HasTop => Top.Live() is { Count: > 0 };

    /// <summary>The topper goes with the first slice that is cut, and each of the others with what it stood before.</summary>
    /// <param name="left">How many slices are left without this one.</param>
    public void Give(WFDraggableObject slice, int left)
    {
        Move(Top, slice, OnTop);
        Move(left switch { 4 => Center, 3 => Right, 0 => Left, _ => null }, slice, AtFront);
    }

    static void Move(WFSocket? place, WFDraggableObject slice, float height)
    {
        if (place.Live()?.FirstChild.Live() is not { } decoration || slice.Sprites is not { } look) return;
        var size = decoration.Sprites!.Scale;
        place!.Remove(decoration);
        WFUtilities.SetParent(decoration.Object, look.Object);
        decoration.LocalPosition = new(0, height);
        decoration.Scale = Vector2.One;
        decoration.Sprites.Scale = decoration.RestScale = size;
        decoration.SortingOrder = OnSlice;
        decoration.Physics.Kinematic = true;
        decoration.Physics.SetTouchable(false);
    }

    /// <summary>Each goes back to where it came from.</summary>
    public void Clear()
    {
        foreach (var place in All)
            while (place.FirstChild.Live() is { } decoration) decoration.DestroyMe();
    }
}
