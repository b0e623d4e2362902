namespace Wrenfold.Custom.Airport;

/// <summary>Shows something while a door is open.</summary>
public sealed class WFCAirportActivateWhileOpenADoor : DoorFollower
{
    public SceneObject? whatToDeactivate;

    private protected override void Set(bool open)
    {
        if (whatToDeactivate.Live() is { } thing) thing.Active = open;
    }
}
