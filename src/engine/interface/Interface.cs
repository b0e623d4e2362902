namespace Wrenfold.Engine;

/// <summary>The layer of buttons and panels above the world.</summary>
public static class Interface
{
    /// <summary>Whether a finger lies on an element, so that the world does not see it.</summary>
    public static bool IsOver(int pointerId) => false;
}
