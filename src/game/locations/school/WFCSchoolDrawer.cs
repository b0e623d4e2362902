namespace Wrenfold.Custom;

/// <summary>A drawer that slides sideways. What is put into it never stands out above.</summary>
public sealed class WFCSchoolDrawer : WFBehaviour
{
    const float Time = 0.3f, Within = 0.08f, OutOfReach = 10;

    public SoundClip? open, close;

    /// <summary>Where it is when it is shut, and when it is open.</summary>
    public Vector2 limits;

    /// <summary>Where things are put into it.</summary>
    public BoxCollider? socketCollider;

    /// <summary>How high in the room its things reach at most.</summary>
    public float upperLimit;

    [Stored] bool isOpen;

    protected override void Started()
    {
        var leaves = new TwoPlaces(this, isOpen, Time, turned: now =>
        {
            isOpen = now;
            WFSoundManager.Instance?.Play(now ? open : close);
        }, reached: SetThings).Slide(Transform, new Vector2(limits.X, LocalPositionY), new(limits.Y, LocalPositionY)).Locks(Object.First<PolygonCollider>());
        Taps.Hear(this, Object.First<IInput>(), leaves.Toggle);
        SetThings(isOpen);
        Sockets.Hear(this, socketCollider!.Object.First<WFSocket>(), Lower);
    }

    void SetThings(bool open) => socketCollider!.Offset = socketCollider.Offset with { Y = open ? Within : OutOfReach };

    void Lower(object sender, WFDraggableObject thing)
    {
        if (thing.Physics.DraggableCollider is { } outline) thing.LocalPositionY -= MathF.Max(0, outline.Bounds.Top - upperLimit);
    }
}
