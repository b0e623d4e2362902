namespace Wrenfold.Core;

/// <summary>A kind of hover region that a thing reports.</summary>
[Record]
public sealed class WFHoverTag
{
    public WFTagsDefinitions.SensitiveType hoverTag = new();
}
