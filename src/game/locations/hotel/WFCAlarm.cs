namespace Wrenfold.Custom.Hotel;

/// <summary>An alarm clock that rings when it is tapped.</summary>
public sealed class WFCAlarm : WFInteractive
{
    protected override void OnPointerUp(object sender, Vector2 position) => Object.First<AnimatorComponent>()?.Play("ring", 0);
}
