namespace Wrenfold.Custom.Street;

/// <summary>Somebody sits on it, and a tap sends it round the corner and back. Another tap stops it on the way.</summary>
public sealed class WFCStreetScooter : WFBehaviour
{
    const float StartTime = 1;

    public WFSocket? socket;
    public SpriteDisplay? headLight;

    /// <summary>Where it leaves the room, and where it comes back, in the world.</summary>
    public float leftPos, rightPos;

    /// <summary>Units in a second.</summary>
    public float speed = 6;
    public SoundClip? startSound, movindSound;

    Shuttle? ride;
    Vector2 startPos;

    protected override void Started()
    {
        startPos = WorldPosition;
        ride = new(this, Transform, movindSound);
        Taps.Hear(this, Object.First<WFClickableObject>(), Press);
        WFBehaviour.DelegateDraggable leave = (_, rider) => Stop(rider);
        socket!.OnRemovedObject += leave;
        AtEnd(() => socket.Live()?.OnRemovedObject -= leave);
        // Whoever comes back finds it at its place.
        _ = new InRoom(this, name => name == Object.FirstAbove<WFRoom>()?.RoomTag.RoomName, _ => Park());
        SaveCare.Of(this).Settle(Park);
        headLight!.Object.Active = false;
    }

    void Press()
    {
        if (ride!.IsMoving || socket!.FirstChild is not { } rider)
        {
            Stop(socket!.FirstChild);
            return;
        }
        headLight!.Object.Active = true;
        SetFree(rider, false);
        WFSoundManager.Instance?.Play(startSound, is3D: true, target: Transform);
        var (left, right) = (startPos with { X = leftPos }, startPos with { X = rightPos });
        ride.Go(() => Stop(rider), new(null, StartTime), new(left, (WorldPositionX - leftPos) / speed, Ease.InSine), new(right), new(startPos, (rightPos - startPos.X) / speed, Ease.OutSine));
    }

    void Stop(WFDraggableObject? rider)
    {
        ride!.Stop();
        headLight!.Object.Active = false;
        SetFree(rider, true);
    }

    void Park()
    {
        Stop(socket!.FirstChild);
        ride!.Put(startPos);
    }

    /// <summary>While the ride is out of view, its rider stays out of the tray.</summary>
    static void SetFree(WFDraggableObject? rider, bool free)
    {
        if (rider.Live()?.Object.First<Creature>() is { } one) one.addToMenu = free;
    }
}
