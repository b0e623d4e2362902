/*
 * Hears a water filler on the same object start and stop its particles, and passes that on as true
 * or false. The chosen behaviour turns this into the picture's visibility or into a glide between
 * two angles. Without a filler it stays in the resting state set at the start.
 */
namespace Wrenfold.Custom;

/// <summary>Shows that a tap runs: by a picture, or by a handle that turns.</summary>
public sealed class WFCFrimble1WaterFillerButton : WFBehaviour
{
    public enum Behaviour { SetEnable, Rotate }

    public SpriteDisplay? spriteRenderer;
    public Behaviour behaviour;

    /// <summary>The angle while it runs, and while it does not.</summary>
    public Vector2 rotations;

    /// <summary>In degrees a second.</summary>
    public float rotationSpeed = 10;
    [Unsaved] public WFEWaterFiller? waterFiller;

    protected override void Started()
    {
        // Set before listening, so the look is that of a closed tap until the first signal.
        SetSpriteRenderer(false);
        if (Fill(out waterFiller)) AddListeners();
    }

    protected override void Removed() => RemoveListeners();

    public void AddListeners()
    {
        waterFiller!.OnStartParticle += WaterFiller_OnStartParticle;
        waterFiller!.OnStopParticle += WaterFiller_OnStopParticle;
    }

    public void RemoveListeners()
    {
        // Also ends here when no filler was ever found.
        if (waterFiller.Live() is not { } filler) return;
        filler.OnStartParticle -= WaterFiller_OnStartParticle;
        filler.OnStopParticle -= WaterFiller_OnStopParticle;
    }

    void WaterFiller_OnStartParticle(object sender) => SetSpriteRenderer(true);

    void WaterFiller_OnStopParticle(object sender) => SetSpriteRenderer(false);

    public void SetSpriteRenderer(bool value)
    {
        if (behaviour == Behaviour.SetEnable) SetSpriteRendererEnabled(value);
        else SetSpriteRendererRotation(value);
    }

    public void SetSpriteRendererEnabled(bool value)
    {
        if (spriteRenderer.Live() is { } picture) picture.Enabled = value;
    }

    public void SetSpriteRendererRotation(bool value)
    {
        if (spriteRenderer.Live() is not { } handle) return;
        // Ends a turn still under way, so a quick close does not leave two glides pulling at the
        // handle.
        Glide.Stop(this, handle.Object);
        // From 0 to 90 degrees at a speed of 10 takes 9 seconds.
        Glide.Angle(this, handle.Object, value ? rotations.X : rotations.Y, speed: rotationSpeed);
    }
}
