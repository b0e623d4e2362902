namespace Wrenfold.Tests;

/// <summary>Meanwhile apps wait so many milliseconds for a locked folder, and for a file that another program holds.</summary>
sealed class Patience : IDisposable
{
    readonly (int, int) before = (WFSharing.Patience, ChangeList.Patience);

    public Patience(int milliseconds) => WFSharing.Patience = ChangeList.Patience = milliseconds;

    public void Dispose() => (WFSharing.Patience, ChangeList.Patience) = before;
}
