namespace Wrenfold.Custom.Cinema;

/// <summary>A flash brings back whoever has drunk a potion, and new potions.</summary>
public sealed class WFCCinemaLightningSpell : WFInteractive
{
    public RComponent potion1 = new(), potion2 = new(), potion3 = new();
    public RComponent spawner1 = new(), spawner2 = new(), spawner3 = new();

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        foreach (var potion in (ReadOnlySpan<RComponent>)[potion1, potion2, potion3]) potion.GetTarget<WFEPotion>()?.FixReEnableCharacter();
        foreach (var spawner in (ReadOnlySpan<RComponent>)[spawner1, spawner2, spawner3]) spawner.GetTarget<WFClickSpawner>()?.GenerateNewItem();
    }
}
