namespace Wrenfold.Extensions;

/// <summary>Food that never gets less: a pot, a whole cake. Cutlery takes bits of it, or whole pieces, as long as those last.</summary>
public sealed class WFEFoodItemNoSprite : WFBehaviour, WFEIFoodItem
{
    /// <summary>How a bit of it looks on cutlery.</summary>
    public Sprite? foodSprite;
    public WFSoundManager.GeneralConsumingSound generalConsumeSound;

    /// <summary>What takes whole pieces, and what takes bits.</summary>
    public List<WFESilverware.CulteryType> canTakeFoodWith = [], canTakeWith = [];

    WFClickSpawner? spawner;

    protected override void Started() => FillFromCildren(out spawner);

    public bool CheckType(WFESilverware.CulteryType type) => canTakeWith.Contains(type);

    public bool CheckTypeFood(WFESilverware.CulteryType type) => canTakeFoodWith.Contains(type);

    public bool SpawnFood() => spawner.Live()?.GenerateNewItem() == true;

    public SceneObject? GetTemplate() => spawner.Live()?.spawnTarget.Live() is { Children: [var piece, ..] } ? piece.Object : null;

    public Sprite? GetItem(bool silent) => foodSprite;

    public Sprite? GetFoodItem() => foodSprite;

    public SoundClip? GetFoodSound() => WFSoundManager.Instance?.SoundOf(generalConsumeSound);
}
