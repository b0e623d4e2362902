namespace Wrenfold.Extensions;

/// <summary>An identity under the number with which it was registered; a gap when it is gone.</summary>
readonly record struct IdentifierHolder(int ID, WFIdentifier? Identifier);

sealed class IdentifierHolderComparer : IComparer<IdentifierHolder>
{
    internal static readonly IdentifierHolderComparer Instance = new();

    public int Compare(IdentifierHolder one, IdentifierHolder other) => one.ID.CompareTo(other.ID);
}
