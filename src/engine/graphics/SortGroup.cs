namespace Wrenfold.Engine;

/// <summary>
/// Everything on this object and below it is ordered as one thing among its surroundings, and among itself by its own
/// layers and orders. Switched off, its members are ordered with those of the next group above.
/// </summary>
public sealed class SortGroup : Layered
{
    internal readonly DrawList Members = new();
}
