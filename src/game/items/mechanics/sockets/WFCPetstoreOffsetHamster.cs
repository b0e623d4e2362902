namespace Wrenfold.Custom.Petstore;

/// <summary>Pets sit elsewhere in a place that was made for larger ones, small pets most of all.</summary>
public sealed class WFCPetstoreOffsetHamster : WFBehaviour
{
    public Vector3 hamsterOffset, birdOffset, otherOffset;

    protected override void Started() => SocketPose.In(this, Object.First<WFSocket>(), pet => pet.Object.FirstAbove<WFEPetController>()?.bodyType switch
    {
        WFEPetController.PetBodyType.Hamster => new(Offset: hamsterOffset.Flat()),
        WFEPetController.PetBodyType.Bird => new(Offset: birdOffset.Flat()),
        { } => new(Offset: otherOffset.Flat()),
        null => null,
    });
}
