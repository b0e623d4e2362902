namespace Wrenfold.Custom;

/// <summary>Balloons that come out of a spawner without air lie on their side, also where somebody puts them down.</summary>
public sealed class WFCBakeryBallonsRotationRespawn : WFBehaviour
{
    const float Lying = -90;

    protected override void Started() => HandOut.Of(this, Object.First<WFConstantSpawner>())?.OnOut(Spawner_OnDraggableSpawned);

    static void Spawner_OnDraggableSpawned(WFDraggableObject balloon)
    {
        if (balloon.Object.FirstBelow<WFSprites>() is not { } pictures) return;
        pictures.LocalRotation = balloon.defaultRotation = Lying;
        balloon.Physics.UpdateDragCollider(true, true);
        balloon.Physics.UpdateSupportCollider();
    }
}
