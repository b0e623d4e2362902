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
