namespace Wrenfold.Custom.Cinema;

/// <summary>A curtain that is shut whenever somebody comes in.</summary>
public sealed class WFCCinemaCurtainFixer : WFBehaviour
{
    protected override void SwitchedOn() => Object.First<AnimatorComponent>()?.Play("Close", 1);
}
