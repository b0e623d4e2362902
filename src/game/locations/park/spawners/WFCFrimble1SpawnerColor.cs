/*
 * Looks up its spawner once at the start, then searches each item handed out for a part with the
 * given name and colours the sprites below that part.
 */
namespace Wrenfold.Custom;

/// <summary>Dyes one part of whatever the spawner beside it hands out.</summary>
public sealed class WFCFrimble1SpawnerColor : WFBehaviour
{
    public string findName = "color";
    public Color newColor = Color.White;
    WFSpawnerBase? spawner;

    protected override void Started()
    {
        if (!Fill(out spawner))
        {
            WFCDebugLogDisplayer.OwnPrinter($"{Name} - SawnerColor: WFSpawnerBase no found!\nScript removed!", this);
            // Without a spawner there is nothing to listen to, so it takes itself away and must
            // return before the hook below.
            Remove();
            return;
        }
        HandOut.Of(this, spawner)!.OnOut(item =>
        {
            if (FindTarget(item) is { } part) SetChildrenColor(part);
        });
    }

    /// <summary>
    /// The name must match exactly, case included, and the first match wins. An item without such a
    /// part keeps its colours.
    /// </summary>
    Transform? FindTarget(WFDraggableObject item) => item.Object.AllBelow<Transform>().Find(part => part.Name == findName);

    void SetChildrenColor(Transform part)
    {
        foreach (var display in part.Object.AllBelow<SpriteDisplay>()) display.Color = newColor;
    }
}
