namespace Wrenfold.Custom;

/// <summary>Swings away from the finger, to and fro, less and less. What is put into its place brings it to rest.</summary>
public sealed class WFCHomeOnClickForce : TapReaction
{
    /// <summary>What swings, if not all of it.</summary>
    public Transform? rotateThis;
    public WFSocket? mySocket;

    /// <summary>Seconds of the first swing. All others take twice as long.</summary>
    public float myDuration = 1;

    /// <summary>How far it swings. What hangs is pushed below its hook; for what is pushed above its foot it is negative.</summary>
    public float myAngle = 15;

    /// <summary>How often it swings.</summary>
    public int myBounceCount = 4;

    /// <summary>Nobody can push it again until it is at rest.</summary>
    public bool setCollider = true;

    readonly WorkLock untouchable;
    readonly OneRun swinging;

    public WFCHomeOnClickForce() => (untouchable, swinging) = (new(this), new(this));

    float Angle
    {
        get => rotateThis!.LocalAngles.Z;
        set => rotateThis!.LocalAngles = rotateThis.LocalAngles with { Z = value };
    }

    protected override void Started()
    {
        rotateThis = rotateThis.Live() ?? Transform;
        Angle = 0;
        SaveCare.Of(this).Settle(Settle);
        if (mySocket.Live() is not { } place) return;
        Sockets.Hear(this, place, before: HoldStill, leave: LetSwing);
        if (place.Count > 0) Lock();
    }

    protected override void Tapped(Vector2 position)
    {
        Lock();
        var way = position.X > WorldPositionX ? -1 : 1;
        // A hasty finger rocks it, and does not push it over.
        if (way * Maths.AngleBetween(0, Angle) / myAngle > 1) way = -way;
        swinging.Start(Swing(way));
    }

    void HoldStill(object sender, WFDraggableObject thing)
    {
        swinging.Stop();
        Angle = 0;
        Lock();
    }

    void LetSwing(object sender, WFDraggableObject thing) => untouchable.Release();

    /// <summary>Nobody finds it askew in the morning.</summary>
    void Settle()
    {
        if (!swinging.IsRunning) return;
        swinging.Stop();
        Angle = 0;
        untouchable.Release();
    }

    void Lock()
    {
        untouchable.Release();
        if (setCollider) untouchable.Take(Object.First<Collider>());
    }

    Steps Swing(int direction)
    {
        var (angle, duration) = (myAngle, myDuration);
        for (var left = myBounceCount; left > 0; left--, direction = -direction, duration = 2 * myDuration)
        {
            var from = Angle;
            // The last of several swings ends upright.
            var to = left == 1 && myBounceCount > 1 ? 0 : from + angle * direction;
            for (var (begin, time) = (Clock.Now, duration); Clock.Now < begin + time;)
            {
                Angle = Maths.BlendAngle(from, to, (Clock.Now - begin) / time);
                yield return Wait.Frame;
            }
            Angle = to;
            yield return Wait.Frame;
            angle = 2 * myAngle * (left - 1) / myBounceCount;
        }
        untouchable.Release();
    }
}
