namespace Wrenfold.Custom;

/// <summary>It sounds while somebody is carried over it.</summary>
public sealed class WFCFrimble1CharacterDragOverMe : WFCFrimble1CharacterOverMe
{
    protected override void OnDraggableOverMe(object sender, WFDraggableObject draggable, Vector2 position) => PlayFor(draggable);
}
