namespace Wrenfold.Extensions;

/// <summary>A disc, by the number of its film.</summary>
public sealed class WFEDisc : WFBehaviour
{
    public int clipIndex;
}
