namespace Wrenfold.Extensions;

/// <summary>Shows how full a spawner is, by one of several objects or by a growing number of them.</summary>
public abstract class SpawnerDisplay : WFBehaviour
{
    /// <summary>The objects up to the present state show, not that one alone.</summary>
    public bool useIncremental;

    /// <summary>Which of so many states stands for an amount; -1 for none left. Whatever is left shows.</summary>
    protected static int StateOf(int available, int of, int states) =>
        of == 0 ? -1 : (states * Math.Clamp(available, 0, of) + of - 1) / of - 1;

    protected void Show(Transform states, SceneObject? empty, int index)
    {
        for (var i = 0; i < states.Children.Count; i++) states.Children[i].Object.Active = useIncremental ? i <= index : i == index;
        if (empty.Live() is { } sign) sign.Active = index < 0;
    }

    protected void SwitchOff(string why)
    {
        Log.Error($"<color=brown><b>{why}{Transform.Parent?.Name}/{Name}</b></color>", this);
        Enabled = false;
    }
}
