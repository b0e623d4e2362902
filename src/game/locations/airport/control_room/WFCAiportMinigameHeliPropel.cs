namespace Wrenfold.Custom.Airport;

/// <summary>The rotor of a helicopter seen from above.</summary>
public sealed class WFCAiportMinigameHeliPropel : WFBehaviour
{
    const float Speed = 120;

    protected override void Frame() => LocalRotation += Speed * Clock.FrameTime;
}
