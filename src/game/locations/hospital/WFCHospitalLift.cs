namespace Wrenfold.Custom.Hospital;

/// <summary>A lift that stands on two floors. Its doors close at a press, and whoever is in it gets out on the other floor.</summary>
public sealed class WFCHospitalLift : WFBehaviour
{
    const float CloseTime = 0.3f;

    /// <summary>The same lift on the other floor.</summary>
    public RComponent other = new();
    public WFSocket? cabin;

    /// <summary>Pets, toys and whoever finds the cabin taken stand on it.</summary>
    public WFPlacementCollider? floor;
    public Transform? leftDoor, rightDoor;

    readonly OneRun going;
    Vector2 ajar;

    public WFCHospitalLift() => going = new(this);

    protected override void Started()
    {
        ajar = leftDoor.Live()?.LocalScale.Flat() ?? Vector2.One;
        Taps.Hear(this, Object.First<WFClickableObject>(), () => going.Start(Go(), WhileRunning.Ignore));
        SaveCare.Of(this).Settle(() =>
        {
            going.Stop();
            Glide.Stop(this);
            SetDoors(ajar, 0);
        });
    }

    Steps Go()
    {
        SetDoors(Vector2.One, CloseTime);
        yield return CloseTime;
        if (other.GetTarget<WFCHospitalLift>() is { } there) Bring(there);
        yield return CloseTime;
        SetDoors(ajar, CloseTime);
    }

    void Bring(WFCHospitalLift there)
    {
        if (floor.Live() is { } ground)
            foreach (var rider in (Transform[])[.. ground.Transform.Children])
                if (rider.Object.Has<WFDraggableObject>()) RoomHop.To(rider.Object, there.WorldPosition + rider.Position.Flat() - WorldPosition, withCamera: false);
        if (cabin.Live() is not { } here || there.cabin.Live() is not { } free) return;
        foreach (var rider in here.DraggablesList.ToArray())
        {
            here.Remove(rider);
            RoomHop.To(rider.Object, free.WorldPosition, withCamera: false);
            free.Receive(rider);
        }
    }

    void SetDoors(Vector2 size, float time)
    {
        foreach (var door in (ReadOnlySpan<Transform?>)[leftDoor, rightDoor])
            if (door.Live() is { } leaf)
                if (time > 0) Glide.Scale(this, leaf.Object, size, time);
                else leaf.LocalScale = size.At(1);
    }
}
