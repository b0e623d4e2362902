namespace Wrenfold.Custom;

/// <summary>A cushion: pets that land on it sit down.</summary>
public sealed class WFCMallPetCollider : WFBehaviour
{
    public bool sitDown;

    WFPlacementCollider? placement;

    protected override void Started()
    {
        if (Fill(out placement))
        {
            placement.OnCollision += Collision;
            AtEnd(() => placement.OnCollision -= Collision);
        }
    }

    void Collision(object sender, Contact collision)
    {
        if (sitDown) collision.Object.First<WFEPetController>()?.ChangeToSit();
    }
}
