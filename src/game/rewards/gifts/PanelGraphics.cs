namespace Wrenfold.Core;

/// <summary>Switches off all that shows on a panel, and later exactly that on again.</summary>
sealed class PanelGraphics(SceneObject panel)
{
    readonly List<Element> disabled = [];

    internal void Set(bool visible)
    {
        if (visible)
        {
            foreach (var graphic in disabled)
                if (graphic.Live() != null) graphic.Enabled = true;
            disabled.Clear();
        }
        else if (disabled.Count == 0)
        {
            foreach (var graphic in panel.AllBelow<Element>(inactiveToo: true))
            {
                if (!graphic.Enabled) continue;
                graphic.Enabled = false;
                disabled.Add(graphic);
            }
        }
    }
}
