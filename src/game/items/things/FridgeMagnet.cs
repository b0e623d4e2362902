namespace Wrenfold.Custom.Home;

/// <summary>Small fingers that mean the door of the fridge meet its magnets. A tap on one is a tap on the door.</summary>
public sealed class FridgeMagnet : TapReaction
{
    protected override void Tapped(Vector2 position)
    {
        if (GetObject<WFDraggableObject>()?.CurrentSocketParent?.Object.FirstAbove<WFClickableObject>() is not { } door) return;
        door.SimulatePointerDown(position);
        door.SimulatePointerUp(position);
    }
}
