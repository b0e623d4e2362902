namespace Wrenfold.Custom.Airport;

/// <summary>Moves on in steps, and begins anew when it has come too far: a light that runs along a row.</summary>
public sealed class WFCAirportSpriteBlink : WFBehaviour
{
#pragma warning disable CS8981 // content and saves know them by these names
    public enum Direction { up, down, left, right }
#pragma warning restore CS8981

    /// <summary>A place of the world.</summary>
    public Vector3 startPosition;

    /// <summary>How far it may come; only to the left the smaller one counts.</summary>
    public float maxPosition, minPosition;

    /// <summary>A step along its own axes, and the seconds between two of them.</summary>
    public Vector3 goByAmount;
    public float waitAmount;
    public Direction direction;

    protected override void Started() => CallEvery(nameof(StartBlinking), 0, waitAmount);

    void StartBlinking()
    {
        Transform.MoveAlong(goByAmount);
        var place = WorldPosition;
        var isThere = direction switch
        {
            Direction.up => place.Y >= maxPosition,
            Direction.down => place.Y <= maxPosition,
            Direction.left => place.X <= minPosition,
            _ => place.X >= maxPosition,
        };
        if (isThere) Transform.Position = startPosition;
    }
}
