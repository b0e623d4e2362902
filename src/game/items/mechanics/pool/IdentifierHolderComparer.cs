namespace Wrenfold.Extensions;

sealed class IdentifierHolderComparer : IComparer<IdentifierHolder>
{
    internal static readonly IdentifierHolderComparer Instance = new();

    public int Compare(IdentifierHolder one, IdentifierHolder other) => one.ID.CompareTo(other.ID);
}
