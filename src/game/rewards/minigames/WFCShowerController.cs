namespace Wrenfold.Custom;

/// <summary>Over the bear it rinses foam and dirt away, and leaves it wet.</summary>
public sealed class WFCShowerController : WFInteractive
{
    const int Wet = 120;
    const float Fading = 0.005f, Pace = 0.05f;

    /// <summary>The jet, and the drops on the bear.</summary>
    public WFEInstantiateParticleSystem? waterParticleSystem, vetParticleSystem;
    public SpriteDisplay? bearDirtSprite;

    /// <summary>Brings the dirt back.</summary>
    public WFClickableObject? dirtButton;
    public WFCSoapController? soap;
    public WFEHose? hose;
    readonly OneRun washing;

    public WFCShowerController() => washing = new(this);

    protected override void Started() => Touches.Hear(this, dirtButton, down: DirtButton_OnPointerDown);

    void DirtButton_OnPointerDown(object sender, Vector2 position) => bearDirtSprite!.Color = bearDirtSprite.Color with { A = 1 };

    protected override void OnOverHoverEnter(object sender, WFHovering hover)
    {
        Flow(true);
        washing.Start(Wash());
        foreach (var foam in soap!.BublleParticleList) foam.Set(false);
        vetParticleSystem!.particleSys!.Most = Wet;
        vetParticleSystem.Set(true);
    }

    protected override void OnOverHoverExit(object sender, WFHovering hover)
    {
        Flow(false);
        washing.Stop();
    }

    void Flow(bool on)
    {
        // Otherwise the hose would hold the water back.
        if (hose.Live() is { } line) line.isFlowing = on;
        waterParticleSystem!.Set(on);
    }

    public Steps Wash()
    {
        while (bearDirtSprite!.Color.A > 0)
        {
            bearDirtSprite.Color = bearDirtSprite.Color with { A = bearDirtSprite.Color.A - Fading };
            yield return Pace;
        }
        yield return Wait.Frame;
    }
}
