namespace Wrenfold.Custom;

/// <summary>Puts larger numbers first.</summary>
public sealed class CartsComparer<T> : IComparer<int>
{
    public int Compare(int x, int y) => y.CompareTo(x);
}
