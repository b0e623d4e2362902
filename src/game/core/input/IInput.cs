namespace Wrenfold.Core;

/// <summary>Whatever a finger can take hold of. Places are those of the world.</summary>
public interface IInput
{
    event WFBehaviour.DelegatePosition? OnPointerDown, OnPointerHold, OnPointerUp, OnPointerDrag;

    /// <summary>A finger has taken it.</summary>
    void PointerDown(Vector2 position);

    void PointerUp(Vector2 position);

    /// <summary>Every frame while held. False lets the same finger pan the camera.</summary>
    bool PointerHold(Vector2 position, int pointerIndex);

    void PointerDrag(Vector2 position, Vector2 delta);
}
