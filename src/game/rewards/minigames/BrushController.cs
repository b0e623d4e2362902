/*
 * Turns a dragged brush towards the bear and reports each tuft it comes over to
 * BearController.BrushBear. Pressing and dragging go through Face, which keeps picture and touch
 * box on the same side; letting go undoes the mirroring and updates the collider.
 */
namespace Wrenfold.Core;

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
        Physics.UpdateDragCollider(true, true);
        Face(mirrored: false);
    }

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        if (bearTransform.Live() is not { } bear) return;
        var isRight = WorldPositionX > bear.Position.X;
        // A quarter turn is taken off on the right and added on the left, which goes with the
        // mirroring that Face does next.
        LocalRotation = Maths.AngleOf(WorldPosition - bear.Position.Flat()) + (isRight ? -90 : 90);
        Face(mirrored: !isRight);
    }

    void Face(bool mirrored)
    {
        spriteRenderer!.MirrorY = mirrored;
        if (Physics.DraggableCollider is not BoxCollider touched) return;
        // Only a box can take these values; with another shape just the picture is mirrored. The Y
        // of the offset changes sign with it, from -0.23 to 0.23.
        touched.Size = bristles;
        touched.Offset = mirrored ? bristlesPlace with { Y = -bristlesPlace.Y } : bristlesPlace;
    }

    protected override void OnOverHoverEnter(object sender, WFHovering hover)
    {
        strokes?.Set(true);
        bearController.Live()?.BrushBear(hover.Object);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        spriteRenderer!.MirrorY = false;
        Physics.UpdateDragCollider(true, true);
    }
}
