namespace Wrenfold.Custom;

/// <summary>Balloons that come out of a spawner without air lie on their side.</summary>
public sealed class WFCBakeryBallonsRotationRespawn : WFBehaviour
{
    protected override void Started() => HandOut.Of(this, Object.First<WFConstantSpawner>())?.OnOut(Spawner_OnDraggableSpawned);

    static void Spawner_OnDraggableSpawned(WFDraggableObject balloon)
    {
        if (balloon.Object.FirstBelow<WFSprites>() is not { } pictures) return;
        pictures.LocalRotation = -90;
        balloon.Physics.UpdateDragCollider(true, true);
        balloon.Physics.UpdateSupportCollider();
    }
}
