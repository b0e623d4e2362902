namespace Wrenfold.Custom;

/// <summary>A drawer with a place inside, which is out of reach while it is shut.</summary>
public sealed class WFCDanceSchoolDrawer : WFBehaviour
{
    const float Sliding = 0.3f, OutOfSight = 99;

    /// <summary>The place inside.</summary>
    public Transform? socket;
    public SoundClip? open, close;
    public Vector2 openLimits, closedLimits;

    /// <summary>How high the place is while the drawer is open.</summary>
    public float socketPosOpen;
    public bool isOpen;

    protected override void Started()
    {
        Fill<WFClickableObject>(out var clickable);
        var drawer = new TwoPlaces(this, isOpen, Sliding, turned: Turned, reached: Reveal).Slide(Transform, closedLimits, openLimits).Locks(clickable);
        Reveal(isOpen);
        Taps.Hear(this, clickable, drawer.Toggle);
    }

    void Turned(bool opens)
    {
        isOpen = opens;
        WFSoundManager.Instance?.Play(opens ? open : close);
        if (opens) Reveal(true);
    }

    void Reveal(bool shown)
    {
        if (socket.Live() is { } place) place.LocalPosition = place.LocalPosition with { Y = shown ? socketPosOpen : OutOfSight };
    }
}
