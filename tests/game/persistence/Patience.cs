namespace Wrenfold.Tests;

/// <summary>Meanwhile apps wait so many milliseconds for a locked folder.</summary>
sealed class Patience : IDisposable
{
    readonly int before = WFSharing.Patience;

    public Patience(int milliseconds) => WFSharing.Patience = milliseconds;

    public void Dispose() => WFSharing.Patience = before;
}
