namespace Wrenfold.Custom;

/// <summary>Has everybody on a ride sit down. The clip of the ride asks for it.</summary>
public sealed class WFCFrimble1CharacterSitter : WFBehaviour
{
    public RObject[] targets = [];

    public void SitAllTarget()
    {
        foreach (var target in targets)
            if (target.Target is { } ride) Riders.Sit(ride);
    }
}
