/*
 * A press plays the TapShow made in Started. Shine looks below the socket for a bottle, lights the
 * right or the wrong picture with its sound, and holds it for lightLifetime seconds. Show(null) is
 * handed over with it to put the lamp out.
 */
namespace Wrenfold.Extensions;

/// <summary>A press asks a machine whether there is a bottle in it that can still be filled.</summary>
public sealed class WFCHomeMachineLight : WFInteractive
{
    [Record]
    public sealed class Buttons
    {
        public Sprite? right, wrong;
    }

    [Record]
    public sealed class Sounds
    {
        public SoundClip? right, wrong;
    }

    const float Full = 1;

    public SpriteDisplay? spriteRenderer;

    /// <summary>Where the bottle stands.</summary>
    public WFSocket? checkSocket;
    public float lightLifetime = 1;
    public Buttons buttons = new();
    public Sounds sounds = new();

    TapShow? answer;

    protected override void Started() => answer = new(this, null, Shine, () => Show(null));

    protected override void OnPointerDown(object sender, Vector2 position) => answer?.Play();

    Steps Shine()
    {
        // No socket, no bottle and a full bottle all count as wrong: a scale of 0.8 is right, 1 is
        // not.
        var isRight = checkSocket.Live()?.Object.FirstBelow<WFEBottle>() is { scale: < Full };
        Show(isRight ? buttons.right : buttons.wrong);
        WFSoundManager.Instance?.Play(isRight ? sounds.right : sounds.wrong);
        yield return lightLifetime;
    }

    void Show(Sprite? light)
    {
        if (spriteRenderer.Live() is { } lamp) lamp.Sprite = light;
    }
}
