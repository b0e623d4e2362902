namespace Wrenfold.Extensions;

/// <summary>Tells the table where a ball meets the racket.</summary>
public sealed class WFEPingPongRacket : WFBehaviour
{
    public Transform? middle;
}
