namespace Wrenfold.Custom.FireStation;

/// <summary>A cloud that drifts across the roof and comes back on the other side, each time at another speed.</summary>
public sealed class WFCFireStationCloudMovement : WFBehaviour
{
    const float Slowest = 0.03f, Fastest = 0.3f, End = -2.3f;

    public float startingX = 29.1f;
    float speed;

    protected override void Started() => speed = Chance.Float(Slowest, Fastest);

    protected override void Frame()
    {
        var place = Transform.LocalPosition;
        place.X -= speed * Clock.FrameTime;
        if (place.X < End) (place.X, speed) = (startingX, Chance.Float(Slowest, Fastest));
        Transform.LocalPosition = place;
    }
}
