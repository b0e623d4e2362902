namespace Wrenfold.Engine;

/// <summary>Something that a tap switches on and off.</summary>
public sealed class ToggleElement : Behaviour, ITakeClicks
{
    bool chosen;

    /// <summary>Shows only while it is switched on.</summary>
    public SceneObject? Mark;

    public bool Usable = true;

    public event Action<bool>? Switched;

    [Stored]
    public bool Chosen
    {
        get => chosen;
        set
        {
            if (chosen == value) return;
            chosen = value;
            Show();
            Switched?.Invoke(value);
        }
    }

    protected internal override void Created() => Show();

    void ITakeClicks.Clicked(Touch touch)
    {
        if (Usable) Chosen = !chosen;
    }

    void Show()
    {
        if (Mark.Live() is { } mark) mark.Active = chosen;
    }
}
