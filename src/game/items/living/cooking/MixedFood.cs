namespace Wrenfold.Extensions;

/// <summary>Brings out what a finished recipe makes, from the spawner of its name. Taken away, it leaves a clean container.</summary>
public sealed class MixedFood : WFBehaviour
{
    /// <summary>Where it lies until then.</summary>
    public WFSocket? place;

    WFECrafting? crafting;

    protected override void Started()
    {
        if (place.Live() is not { } socket || !Fill(out crafting)) return;
        crafting.OnRecipeComplete += BringOut;
        Sockets.Hear(this, socket, leave: CleanUp);
        AtEnd(() => crafting.OnRecipeComplete -= BringOut);
        // What lay there may have gone to another place overnight.
        if (!crafting.canCraft && socket.Count == 0) CleanUp();
    }

    void BringOut(WFECrafting sender, string recipe)
    {
        if (Object.AllBelow<WFClickSpawner>().Find(spawner => spawner.Name == recipe)?.GenerateNewItem() != true) CleanUp();
    }

    void CleanUp(object sender, WFDraggableObject taken) => CleanUp();

    void CleanUp()
    {
        foreach (var recipe in crafting!.recipes)
            if (recipe.result.Live() is { } shown) shown.Active = false;
        crafting.ResetAll();
        crafting.ResetLastRecipe();
    }
}
