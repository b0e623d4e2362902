namespace Wrenfold.Custom;

/// <summary>Each kind of pet has its own place on a cushion, so that all of them sit on its middle.</summary>
public sealed class WFCBeautyContestPetsSocketPosition : WFBehaviour
{
    public Vector2 dogPosition, catPosition, hamsterPosition, birdsPosition, lizardPosition, slothPosition, bunnyPosition;

    protected override void Started() => SocketPose.In(this, Object.First<WFSocket>(), pet => pet.Object.First<WFEPetController>()?.bodyType switch
    {
        WFEPetController.PetBodyType.Dog => new(dogPosition),
        WFEPetController.PetBodyType.Cat => new(catPosition),
        WFEPetController.PetBodyType.Hamster => new(hamsterPosition),
        WFEPetController.PetBodyType.Bird => new(birdsPosition),
        WFEPetController.PetBodyType.Lizard => new(lizardPosition),
        WFEPetController.PetBodyType.Sloth => new(slothPosition),
        WFEPetController.PetBodyType.Bunny => new(bunnyPosition),
        _ => (SocketPose?)null,
    });
}
