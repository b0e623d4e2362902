namespace Wrenfold.Custom.FireStation;

/// <summary>The barrel of a water cannon. A finger that moves up or down tilts it.</summary>
public sealed class WFCFireStationMoveCannon : WFInteractive
{
    const float Step = 2, Steepest = 30;

    float last;

    protected override void OnPointerDown(object sender, Vector2 position) => last = position.Y;

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        LocalRotation = Math.Clamp(LocalRotation + Step * MathF.Sign(position.Y - last), 0, Steepest);
        last = position.Y;
    }
}
