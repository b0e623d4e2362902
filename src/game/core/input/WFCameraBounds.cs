namespace Wrenfold.Core;

/// <summary>What the game camera sees, in the measures of the world, and its shaking.</summary>
public sealed class WFCameraBounds : SceneSingleton<WFCameraBounds>
{
    const float ShakeTime = 0.25f, ShakeStrength = 0.3f;

    [Unsaved] public bool Shaking;
    Camera? gameCamera;
    Rectangle rect;
    int frameIndex = -1;

    public Camera GameCamera => gameCamera.Live() ?? (gameCamera = Object.First<Camera>()!);

    /// <summary>Worked out at most once a frame.</summary>
    public Rectangle Rect
    {
        get
        {
            if (frameIndex != Clock.FrameNumber) Refresh();
            return rect;
        }
    }

    public void Refresh()
    {
        frameIndex = Clock.FrameNumber;
        var height = 2 * GameCamera.HalfHeight;
        rect = new(WorldPositionX, WorldPositionY, height * GameCamera.Aspect, height);
    }

    protected override void Started() => Refresh();

    public void Shake()
    {
        if (!Shaking) Run(YShake());
    }

    /// <summary>Only the picture shakes: between two of them the camera is at rest, so that a change of room meanwhile holds.</summary>
    Steps YShake()
    {
        Shaking = true;
        var offset = Vector2.Zero;
        for (var elapsed = 0f; elapsed < ShakeTime;)
        {
            elapsed += Clock.FrameTime;
            var strength = ShakeStrength * (1 - Math.Clamp(elapsed / ShakeTime * 4 - 3, 0, 1));
            var push = new Vector2(2 * Chance.Value - 1, 2 * Chance.Value - 1) * strength;
            offset = Vector2.Lerp(offset, push, MathF.Min(1, 10 * Clock.FrameTime));

            var (place, size) = (WorldPosition, GameCamera.HalfHeight);
            WorldPosition = place + offset;
            GameCamera.HalfHeight = size - strength;
            yield return Wait.EndOfFrame;
            WorldPosition += place - (place + offset);
            GameCamera.HalfHeight = size;
            yield return Wait.Frame;
        }
        Shaking = false;
    }
}
