namespace Wrenfold.Extensions;

/// <summary>A ride with a handlebar. Together with its rider it fits into nothing.</summary>
public abstract class Scooter : RideOn
{
    const float WheelTurn = 4;

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (character.Live() != null) socket.Discard(GetObject<WFDraggableObject>()!);
    }

    protected static void TurnWheel(SceneObject? wheel)
    {
        if (wheel.Live() is { } turned) turned.Transform.LocalAngles += new Vector3(0, 0, WheelTurn);
    }
}
