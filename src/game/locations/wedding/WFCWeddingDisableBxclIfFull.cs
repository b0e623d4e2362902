namespace Wrenfold.Custom.Wedding;

/// <summary>A place that is out of the way of fingers while something lies in it.</summary>
public sealed class WFCWeddingDisableBxclIfFull : WFBehaviour
{
    protected override void Started()
    {
        var place = Object.First<WFSocket>();
        LockWhileTaken.Of(this, place?.Collider, place);
    }
}
