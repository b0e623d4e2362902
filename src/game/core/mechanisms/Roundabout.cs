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

    /// <summary>Where the clip may begin anew, in degrees from one such place to the next: a wheel that was stopped between two goes on from the nearest.</summary>
    public float step;

    /// <summary>Turns with them: the spokes of a wheel.</summary>
    public Transform? spokes;

    /// <summary>Degrees since the clip began.</summary>
    public float phase;

    [Stored] float shownPhase, turned;

    /// <summary>How far it has turned, in degrees, for those that turn it to and fro by hand.</summary>
    internal float Turned
    {
        get => turned;
        set
        {
            turned = value % 360;
            Arrange();
        }
    }

    readonly List<(Transform Place, SortGroup? Group)> places = [];

    protected override void Started()
    {
        foreach (var place in Transform.Children) places.Add((place, place.Object.First<SortGroup>()));
        Rest();
        SaveCare.Of(this).Settle(Rest);
    }

    /// <summary>Where a new day finds it.</summary>
    void Rest()
    {
        Begin();
        Arrange();
    }

    protected override void Frame()
    {
        if (phase == shownPhase) return;
        if (phase < shownPhase) Begin();
        else turned = (turned + phase - shownPhase) % 360;
        shownPhase = phase;
        Arrange();
    }

    void Begin()
    {
        if (step > 0) turned = MathF.Round(turned / step) * step;
    }

    void Arrange()
    {
        const int middle = 50, reach = 40;
        if (spokes.Live() is { } turning) turning.LocalAngles = turning.LocalAngles with { Z = turned };
        for (var i = 0; i < places.Count; i++)
        {
            var (place, group) = places[i];
            var (height, side) = MathF.SinCos(float.DegreesToRadians(first + turned + i * 360f / places.Count));
            place.LocalPosition = new(side * radius.X, height * radius.Y, place.LocalPosition.Z);
            var size = 1 - height * depth;
            place.LocalScale = new(size, size, 1);
            if (group.Live() is { } sorted) sorted.SortingOrder = middle - (int)(height * reach);
        }
    }
}
