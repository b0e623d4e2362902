namespace Wrenfold.Extensions;

/// <summary>A thing that others of its kind can be laid upon.</summary>
public sealed class WFEStackable : WFInteractive
{
    public float stackHeightOffset;

    /// <summary>How many lie in one stack; negative for any number.</summary>
    public int stackLimit = -1;
    public bool canStack = true;

    /// <summary>What lies on this one.</summary>
    public List<WFEStackable> stack = [];
}
