namespace Wrenfold.Custom.Hotel;

/// <summary>The bell on a desk: somebody will come.</summary>
public sealed class WFCBell : WFInteractive
{
    public SoundClip? bellSound;

    protected override void OnPointerUp(object sender, Vector2 position) => Object.First<AnimatorComponent>()?.Play("bell", 0);
}
