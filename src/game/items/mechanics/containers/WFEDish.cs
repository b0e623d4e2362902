namespace Wrenfold.Extensions;

/// <summary>A dish with a lid: while it is on, nothing gets in or out. Food that is put down puffs in its colour.</summary>
public sealed class WFEDish : WFBehaviour
{
    public WFSocket? cap, food;
    public WFEInstantiateParticleSystem? particle;

    protected override void Started()
    {
        if (cap.Live() is { } lid)
        {
            Sockets.Hear(this, lid, Cap_OnReceivedObject, Cap_OnRemovedObject);
            if (lid.FirstChild is { } on) Cap_OnReceivedObject(lid, on);
        }
        if (food.Live() is { } plate && particle.Live() != null) Sockets.Hear(this, plate, Food_OnReceivedObject);
    }

    void Cap_OnReceivedObject(object sender, WFDraggableObject lid) => food.Live()?.SetCollider(false);

    void Cap_OnRemovedObject(object sender, WFDraggableObject lid) => food.Live()?.SetCollider(true);

    void Food_OnReceivedObject(object sender, WFDraggableObject item)
    {
        if (particle.Live()?.particleSys.Live() is not { } puff) return;
        if (item.Object.First<WFEFoodItem>() is { } eaten) puff.StartColor = eaten.eatParticleColor;
        puff.Play();
    }
}
