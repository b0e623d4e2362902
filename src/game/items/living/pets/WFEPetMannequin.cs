namespace Wrenfold.Extensions;

/// <summary>A stand in the shape of a pet, to show on it what pets wear.</summary>
public sealed class WFEPetMannequin : WFBehaviour
{
    public WFEPetController.PetBodyType bodyType;

    /// <summary>Its pose.</summary>
    public WFEClothing.ClothStateType outfitState;
    public WFEPetController.PetSocketData socketData = new();

    protected override void Created() => Sockets.Hear(this, socketData.outfit, leave: RemoveItem);

    /// <summary>What nobody took in hand falls to the floor.</summary>
    public void RemoveItem(object sender, WFDraggableObject draggable)
    {
        draggable.Object.First<WFEPetWearable>()?.UpdateLook(true);
        if (!draggable.IsMoving) draggable.BeginDrop();
        draggable.ResetTransScaleAndRotationToDefault();
    }
}
