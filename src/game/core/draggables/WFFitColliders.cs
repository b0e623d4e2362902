namespace Wrenfold.Core;

/// <summary>Fits the colliders of a thing to its pictures when it starts, so that content need not repeat their sizes.</summary>
public sealed class WFFitColliders : WFBehaviour
{
    /// <summary>Once is enough: a pile stands on the sizes that it had the evening before.</summary>
    [Stored] bool hasFitted;

    /// <summary>Sockets place what lies in them by its colliders, and start next.</summary>
    protected override int Rank => 1;

    protected override void Started()
    {
        if (hasFitted) return;
        hasFitted = true;
        if (Fill<WFPhysics>(out var physics)) physics.FitAll();
        else if (Fill<BoxCollider>(out var touched))
        {
            // The box turns with it.
            var turn = WorldRotation;
            WorldRotation = 0;
            var measured = WFUtilities.BoundsWithoutGuests(Object);
            WorldRotation = turn;
            touched.Size = new(measured.width, measured.height);
            touched.Offset = measured.center - WorldPosition;
        }
    }
}
