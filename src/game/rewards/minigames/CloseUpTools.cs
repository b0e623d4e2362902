/*
 * Washes, soaps and dries a bear with three tools that share particle systems instead of a
 * controller. The soap lists each foam it starts, and the shower goes through that list to stop
 * them. The shower fills the drops up to their limit and the dryer counts the same limit down.
 * Fading and drying run as timed steps only while the tool is over its target, and their progress
 * lies in the sprite and the drops, so a break loses nothing.
 */
using Wrenfold.Extensions;

namespace Wrenfold.Custom;

/// <summary>Over the bear it rinses foam and dirt away, and leaves it wet.</summary>
public sealed class WFCShowerController : WFInteractive
{
    const int Wet = 120;
    /// <summary>
    /// From full dirt it takes about 200 steps of 0.05 seconds, so some 10 seconds under the jet.
    /// </summary>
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

    protected override void Started() => dirtButton!.OnPointerDown += DirtButton_OnPointerDown;

    protected override void Removed()
    {
        base.Removed();
        if (dirtButton.Live() is { } pressed) pressed.OnPointerDown -= DirtButton_OnPointerDown;
    }

    /// <summary>
    /// Only the alpha goes back to 1. A wash that has already ended starts again when the shower
    /// next comes over the bear.
    /// </summary>
    void DirtButton_OnPointerDown(object sender, Vector2 position) => bearDirtSprite!.Color = bearDirtSprite.Color with { A = 1 };

    protected override void OnOverHoverEnter(object sender, WFHovering hover)
    {
        Flow(true);
        washing.Start(Wash());
        // All foam stops at the first touch of the water, while the dirt goes bit by bit.
        foreach (var foam in soap!.BublleParticleList) foam.Set(false);
        // The bear is fully wet at once, however short the shower. If the dryer has the same
        // drops, it needs 120 steps of 0.05 seconds, about 6 seconds, to get them off.
        vetParticleSystem!.particleSys!.Most = Wet;
        vetParticleSystem.Set(true);
    }

    protected override void OnOverHoverExit(object sender, WFHovering hover)
    {
        Flow(false);
        // The dirt stays as far gone as it is, and the next Wash goes on from there.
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

/// <summary>Lathers each spot of the bear that it comes to.</summary>
public sealed class WFCSoapController : WFInteractive
{
    /// <summary>Only its middle soaps.</summary>
    static readonly Vector2 middle = new(0.07f, 0.07f);

    /// <summary>So far into its round the foam of a spot begins.</summary>
    const float Begun = 2;

    /// <summary>
    /// Filled here and read by the shower, which needs it to find the foam that it has to stop.
    /// </summary>
    [Unsaved] public List<WFEInstantiateParticleSystem> BublleParticleList = [];

    WFPhysics Physics => GetObject<WFDraggableObject>()!.Physics;

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        // Shrunk while held, so that the soap has to come right over a spot; letting go updates
        // the collider again.
        if (Physics.DraggableCollider is BoxCollider touched) touched.Size = middle;
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Physics.UpdateDragCollider(true, true);

    protected override void OnOverHoverEnter(object sender, WFHovering hover)
    {
        // Hovered objects without a particle system are no spots to lather and are passed over.
        if (hover.Object.First<WFEInstantiateParticleSystem>() is not { } foam) return;
        BublleParticleList.Add(foam);
        foam.Set(true);
        foam.particleSys!.Time = Begun;
        foam.isPlaying = true;
    }
}

/// <summary>Blows towards the bear and dries it.</summary>
public sealed class WFCHairDryerController : WFInteractive
{
    const float Pace = 0.05f;

    /// <summary>The air, and the drops on the bear.</summary>
    public WFEInstantiateParticleSystem? dryerParticleSystem, vetParticleSystem;
    public SceneObject? bear;
    readonly OneRun drying;

    public WFCHairDryerController() => drying = new(this);

    /// <summary>
    /// Mirrored on the right of the bear, so that it blows to the left.
    /// </summary>
    protected override void OnPointerHold(object sender, Vector2 position) => Scale = new(WorldPositionX > bear!.Transform.Position.X ? -1 : 1, 1);

    protected override void OnOverHoverEnter(object sender, WFHovering hover)
    {
        dryerParticleSystem!.Set(true);
        // The air blows either way, but without drops there is nothing to count down.
        if (vetParticleSystem.Live() != null) drying.Start(Dry());
    }

    protected override void OnOverHoverExit(object sender, WFHovering hover)
    {
        dryerParticleSystem!.Set(false);
        drying.Stop();
        Scale = Vector2.One;
    }

    public Steps Dry()
    {
        var drops = vetParticleSystem!.particleSys!;
        // Ends at once when no drop is left. Going away stops it midway, and the limit reached so
        // far stays for the next time.
        while (drops.Most >= 1)
        {
            drops.Most--;
            yield return Pace;
        }
        yield return Wait.Frame;
    }
}
