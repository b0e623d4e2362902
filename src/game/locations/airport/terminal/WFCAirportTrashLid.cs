namespace Wrenfold.Custom.Airport;

/// <summary>The lid of a bin. Only while it is open can something be thrown in, and after a while it shuts by itself.</summary>
public sealed class WFCAirportTrashLid : TapReaction
{
    const float SwingTime = 0.4f, OpenTime = 20;

    public bool open;

    /// <summary>In degrees.</summary>
    public float openAngle, closedAngle;
    public SoundClip? openSound, closeSound;

    /// <summary>Takes what is thrown in.</summary>
    public RComponent RTrashSocket = new();

    readonly WorkLock shut;
    TwoPlaces? lid;

    public WFCAirportTrashLid() => shut = new(this);

    protected override void Started()
    {
        lid = new TwoPlaces(this, open, SwingTime, Ease.OutSine, OpenClose, shutsAfter: OpenTime).Turn(Transform, closedAngle, openAngle);
        RefWait.When(this, ShowSocket, RTrashSocket);
    }

    protected override void Tapped(Vector2 position) => Turn();

    /// <summary>Also for a tap on the bin.</summary>
    public void Turn()
    {
        if (!lid!.IsMoving) lid.Toggle();
    }

    void OpenClose(bool opens)
    {
        open = opens;
        WFSoundManager.Instance?.Play(opens ? openSound : closeSound, is3D: true, target: Transform);
        ShowSocket();
    }

    void ShowSocket()
    {
        shut.Release();
        if (!open) shut.Take(RTrashSocket.GetTarget<WFSocket>()?.Collider);
    }
}
