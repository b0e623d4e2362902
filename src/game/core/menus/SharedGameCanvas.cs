namespace Wrenfold.Core;

/// <summary>The panels that lie over everything. They hide when the app goes to the background.</summary>
public sealed class SharedGameCanvas : Behaviour
{
    public static SharedGameCanvas? Instance;

    protected override void Created() => Instance = this;

    protected override void Started()
    {
        if (Object.First<Canvas>() is { } canvas) canvas.SortingOrder = short.MaxValue;
    }

    protected override void AppPaused(bool paused)
    {
        if (paused) HideAll();
    }

    public void HideAll()
    {
        foreach (var panel in Object.AllBelow<ICanHide>()) panel.Hide();
    }
}
