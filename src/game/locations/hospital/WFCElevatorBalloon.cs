namespace Wrenfold.Custom.Hospital;

/// <summary>Before a lift goes, balloons that hang above it are given to the floor. What somebody holds goes along.</summary>
public sealed class WFCElevatorBalloon : WFBehaviour
{
    /// <summary>Which kind.</summary>
    public int id;
    public RComponent someCollider = new();

    public void RemoveBalloon()
    {
        if (someCollider.GetTarget<WFPlacementCollider>() is not { } floor) return;
        foreach (var balloon in Object.AllBelow<WFDraggableObject>(inactiveToo: true))
        {
            if (balloon.Object.First<WFEDataHolder>() is not { } kind || kind.ints != id) continue;
            if (balloon.CurrentSocketParent is { } socket)
            {
                if (socket.Transform.Parent != Transform) continue;
                socket.Remove(balloon);
            }
            WFCHospitalBalloon.GiveTo(floor, balloon);
            balloon.Active = true;
            balloon.UpdateSorting(1000, SpriteLayer.S_INTERACTIVE);
        }
    }
}
