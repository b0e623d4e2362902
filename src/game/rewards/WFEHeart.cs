namespace Wrenfold.Extensions;

/// <summary>A heart that waits somewhere in the world to be found.</summary>
public sealed class WFEHeart : WFBehaviour
{
    public static void GenereateHearts() { }
}
