namespace Wrenfold.Custom;

/// <summary>A rope of a swing. It always points to the seat, and is as long as its slant asks for.</summary>
public sealed class WFCPetStoreSwingRopes : WFBehaviour
{
    /// <summary>Where the angle of a rope lies between two others, and how long the rope is there.</summary>
    readonly record struct Length(float From, float To, float Scale);

    static readonly Length[] lengths = [new(30, 110, 0.4f), new(15, 30, 0.6f), new(-1, 15, 1), new(240, 320, 1), new(335, 355, 1.2f), new(320, 335, 1.6f)];
    static readonly Length[] mirrored = [new(15, 30, 1.6f), new(240, 335, 0.4f), new(340, 360, 1), new(0, 15, 1.2f)];

    public Transform? lookAt;

    protected override void Started()
    {
        Run(Follow());
        // For a save the swing hangs still.
        SaveCare.Of(this).Settle(() => (WorldRotation, Scale) = (0, new(Scale.X, 1)));
    }

    Steps Follow()
    {
        while (true)
        {
            if (lookAt.Live() is { } target) PointTo(target.Position.Flat() - WorldPosition);
            yield return Wait.Frame;
        }
    }

    void PointTo(Vector2 way)
    {
        var angle = (Maths.AngleOf(way) + 450) % 360;
        WorldRotation = angle;
        foreach (var length in Scale.X > 0 ? lengths : mirrored)
        {
            if (angle <= length.From || angle >= length.To) continue;
            Scale = new(Scale.X, length.Scale);
            return;
        }
    }
}
