/*
 * Turns the dragging and hovering of the bath tools into calls on BearController, which keeps the
 * state of foam, dirt, water and tufts and pays the rewards. Soap, brush and dryer find that
 * controller once, in Started, through bearTransform, while the shower has it as a field. The
 * tools themselves only turn, mirror and resize themselves and run their sound and particles.
 * PowerupDraggablePlacer stands apart and sends a released tool back to its socket.
 */
using Wrenfold.Extensions;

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

    /// <summary>
    /// Each call is one step of rinsing: it takes a piece of foam if there is one and, until the
    /// bear is clean, some dirt too.
    /// </summary>
    protected override void OnOverHoverHold(object sender, WFHovering hover) => bearController.Live()?.CleanBear();

    /// <summary>
    /// Hose, particles and sound are switched together here, so that entering and leaving cannot
    /// leave one of them running.
    /// </summary>
    void Flow(bool on)
    {
        // Otherwise the hose would hold the water back.
        if (hose.Live() is { } line) line.isFlowing = on;
        waterParticleSystem.Live()?.Set(on);
        rain?.Set(on);
    }
}

/// <summary>Leaves foam wherever it is moved over the bear.</summary>
public sealed class SoapController : WFInteractive
{
    /// <summary>Only its middle soaps.</summary>
    static readonly Vector2 middle = new(0.2f, 0.2f);

    public Transform? bearTransform;
    public List<SceneObject> foamObjects = [];
    BearController? bearController;
    Vector2 wholeSize;

    /// <summary>
    /// The cast demands a box: a collider of another shape throws here, whereas the brush passes
    /// over it.
    /// </summary>
    BoxCollider Touched => (BoxCollider)GetObject<WFDraggableObject>()!.Physics.DraggableCollider!;

    protected override void Started() => bearController = bearTransform.Live()?.Object.First<BearController>();

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        // The full size is kept before it is overwritten, as letting go puts it back from here.
        wholeSize = Touched.Size;
        Touched.Size = middle;
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Touched.Size = wholeSize;

    /// <summary>
    /// Each drag over the bear leaves one random piece of foam where the soap is.
    /// </summary>
    protected override void OnOverHoverDrag(object sender, WFHovering hover) => bearController.Live()?.SoapBear(Chance.Pick(foamObjects), WorldPosition3);
}

/// <summary>Smooths each tuft that its bristles touch. They look at the bear from either side.</summary>
public sealed class BrushController : WFInteractive
{
    static readonly Vector2 bristles = new(0.8f, 0.46f), bristlesPlace = new(0.12f, -0.23f);

    public SpriteDisplay? spriteRenderer;
    public Transform? bearTransform;
    public SoundClip? sound;
    BearController? bearController;
    OwnedSound? strokes;

    WFPhysics Physics => GetObject<WFDraggableObject>()!.Physics;

    protected override void Started()
    {
        bearController = bearTransform.Live()?.Object.First<BearController>();
        strokes = new(this, sound, positional: false);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        // Comes before Face, which then puts the size and place of the bristles on the collider.
        Physics.UpdateDragCollider(true, true);
        Face(mirrored: false);
    }

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        if (bearTransform.Live() is not { } bear) return;
        var isRight = WorldPositionX > bear.Position.X;
        // The offsets for the two sides lie half a turn apart. Face mirrors the sprite on the left
        // side to match, so that the bristles keep looking at the bear.
        LocalRotation = Maths.AngleOf(WorldPosition - bear.Position.Flat()) + (isRight ? -90 : 90);
        Face(mirrored: !isRight);
    }

    /// <summary>
    /// The box has to follow the picture: its offset of (0.12, -0.23) becomes (0.12, 0.23) when
    /// mirrored, or the touch would lie on the wrong side of the handle.
    /// </summary>
    void Face(bool mirrored)
    {
        spriteRenderer!.MirrorY = mirrored;
        if (Physics.DraggableCollider is not BoxCollider touched) return;
        touched.Size = bristles;
        touched.Offset = mirrored ? bristlesPlace with { Y = -bristlesPlace.Y } : bristlesPlace;
    }

    protected override void OnOverHoverEnter(object sender, WFHovering hover)
    {
        strokes?.Set(true);
        // The hovered object is taken as the tuft. BrushBear hides it and pays when the last
        // active one is gone.
        bearController.Live()?.BrushBear(hover.Object);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        spriteRenderer!.MirrorY = false;
        Physics.UpdateDragCollider(true, true);
    }
}

/// <summary>Blows towards the bear, and dries it from near by.</summary>
public sealed class HairdryerController : WFInteractive
{
    public Transform? bearTransform;
    public WFEInstantiateParticleSystem? airParticleSystem;

    /// <summary>How far it reaches.</summary>
    public float sensitivity = 2;
    public SoundClip? sound;
    BearController? bearController;
    OwnedSound? hum;

    protected override void Started()
    {
        bearController = bearTransform.Live()?.Object.First<BearController>();
        hum = new(this, sound, loop: true, positional: false);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => Blow(true);

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        if (bearTransform.Live() is not { } bear) return;
        // Points from the dryer to the bear, so a negative X means that the dryer is on the right.
        var way = bear.Position.Flat() - WorldPosition;
        // Dries one step for each drag call that is nearer than the reach; at exactly 2, with the
        // default, nothing happens.
        if (way.Length() < sensitivity) bearController.Live()?.DryBear();
        var isRight = way.X < 0;
        // On the right the picture is mirrored, so half a turn is added to make up for it. With
        // the bear straight to the left the angle is 180 degrees, and 180 more make a full turn:
        // the mirrored dryer lies level and faces left.
        LocalRotation = Maths.AngleOf(way) + (isRight ? 180 : 0);
        Scale = new(isRight ? -1 : 1, 1);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        Blow(false);
        // Undoes the mirroring only; the rotation stays as the last drag left it.
        Scale = Vector2.One;
    }

    void Blow(bool on)
    {
        airParticleSystem.Live()?.Set(on);
        hum?.Set(on);
    }
}

/// <summary>A tool that goes back into its slot whenever it is let go.</summary>
public sealed class PowerupDraggablePlacer : WFInteractive
{
    public WFSocket? targetSocket;

    protected override void OnPointerUp(object sender, Vector2 position) => targetSocket.Live()?.Receive(GetObject<WFDraggableObject>()!);
}
