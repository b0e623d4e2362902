namespace Wrenfold.Core;

/// <summary>
/// Whatever hangs right below it goes round and stays upright: the animals of a carousel, the carts of a wheel. A clip moves
/// <see cref="phase"/> forwards; when that begins anew, all go on from where they are.
/// </summary>
public sealed class Roundabout : WFBehaviour
{
    /// <summary>Half the width and height of the circle, as it is seen.</summary>
    public Vector2 radius = new(1);

    /// <summary>How much smaller than in the middle those at the back are, and how much larger those in front.</summary>
    public float depth;

    /// <summary>What stands at the right at first, in degrees: the others follow in even steps.</summary>
    public float first;

    /// <summary>Degrees since the clip began.</summary>
    public float phase;

    [Stored] float shownPhase, turned;
    readonly List<(Transform Place, SortGroup? Group)> places = [];

    protected override void Started()
    {
        foreach (var place in Transform.Children) places.Add((place, place.Object.First<SortGroup>()));
        Arrange();
    }

    protected override void Frame()
    {
        if (phase == shownPhase) return;
        turned = (turned + Math.Max(0, phase - shownPhase)) % 360;
        shownPhase = phase;
        Arrange();
    }

    void Arrange()
    {
        const int middle = 50, reach = 40;
        for (var i = 0; i < places.Count; i++)
        {
            var (place, group) = places[i];
            var (height, side) = MathF.SinCos(float.DegreesToRadians(first + turned + i * 360f / places.Count));
            place.LocalPosition = new(side * radius.X, height * radius.Y, place.LocalPosition.Z);
            if (depth == 0) continue;
            var size = 1 - height * depth;
            place.LocalScale = new(size, size, 1);
            if (group.Live() is { } sorted) sorted.SortingOrder = middle - (int)(height * reach);
        }
    }
}
