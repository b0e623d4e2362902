namespace Wrenfold.Tests;

/// <summary>Nobody waits long for a locked folder meanwhile.</summary>
sealed class Hurry : IDisposable
{
    readonly int before = WFSharing.Patience;

    public Hurry() => WFSharing.Patience = 50;

    public void Dispose() => WFSharing.Patience = before;
}
