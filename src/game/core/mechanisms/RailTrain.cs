namespace Wrenfold.Core;

/// <summary>
/// Whatever hangs right below it rolls along a rail, one behind the other and turned as the rail is. A clip moves
/// <see cref="phase"/> from 0 to 1, once around: then all stand where they stood at first.
/// </summary>
public sealed class RailTrain : WFBehaviour
{
    /// <summary>Half the distance between the wheels of a car.</summary>
    const float Axle = 0.37f;

    /// <summary>From one end to the other, which count as one: both lie out of sight.</summary>
    public Vector2[] rail = [];

    /// <summary>Where the first car waits, and how far behind it each other follows.</summary>
    public float waitsAt, gap = 1.3f;

    /// <summary>The share of the way that it has gone.</summary>
    [Unsaved] public float phase;

    float shownPhase, length;

    protected override void Started()
    {
        for (var i = 1; i < rail.Length; i++) length += Vector2.Distance(rail[i - 1], rail[i]);
        SaveCare.Of(this).Settle(ComeHome);
        Arrange();
    }

    protected override void Frame()
    {
        if (phase == shownPhase) return;
        shownPhase = phase;
        Arrange();
    }

    /// <summary>A ride that a night cuts off is over in the morning.</summary>
    void ComeHome()
    {
        shownPhase = phase = 0;
        Arrange();
    }

    void Arrange()
    {
        if (length == 0) return;
        var cars = Transform.Children;
        for (var i = 0; i < cars.Count; i++)
        {
            var along = waitsAt + phase * length - i * gap;
            var (back, front) = (At(along - Axle), At(along + Axle));
            var place = At(along);
            cars[i].LocalPosition = new(place.X, place.Y, cars[i].LocalPosition.Z);
            // Where both ends meet, nobody sees how it stands.
            if (front.X > back.X) cars[i].LocalAngles = new(0, 0, Maths.AngleOf(front - back));
        }
    }

    Vector2 At(float along)
    {
        along = (along % length + length) % length;
        for (var i = 1; i < rail.Length; i++)
        {
            var piece = Vector2.Distance(rail[i - 1], rail[i]);
            if (along <= piece) return Vector2.Lerp(rail[i - 1], rail[i], along / piece);
            along -= piece;
        }
        return rail[^1];
    }
}
