namespace Wrenfold.Custom.Street;

/// <summary>
/// Somebody sits on it, and a tap sends it round the corner and back, where its motor runs on. Another tap turns it off, also on
/// the way.
/// </summary>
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
    OwnedSound? motor;
    bool isMoving;
    Vector2 startPos;

    protected override void Started()
    {
        startPos = WorldPosition;
        (ride, motor) = (new(this, Transform), new(this, movindSound, loop: true));
        Taps.Hear(this, Object.First<WFClickableObject>(), Press);
        Sockets.Hear(this, socket, leave: (_, _) => Stop());
        // Whoever comes back finds it at its place.
        _ = new InRoom(this, _ => Park());
        SaveCare.Of(this).Settle(Park);
        headLight!.Object.Active = false;
    }

    void Press()
    {
        if (isMoving || socket!.Count == 0)
        {
            Stop();
            return;
        }
        isMoving = headLight!.Object.Active = true;
        WFSoundManager.Instance?.Play(startSound, is3D: true, target: Transform);
        var (left, right) = (startPos with { X = leftPos }, startPos with { X = rightPos });
        ride!.Go(null, new(null, StartTime) { Then = motor!.Play }, new(left, (WorldPositionX - leftPos) / speed, Ease.InSine), new(right), new(startPos, (rightPos - startPos.X) / speed, Ease.OutSine));
    }

    void Stop()
    {
        ride!.Stop();
        motor!.Stop();
        isMoving = headLight!.Object.Active = false;
    }

    void Park()
    {
        Stop();
        ride!.Put(startPos);
    }
}
