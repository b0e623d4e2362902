namespace Wrenfold.Custom.Hospital;

/// <summary>A lift that stands on two floors. Its doors close at a press, and whoever is in it gets out on the other floor.</summary>
public sealed class WFCHospitalLift : WFBehaviour
{
    const float CloseTime = 0.3f;

    /// <summary>The same lift on the other floor.</summary>
    public RComponent other = new();
    public WFSocket? cabin;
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
            SetDoors(ajar, 0);
        });
    }

    Steps Go()
    {
        SetDoors(Vector2.One, CloseTime);
        yield return CloseTime;
        if (cabin.Live() is { } here && other.GetTarget<WFCHospitalLift>()?.cabin.Live() is { } there)
            foreach (var rider in here.DraggablesList.ToArray())
            {
                here.Remove(rider);
                RoomHop.To(rider.Object, there.WorldPosition, withCamera: false);
                there.Receive(rider);
            }
        yield return CloseTime;
        SetDoors(ajar, CloseTime);
    }

    void SetDoors(Vector2 size, float time)
    {
        foreach (var door in (ReadOnlySpan<Transform?>)[leftDoor, rightDoor])
            if (door.Live() is { } leaf)
                if (time > 0) Glide.Scale(this, leaf.Object, size, time);
                else leaf.LocalScale = size.At(1);
    }
}
