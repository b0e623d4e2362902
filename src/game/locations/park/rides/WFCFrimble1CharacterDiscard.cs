namespace Wrenfold.Custom;

/// <summary>Whoever is thrown out of this place stands up.</summary>
public class WFCFrimble1CharacterDiscard : WFResponse
{
    protected override void OnDiscardObject(object sender, WFDraggableObject draggable) => draggable.Object.First<WFECharacterController>()?.ChangeToStanding();
}
