/*
 * Hangs the thing on a hover region when it is let go there and the region's tag is accepted.
 * Attach checks the region, pushes off what stuck there before, then plays the sound and raises
 * the event; Stick does the actual fastening. At the start Stick is called alone, so a thing that
 * already hangs there is fastened silently. Detach releases the colliders and clears the flag, and
 * DetachAndDrop also lets the thing fall.
 */
namespace Wrenfold.Custom;

/// <summary>Sticks to a hover region on which it is let go, such as a thermometer to a forehead. The next one pushes it off.</summary>
public class WFEOnHoverUpAttach : WFInteractive
{
    public event DelegateHovering? OnAttach;
    public event Delegate? OnDetach;

    public List<WFTagsDefinitions.SensitiveType>? hoverTags;

    /// <summary>Where it sits on the region.</summary>
    public Vector2 offset;
    public float z;

    /// <summary>The region takes nothing else meanwhile.</summary>
    public bool setParentBoxCollider;
    public SoundClip? clip;
    [Unsaved] public PhysicsBody? myRigidBody;
    [Unsaved] public BoxCollider? mouthBoxCollider;
    [Unsaved] public bool attached;

    /// <summary>
    /// Holds the colliders taken while the thing sticks; they are released on detaching, on removal
    /// and before sticking anew.
    /// </summary>
    readonly Hold closed = new();

    WFDraggableObject Thing => GetObject<WFDraggableObject>()!;

    protected override void Started()
    {
        myRigidBody = Object.First<PhysicsBody>();
        if (myRigidBody.Live() == null)
        {
            WFCDebugLogDisplayer.OwnPrinter(Name + " has no 2D rigid body for WFEOnHoverUpAttach", this);
            Enabled = false;
        }
        // Where it stuck overnight it sticks on.
        else if (Object.Parent?.First<WFHovering>() is { } hover) Stick(hover);
    }

    protected override void Removed()
    {
        base.Removed();
        closed.Release();
    }

    protected override void OnOverHoverUp(object sender, WFHovering hover) => Attach(hover);

    public void Attach(WFHovering hover)
    {
        if (hoverTags == null)
        {
            WFCDebugLogDisplayer.OwnPrinter("[WFEOnHoverUpAttach]No hover tags defined!", this);
            return;
        }
        if (!hoverTags.Contains(hover.hoverTag) || hover.Object.First<Collider>() is not { Enabled: true }) return;
        // AllBelow also finds attachers deeper down; the parent check leaves alone those that hang
        // on something else below the region.
        foreach (var last in hover.Object.AllBelow<WFEOnHoverUpAttach>())
            if (last != this && last.Object.Parent == hover.Object) last.DetachAndDrop();
        if (hover.Object.FirstAbove<WFECharacterController>() is { charState: CharState.Sleeping }) return;

        Stick(hover);
        WFSoundManager.Instance?.Play(clip, 1, is3D: true, target: Transform);
        OnAttach?.Invoke(this, hover);
    }

    void Stick(WFHovering hover)
    {
        // A baby has caught it with the hand at its mouth.
        Thing.CurrentSocketParent?.Remove(Thing);
        // A kinematic body is not pulled down by gravity, so it stays where it is put.
        myRigidBody!.Kind = BodyKind.Kinematic;
        WFUtilities.SetParent(Object, hover.Object);
        // This comes after the change of parent, because the offset is measured from the region.
        Transform.LocalPosition = offset.At(z);
        // Moving straight from one region to another must not leave the first one's collider
        // taken.
        closed.Release();
        if (setParentBoxCollider && hover.Object.First<BoxCollider>() is { } box) closed.Take(mouthBoxCollider = box);
        if (Thing.Physics.SupportCollider is { } support) closed.Take(support);
        Thing.FallingCorutine?.Stop();
        attached = true;
    }

    public void Detach()
    {
        // The rotation is chosen before the collider is forgotten: upright if no region collider
        // was taken, otherwise the thing's default rotation.
        LocalRotation = mouthBoxCollider.Live() == null ? 0 : Thing.defaultRotation;
        mouthBoxCollider = null;
        closed.Release();
        // A plain press on a loose thing also comes through here; only one that was stuck raises
        // the event.
        if (!attached) return;
        attached = false;
        OnDetach?.Invoke(this);
    }

    public void DetachAndDrop()
    {
        Detach();
        Thing.BeginDrop();
    }

    protected override void OnPointerDown(object sender, Vector2 position) => Detach();

    protected override void OnAir(object sender)
    {
        if (attached) OnPointerDown(this, WorldPosition);
    }
}
