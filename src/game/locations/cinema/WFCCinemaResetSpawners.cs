namespace Wrenfold.Custom.Cinema;

/// <summary>Each morning there is something new on the shelf, if the plate is still there.</summary>
public sealed class WFCCinemaResetSpawners : WFBehaviour
{
    const float Delay = 0.5f;

    public RComponent plate = new();

    protected override void Started() => SaveCare.Of(this).Refresh(_ => Restock(), Delay);

    void Restock()
    {
        if (plate.GetTarget<WFIdentifier>() is not { } wanted || !wanted.Object.IsShown || !wanted.Transform.IsWithin(Transform)) return;
        foreach (var spawner in Object.AllBelow<WFConstantSpawner>()) spawner.GenerateNewItem();
    }
}
