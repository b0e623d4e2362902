namespace Wrenfold.Custom;

/// <summary>It sounds when somebody is let go over it.</summary>
public sealed class WFCFrimble1CharacterPutOverMe : WFCFrimble1CharacterOverMe
{
    protected override void OnDraggableDropOverMe(object sender, WFDraggableObject draggable, Vector2 position) => PlayFor(draggable);
}
