namespace Wrenfold.Custom.FireStation;

/// <summary>Puts some things into their place on the first day. From then on they are wherever they were left.</summary>
public sealed class WFCStartInSocket : WFBehaviour
{
    public WFDraggableObject[] obj = [];
    [Stored] bool hasBegun;

    protected override void Started()
    {
        if (hasBegun || Object.First<WFSocket>() is not { } place) return;
        hasBegun = true;
        foreach (var one in obj)
        {
            if (one.Live() is not { } thing || thing.CurrentSocketParent == place) continue;
            place.Receive(thing);
            thing.BeginIn(place);
        }
    }
}
