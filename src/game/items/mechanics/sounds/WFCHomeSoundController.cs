namespace Wrenfold.Custom;

/// <summary>A sound that others switch on and off, and a press as well. What plays in the evening plays in the morning.</summary>
public sealed class WFCHomeSoundController : WFBehaviour
{
    public SoundClip? sound;
    public bool loopSound, is3D;

    /// <summary>It begins by itself whenever its thing comes into view.</summary>
    public bool playOnAwaker;
    public bool isPlaying;

    /// <summary>What is pressed, if anything.</summary>
    public WFClickableObject? clickable;
    OwnedSound? controller;

    protected override void Started()
    {
        controller = new(this, sound, loopSound, is3D);
        if (is3D && controller.Controller?.Source is { } source) source.PlaysWhenShown = playOnAwaker;
        Touches.Hear(this, clickable, down: Toggle);
        HandleSound(isPlaying);
    }

    public void HandleSound(bool playSound)
    {
        if (controller?.Controller == null || playSound == controller.Playing) return;
        controller.Set(playSound);
        isPlaying = playSound;
    }

    void Toggle(object sender, Vector2 position) => HandleSound(controller is { Playing: false });
}
