namespace Wrenfold.Custom.Street;

/// <summary>Whoever steps on it rings.</summary>
public sealed class WFCStreetStandOnDoormat : WFBehaviour
{
    public RComponent RClickable = new();

    protected override void ContactBegan(Contact contact)
    {
        if (RClickable.GetTarget<WFClickableObject>() is { } bell) bell.SimulatePointerDown(WorldPosition);
    }
}
