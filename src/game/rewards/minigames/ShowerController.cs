namespace Wrenfold.Core;

/// <summary>Rinses the bear for as long as it is held over it.</summary>
public sealed class ShowerController : WFInteractive
{
    /// <summary>Left of this place of the world it looks the other way.</summary>
    public float flipPosition;
    public WFEInstantiateParticleSystem? waterParticleSystem;
    public BearController? bearController;
    public WFEHose? hose;
    public SoundClip? sound;
    OwnedSound? rain;

    protected override void Started() => rain = new(this, sound, loop: true, positional: false);

    protected override void OnPointerDrag(object sender, Vector2 position) => Scale = new(WorldPositionX < flipPosition ? -1 : 1, 1);

    protected override void OnOverHoverEnter(object sender, WFHovering hover) => Flow(true);

    protected override void OnOverHoverExit(object sender, WFHovering hover) => Flow(false);

    protected override void OnOverHoverHold(object sender, WFHovering hover) => bearController.Live()?.CleanBear();

    void Flow(bool on)
    {
        // Otherwise the hose would hold the water back.
        if (hose.Live() is { } line) line.isFlowing = on;
        waterParticleSystem.Live()?.Set(on);
        rain?.Set(on);
    }
}
