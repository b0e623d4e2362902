namespace Wrenfold.Custom.Airport;

/// <summary>
/// Trucks on a road far behind a window. While its room shows, one after the other drives from one end to the other, in
/// an order and with pauses of chance.
/// </summary>
public sealed class WFCAirportTrucksInBG : WFBehaviour
{
    /// <summary>Where the wheels begin among the parts of a truck.</summary>
    const int FirstWheel = 2;

    /// <summary>The first has four wheels, the others have two.</summary>
    public SceneObject[] trucks = [];

    /// <summary>Seconds before a drive, at least and at most.</summary>
    public Vector2 waitTime;
    public float timeToMove = 5;

    /// <summary>The ends of the road in the world.</summary>
    public float leftPos, rightPos;

    /// <summary>Turns of a wheel in one drive.</summary>
    public float rotateTime;
    public WFGeneralGameManager.RoomInformations? room;

    readonly OneRun driving;

    /// <summary>Whose next drive goes to the right.</summary>
    bool[] right = [];

    public WFCAirportTrucksInBG() => driving = new(this);

    protected override void Started()
    {
        right = new bool[trucks.Length];
        _ = new InRoom(this, name => name == room?.RoomName, OnView);
    }

    void OnView(bool shows)
    {
        if (shows) driving.Start(GetIndex());
        else StopTrucks();
    }

    Steps GetIndex()
    {
        while (true)
        {
            // Whoever drives arrives first.
            yield return timeToMove + 0.01f;
            var next = Chance.Int(0, trucks.Length);
            yield return Chance.Float(waitTime.X, waitTime.Y);
            MoveCar(next);
        }
    }

    void MoveCar(int index)
    {
        var truck = trucks[index];
        var parts = truck.Transform.Children;
        for (var wheel = FirstWheel; wheel < FirstWheel + (index == 0 ? 4 : 2); wheel++)
            Tweens.RotateBy(parts[wheel].Object, new() { Z = rotateTime, Time = timeToMove, Ease = Ease.Linear, Owner = this });
        var scale = truck.Transform.LocalScale;
        truck.Transform.LocalScale = new(-scale.X, scale.Y, 1);
        Tweens.MoveTo(truck, new() { X = right[index] ? rightPos : leftPos, Time = timeToMove, Ease = Ease.Linear, Owner = this });
        right[index] = !right[index];
        if (truck.First<WFCMallSoundManager>() is not { } engine) return;
        WFSoundManager.Instance?.Play(engine.sound, is3D: true, target: truck.Transform);
        engine.Stop(0);
    }

    void StopTrucks()
    {
        driving.Stop();
        foreach (var truck in trucks)
        {
            Glide.Stop(this, truck);
            truck.Transform.Position = truck.Transform.Position with { X = rightPos };
        }
    }
}
