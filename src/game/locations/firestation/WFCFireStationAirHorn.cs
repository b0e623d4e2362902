namespace Wrenfold.Custom.FireStation;

/// <summary>A horn that blows as long as a finger holds it, and points to where the finger is.</summary>
public sealed class WFCFireStationAirHorn : WFInteractive
{
    public SoundClip? sound;

    /// <summary>Shows while it blows.</summary>
    public SpriteDisplay? flash;

    OwnedSound? ac;

    protected override void Started() => Show(false);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        (ac ??= new(this, sound, loop: true)).Play();
        Show(true);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        ac?.Stop();
        Show(false);
    }

    void Show(bool blows)
    {
        if (flash.Live() is { } light) light.Enabled = blows;
    }
}
