namespace Wrenfold.Custom.Wedding;

/// <summary>The piano with the cats. A press opens its game.</summary>
public sealed class WFCWeddingPianoMiniGameStarter : WFInteractive
{
    /// <summary>Lies outside of what is saved.</summary>
    public RComponent miniGame = new();

    protected override void OnPointerDown(object sender, Vector2 position) => miniGame.GetTarget<WFCWeddingPianoMain>()?.Open();
}
