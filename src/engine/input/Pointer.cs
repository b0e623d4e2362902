namespace Wrenfold.Engine;

public enum PointerPhase { Began, Moved, Still, Ended, Cancelled }

/// <summary>What the window, or a test, says of a finger. Places are in pixels from the lower left corner.</summary>
public readonly record struct PointerEvent(int Id, PointerPhase Phase, Vector2 Place);

/// <summary>A finger as it is in this frame. The mouse is one more finger, with the id -1.</summary>
public readonly record struct Pointer(int Id, PointerPhase Phase, Vector2 Place, Vector2 Movement, float SinceChange)
{
    public const int Mouse = -1;

    public bool HasEnded => Phase is PointerPhase.Ended or PointerPhase.Cancelled;
}
