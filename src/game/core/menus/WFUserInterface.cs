namespace Wrenfold.Core;

/// <summary>Marks the root of an interface, so that all of them can be hidden for a moment.</summary>
public sealed class WFUserInterface : Behaviour
{
    public static readonly List<WFUserInterface> instances = [];

    /// <summary>How many keep it hidden at the moment.</summary>
    internal int hiders;

    internal bool Shows
    {
        get => Object.First<Canvas>() is { } canvas ? canvas.Enabled : Object.Active;
        set
        {
            if (Object.First<Canvas>() is { } canvas) canvas.Enabled = canvas.TakesTouches = value;
            else Object.Active = value;
        }
    }

    protected override void Created() => instances.Add(this);

    protected override void Removed() => instances.Remove(this);
}

/// <summary>Something that can be hidden, such as a panel.</summary>
public interface ICanHide
{
    void Hide();
}
