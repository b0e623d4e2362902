namespace Wrenfold.Custom;

/// <summary>A toy car on a short track. It follows the finger that holds it, and the camera follows the car.</summary>
public sealed class WFCPreschoolPinkCar : WFInteractive
{
    const float Follow = 0.2f;

    /// <summary>The ends of its track.</summary>
    public Transform? leftP, rightP;
    public SoundClip? sound;

    /// <summary>How it looks to the left. The evening may have left it looking right.</summary>
    public Vector3 scale;

    [Unsaved] public BoxCollider? boxCollider;
    [Unsaved] public float newX, prevX, deltaD;
    [Unsaved] public WFSocket? socket;
    OwnedSound? ac;

    protected override void Started()
    {
        prevX = WorldPositionX;
        if (scale == default) scale = Transform.LocalScale;
        Fill(out boxCollider);
        FillFromCildren(out socket);
        ac = new(this, sound, loop: true, positional: false);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (socket.Live() is { Count: > 0 }) ac!.Play();
    }

    protected override void OnPointerUp(object sender, Vector2 position) => ac!.Stop();

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        if (leftP.Live() is not { } left || rightP.Live() is not { } right) return;
        newX = Math.Clamp(position.X, left.Position.X, right.Position.X);
        KeepInView();
        if (newX != prevX) Transform.LocalScale = newX > prevX ? scale with { X = -scale.X } : scale;
        prevX = WorldPositionX;
        WorldPositionX = Maths.Blend(prevX, newX, Follow);
        deltaD = MathF.Abs(WorldPositionX - prevX);
    }

    void KeepInView()
    {
        if (boxCollider.Live() is not { } car || WFCameraBounds.Instance is not { } view) return;
        var margin = 2 * car.Bounds.Size.X;
        var (left, right) = (WorldPositionX - margin - view.Rect.xMin, WorldPositionX + margin - view.Rect.xMax);
        if (left < 0) Slide(left - 2 * deltaD);
        else if (right > 0) Slide(right);

        void Slide(float way) => WFCameraManager.Instance?.Slide(new(way * Screen.Height / view.Rect.height, 0), 1);
    }
}
