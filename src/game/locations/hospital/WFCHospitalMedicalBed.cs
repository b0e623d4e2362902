namespace Wrenfold.Custom.Hospital;

/// <summary>
/// A bed whose head end rises and sinks, with whoever lies in it. A guest spreads its blanket, and folds it and lowers the bed
/// when leaving. While it is up, things can lie on the guest's lap.
/// </summary>
public sealed class WFCHospitalMedicalBed : WFBehaviour
{
    const float GuestTilt = -22, BlanketTilt = -15.5f;

    public WFSocket? bedSocket;

    /// <summary>Its first child is what tilts.</summary>
    public RObject blanket = new();
    public RObject blanket_folded = new();

    /// <summary>Carries the pictures from flat to raised, and below them the buttons up and down.</summary>
    public RObject bed = new();
    public SoundClip? sound;

    /// <summary>Holds the surfaces of the raised part.</summary>
    public Transform? colliders;

    /// <summary>The head lies to the right.</summary>
    public bool rotateRight;

    /// <summary>So far a raised guest moves up.</summary>
    public float raisedBy = -0.24f;

    readonly WorkLock moving;
    OwnedSound? motor;
    WFPlacementCollider[] col = [];
    WFEClickObjectAnimation? anim;

    public WFCHospitalMedicalBed() => moving = new(this);

    bool IsUsed => bedSocket.Live() is { Count: > 0 };

    protected override void Started()
    {
        motor = new(this, sound);
        col = [.. colliders.Live()?.Object.AllBelow<WFPlacementCollider>(inactiveToo: true) ?? []];
        ColliderEnable(false);
        RefWait.When(this, Join, bed, blanket, blanket_folded);
        Sockets.Hear(this, bedSocket, HandleAdd);
        Sockets.HearGone(this, bedSocket, HandleRemove);
    }

    void Join()
    {
        anim = bed.Target?.First<WFEClickObjectAnimation>();
        SetBlanket(IsUsed);
        if (anim.Live() is not { } head) return;
        FrameEnds.Hear(this, head, last: HandleEnd, first: HandleStart);
        if (head.isInOriginalState) RotateZero();
        else Rotate();
        var buttons = head.Object.AllBelow<WFClickableObject>(inactiveToo: true);
        if (buttons.Count > 0) Taps.Hear(this, buttons[0], HandleClickClosed);
        if (buttons.Count > 1) Taps.Hear(this, buttons[1], HandleClickOpen);
    }

    void SetBlanket(bool isSpread) => OneShown.Either(isSpread, blanket.Target, blanket_folded.Target);

    void ColliderEnable(bool on)
    {
        foreach (var surface in col)
            surface.Live()?.SetUsable(on);
    }

    void Rotate()
    {
        if (!IsUsed)
        {
            RotateZero();
            return;
        }
        ColliderEnable(true);
        Tilt(GuestTilt, BlanketTilt, raisedBy);
    }

    void RotateZero()
    {
        ColliderEnable(false);
        Tilt(0, 0, 0);
    }

    void Tilt(float guest, float cover, float height)
    {
        if (bedSocket.Live() is { } place)
        {
            (place.LocalRotation, place.LocalPositionY) = (guest, height);
            // Pets lie as they like, and who waits in the tray stands there.
            if (place.FirstPresent is { } lying && lying.Object.Has<WFECharacterController>()) lying.LocalRotation = rotateRight ? 270 : 90;
        }
        if (blanket.Target is { Transform.Children: [var part, ..] }) part.LocalAngles = part.LocalAngles with { Z = cover };
    }

    /// <summary>Nobody gets in or out while it moves.</summary>
    void Move()
    {
        if (anim.Live() is not { isPlaying: false } head) return;
        moving.Release();
        moving.Take(bedSocket.Live()?.Collider, bedSocket.Live()?.FirstChild);
        motor?.Play();
        head.PlayAnimation(true);
    }

    /// <summary>Raises whoever lies there.</summary>
    void HandleClickClosed()
    {
        if (IsUsed && anim.Live() is { isInOriginalState: true }) Move();
    }

    /// <summary>Lowers; an empty bed shows what it can do.</summary>
    void HandleClickOpen()
    {
        if (IsUsed && anim.Live() is { isInOriginalState: true }) return;
        ColliderEnable(false);
        Tilt(0, 0, 0);
        Move();
    }

    void HandleEnd(object sender)
    {
        moving.Release();
        Rotate();
    }

    void HandleStart(object sender)
    {
        moving.Release();
        RotateZero();
    }

    void HandleAdd(object sender, WFDraggableObject guest)
    {
        SetBlanket(true);
        if (anim.Live() is { isInOriginalState: false, isPlaying: false }) Rotate();
    }

    void HandleRemove(WFDraggableObject guest)
    {
        SetBlanket(IsUsed);
        RotateZero();
        if (anim.Live() is { isInOriginalState: false }) Move();
    }
}
