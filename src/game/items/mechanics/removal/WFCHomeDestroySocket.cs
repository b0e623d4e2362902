namespace Wrenfold.Custom;

/// <summary>A bin: whatever the socket beside it takes in is out of play at the end of the frame.</summary>
public sealed class WFCHomeDestroySocket : WFResponse
{
    protected override void Started() => Bin.In(this, GetObject<WFSocket>());
}
