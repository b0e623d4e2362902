/*
 * Leaves foam on the bear while the soap is dragged over it. Started looks up the BearController
 * once, and each hover-drag gives it a random foam object and the soap's own position.
 */
namespace Wrenfold.Core;

/// <summary>Leaves foam wherever it is moved over the bear.</summary>
public sealed class SoapController : WFInteractive
{
    /// <summary>Only its middle soaps.</summary>
    static readonly Vector2 middle = new(0.2f, 0.2f);

    public Transform? bearTransform;
    public List<SceneObject> foamObjects = [];
    BearController? bearController;

    WFPhysics Physics => GetObject<WFDraggableObject>()!.Physics;

    protected override void Started() => bearController = bearTransform.Live()?.Object.First<BearController>();

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        // Another kind of collider keeps its size; the release calls UpdateDragCollider to undo
        // the shrinking.
        if (Physics.DraggableCollider is BoxCollider touched) touched.Size = middle;
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Physics.UpdateDragCollider(true, true);

    protected override void OnOverHoverDrag(object sender, WFHovering hover) => bearController.Live()?.SoapBear(Chance.Pick(foamObjects), WorldPosition3);
}
