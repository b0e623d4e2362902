namespace Wrenfold.Custom;

/// <summary>Notes on each thing that a spawner hands out which picture it had then.</summary>
public sealed class WFCFrimble1SpawnerSpriteSaver : WFBehaviour
{
    const float Pause = 1;

    public WFSpawnerBase? spawner;

    protected override void Started() => HandOut.Of(this, spawner)?.OnOut(item =>
    {
        if (Object.IsShown) Run(SaveTexture(item));
    });

    Steps SaveTexture(WFDraggableObject item)
    {
        // Others give it its picture in this frame.
        yield return Wait.EndOfFrame;
        if (item.IsRemoved || item.Object.FirstBelow<WFEDataHolder>(inactiveToo: true) is not { } holder || item.Sprites?.MainSprite?.Sprite is not { } sprite) yield break;
        holder.strings = sprite.Name;
        WFCDebugLogDisplayer.OwnPrinter(holder.strings, this);
        yield return Pause;
    }
}
