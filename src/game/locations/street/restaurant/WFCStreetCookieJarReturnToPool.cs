namespace Wrenfold.Custom.Street;

/// <summary>Whatever the socket beside it takes in is back where it comes from.</summary>
public sealed class WFCStreetCookieJarReturnToPool : WFBehaviour
{
    public string draggableName = "";

    protected override void Started() => Bin.In(this, Object.First<WFSocket>());
}
