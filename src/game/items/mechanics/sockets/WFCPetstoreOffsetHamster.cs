namespace Wrenfold.Custom.Petstore;

/// <summary>Small pets sit elsewhere in a place that was made for larger ones.</summary>
public sealed class WFCPetstoreOffsetHamster : WFBehaviour
{
    public Vector3 hamsterOffset, birdOffset;

    protected override void Started() => SocketPose.In(this, Object.First<WFSocket>(), pet => pet.Object.FirstAbove<WFEPetController>()?.bodyType switch
    {
        WFEPetController.PetBodyType.Hamster => new(Offset: hamsterOffset.Flat()),
        WFEPetController.PetBodyType.Bird => new(Offset: birdOffset.Flat()),
        _ => null,
    });
}
