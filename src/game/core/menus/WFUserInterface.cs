namespace Wrenfold.Core;

/// <summary>Marks the root of an interface, so that all of them can be hidden for a moment.</summary>
public sealed class WFUserInterface : Behaviour
{
    public static readonly List<WFUserInterface> instances = [];

    protected override void Created() => instances.Add(this);

    protected override void Removed() => instances.Remove(this);
}

/// <summary>Something that can be hidden, such as a panel.</summary>
public interface ICanHide
{
    void Hide();
}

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

/// <summary>The way back out of the choice of people.</summary>
public sealed class MainUIBackButtonBehaviour : Behaviour
{
    public SceneObject? charactersButton;
    public ButtonElement? backButton;

    public event Action? OnUIBackButtonPressed;

    protected override void Started()
    {
        if (backButton.Live() is { } button) button.Clicked += HideCharactersButton;
    }

    protected override void Removed()
    {
        if (backButton.Live() is { } button) button.Clicked -= HideCharactersButton;
    }

    public void HideCharactersButton()
    {
        if (charactersButton.Live() is { } shown) shown.Active = false;
        OnUIBackButtonPressed?.Invoke();
    }
}
