namespace Wrenfold.Custom.Airport;

/// <summary>What the machines of the airport know about suitcases, and about names that they do not let pass.</summary>
static class Luggage
{
    /// <summary>Two suitcases that arrive one after the other stand so far apart.</summary>
    const float Room = 0.85f;

    static readonly List<WFDraggableObject> nothing = [];

    public static bool IsSuitcase(WFDraggableObject thing) => thing.Object.Has<WFEScannedSuitcase>();

    /// <summary>The next place to the right where one more hides none of the others.</summary>
    public static Vector2 Beside(List<WFDraggableObject> others, Vector2 place)
    {
        while (others.Exists(other => MathF.Abs(other.WorldPositionX - place.X) < Room)) place.X += Room;
        return place;
    }

    /// <summary>The same for one that falls, beside all that stand about.</summary>
    public static Vector2 BesideLoose(Vector2 place) => Beside(WFDraggableObject.all.FindAll(static other => other.IsLoose && IsSuitcase(other)), place);

    /// <summary>The place for what is packed, in whatever can hold something.</summary>
    public static WFSocket? InsideOf(WFDraggableObject thing) => thing.Object.FirstBelow<WFSocket>(inactiveToo: true);

    public static List<WFDraggableObject> ContentOf(WFDraggableObject thing) => InsideOf(thing)?.DraggablesList ?? nothing;

    /// <summary>Whether the name of a thing contains one of the words, whatever their case. No ring-bearer is meant.</summary>
    public static bool IsForbidden(WFDraggableObject thing, List<string> forbidden) => !thing.IsCreature && forbidden.Exists(word => thing.Name.Contains(word, StringComparison.OrdinalIgnoreCase));

    public static bool IsAnyForbidden(List<WFDraggableObject> things, List<string> forbidden) => things.Exists(thing => IsForbidden(thing, forbidden));

    /// <summary>The sign over a suitcase. Those from elsewhere may have none.</summary>
    public static void ShowSign(WFDraggableObject suitcase, Sprite? verdict)
    {
        if (suitcase.Transform.Child("verdict")?.Object is not { } sign) return;
        sign.Active = verdict != null;
        if (sign.First<SpriteDisplay>() is { } picture) picture.Sprite = verdict;
    }
}
