namespace Wrenfold.Engine;

/// <summary>
/// Everything on this object and below it is ordered as one thing among its surroundings, and among itself by its own
/// layers and orders. Switched off, its members are ordered with those of the next group above.
/// </summary>
public class SortGroup : Layered
{
    internal readonly DrawList Members;

    public SortGroup() => Members = new(this);

    /// <summary>Its members show only there. Without one, that of the next group above counts.</summary>
    public ClipWindow? Window { get; set; }

    /// <summary>Whether it holds its members although it is switched off, and so hides them.</summary>
    private protected virtual bool HidesMembers => false;

    internal bool HoldsMembers => IsOn || HidesMembers;

    /// <summary>It lies above the whole world instead of among its surroundings.</summary>
    internal virtual bool IsAboveWorld => false;
}
