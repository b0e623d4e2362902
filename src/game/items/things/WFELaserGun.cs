namespace Wrenfold.Extensions;

/// <summary>Held for a while it shoots a short beam of light, again and again until it is let go.</summary>
public sealed class WFELaserGun : WFDraggableObject
{
    static readonly Vector3 toTheRight = new(-1, 1, 0), toTheLeft = Vector3.One;

    public float visibleDuration = 0.1f, startShootingAfter = 2, fireInterval = 2;
    public SoundClip? shootSound;
    [Unsaved] bool isShowingLaser;

    /// <summary>The way of the hand that held it last, which a finger keeps.</summary>
    [Stored] Vector3 facing = toTheLeft;

    LineDisplay? lineRenderer;
    OwnedSound? _audio;

    protected override void Created()
    {
        base.Created();
        // The hand that held it overnight takes it in before it starts.
        OnOverSocketRecieve += onOverSocketRecieve;
    }

    protected override void Started()
    {
        base.Started();
        _audio = new(this, shootSound);
        if (!Fill(out lineRenderer))
        {
            Log.Warning("[WFELaserGun] Requires line renderer component to work.", this);
            return;
        }
        resetLaser();
        OnPointerDown += onPointerDown;
        OnPointerUp += onPointerUp;
        SaveCare.Of(this).Settle(resetLaser);
    }

    protected override void Removed()
    {
        OnPointerDown -= onPointerDown;
        OnPointerUp -= onPointerUp;
        OnOverSocketRecieve -= onOverSocketRecieve;
        base.Removed();
    }

    void onPointerDown(object sender, Vector2 position)
    {
        Transform.LocalScale = facing;
        CallEvery(nameof(showLaser), startShootingAfter, fireInterval);
    }

    void onPointerUp(object sender, Vector2 position)
    {
        resetLaser();
        CancelCalls();
    }

    /// <summary>It points where the hand does.</summary>
    void onOverSocketRecieve(object sender, WFSocket socket)
    {
        if (socket.socketTag.name == "Default\\CharRightHand") facing = toTheRight;
        else if (socket.socketTag.name == "Default\\CharLeftHand") facing = toTheLeft;
        else return;
        Transform.LocalScale = facing;
    }

    void showLaser()
    {
        if (isShowingLaser) return;
        _audio!.Play();
        Show(true);
        CallLater(nameof(resetLaser), visibleDuration);
    }

    void resetLaser() => Show(false);

    void Show(bool beam)
    {
        isShowingLaser = beam;
        if (lineRenderer.Live() is { } line) line.Enabled = beam;
    }
}
