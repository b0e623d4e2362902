namespace Wrenfold.Custom.Hospital;

/// <summary>
/// A mask on a hose, beside a bed or seat. Let go at the face of whoever is there it is put on, and anywhere else it glides
/// back. It stays with its hose all the time, so nobody takes it along.
/// </summary>
public abstract class OxygenHose : WFBehaviour
{
    const float Near = 0.5f, FlightTime = 0.5f, BreathDelay = 0.6f;
    const int InFront = 200;

    public RComponent draggable = new(), animator = new(), bed = new(), Masksocket = new();

    /// <summary>Where the face of a patient is expected.</summary>
    public RObject bedPos = new();

    /// <summary>Where the mask rests; without one, here.</summary>
    public RObject startPos = new();

    /// <summary>The angle of a worn mask.</summary>
    public float maskRotate;
    public Material? mat;
    public float width = 0.08f;

    /// <summary>The box that the mask reaches, around its rest.</summary>
    public float lengthX = 3, lengthY = 3, offsetX, offsetY;
    public SoundClip? putSound, breathSound;
    public bool isEquiped, mute;

    readonly OneRun breathing;
    OwnedSound? putting, breath;
    SaggingLine? hose;
    bool isFlying;

    protected OxygenHose() => breathing = new(this);

    /// <summary>Whether the tank gives air; one that has no picture of its own always does.</summary>
    public bool hasAir { get; private set; }

    public Vector2 StartPos => startPos.Target?.Transform.Position.Flat() ?? WorldPosition;

    protected LineDisplay? Line { get; private set; }
    protected InRoom? Room { get; private set; }
    protected virtual bool DrawsUnseen => false;

    WFDraggableObject? Mask => draggable.GetTarget<WFDraggableObject>();
    WFSocket? Bed => bed.GetTarget<WFSocket>();
    AnimatorComponent? Tank => animator.GetTarget<AnimatorComponent>();

    /// <summary>Whoever is there and not in the tray for now.</summary>
    WFECharacterController? Patient => Bed?.FirstChild.Live()?.Object.First<WFECharacterController>() is { } person && !person.IsInMenu() ? person : null;

    protected override void Started()
    {
        (putting, breath) = (new(this, putSound), new(this, breathSound, loop: true));
        RefWait.When(this, Join, draggable, bed, Masksocket);
    }

    void Join()
    {
        if (Mask is not { } mask || Bed is not { } place) return;
        hasAir |= Tank == null;
        if (mask.Sprites is { } look && Object.FirstBelow<LineDisplay>(inactiveToo: true) is { } line)
        {
            Line = line;
            Dress(line);
            hose = new(line, Transform, EndOf(look))
            {
                Least = 0.3f, Most = 1.2f, Sag = 0.4f, Lowest = StartPos.Y + offsetY - lengthY / 2 - WorldPositionY,
            };
        }
        Room ??= new InRoom(this, ShowRoom);
        DragLimits.On(this, mask, Inside);
        Touches.Hear(this, mask, down: HandleDown, up: HandleUp);
        Sockets.Hear(this, place, HandleRecieve);
        Sockets.HearGone(this, place, HandleRemove);
        SaveCare.Of(this).Settle(Land);
        Rest(mask);
        Mute(mute);
        isEquiped &= place.Count > 0;
        Tank?.Set("move2", isEquiped);
        if (isEquiped && hasAir) Breathe(0);
        mask.LocalRotation = isEquiped ? maskRotate : 0;
    }

    /// <summary>Where the hose meets the mask.</summary>
    static Transform EndOf(WFSprites look)
    {
        foreach (var part in look.Transform.Children)
            if (part.Object.Name.Contains("end")) return part;
        return look.Transform;
    }

    protected virtual void Dress(LineDisplay line)
    {
        if (mat.Live() != null) line.SharedMaterial = mat;
        line.Width = width;
    }

    protected virtual void ShowRoom(bool shows) { }

    Vector2 Inside(Vector2 place)
    {
        var (middle, half) = (StartPos + new Vector2(offsetX, offsetY), new Vector2(lengthX, lengthY) / 2);
        return Vector2.Clamp(place, middle - half, middle + half);
    }

    /// <summary>It follows the face, which rises with the bed, and waits at its rest while nobody is to be seen.</summary>
    protected override void LateFrame()
    {
        if (!DrawsUnseen && Room is not { Shows: true }) return;
        // A tap lifts the patient out of bed for a moment.
        if (Mask is { IsMoving: false } mask && !isFlying && !(isEquiped && Bed is { Count: 0 })) mask.WorldPosition = isEquiped && FaceOf(Patient) is { } face ? face : StartPos;
        hose?.Follow();
    }

    static Vector2? FaceOf(WFECharacterController? person) => person?.socketData.mouth.Live()?.WorldPosition;

    void HandleDown(object sender, Vector2 position)
    {
        isEquiped = false;
        BreakAnim();
    }

    void HandleUp(object sender, Vector2 position)
    {
        if (Mask is not { } mask) return;
        var released = mask.WorldPosition;
        Rest(mask);
        mask.WorldPosition = released;
        if (FaceOf(Patient) is not { } face || !IsNear(released, face))
        {
            Tank?.Set("move2", false);
            StopSound();
            GoBack();
            return;
        }
        isEquiped = true;
        Tank?.Set("move2", true);
        Fly(mask, face, maskRotate);
        // It clicks when it is there.
        putting?.Controller?.Play(FlightTime);
        if (hasAir) Breathe(BreathDelay);
    }

    bool IsNear(Vector2 place, Vector2 face) =>
        Vector2.Distance(place, face) < Near || bedPos.Target is { } point && Vector2.Distance(place, point.Transform.Position.Flat()) < Near;

    /// <summary>Takes it off and sends it to its rest.</summary>
    public void GoBack()
    {
        isEquiped = false;
        if (Mask is not { } mask) return;
        BreakAnim();
        Fly(mask, StartPos, 0);
    }

    void Fly(WFDraggableObject mask, Vector2 to, float angle)
    {
        isFlying = true;
        mask.Physics.Kinematic = true;
        Glide.Angle(this, mask.Object, angle, FlightTime);
        Glide.Place(this, mask.Object, to, FlightTime, then: () => isFlying = false);
    }

    /// <summary>Where it was flying to, at once.</summary>
    void Land()
    {
        Glide.Finish(this);
        isFlying = false;
    }

    public void BreakAnim()
    {
        Glide.Stop(this);
        putting?.Stop();
        isFlying = false;
    }

    /// <summary>Into the hand of its own socket, which holds it wherever it is.</summary>
    void Rest(WFDraggableObject mask)
    {
        if (Masksocket.GetTarget<WFSocket>() is { } home && !home.DraggablesList.Contains(mask)) home.Receive(mask, new(home.socketTag, Vector2.Zero, 0, false), false, null, true);
        mask.UpdateSorting(InFront, SpriteLayer.S_INTERACTIVE);
    }

    void HandleRecieve(object sender, WFDraggableObject patient) => Patient?.SleepAudioController?.Stop();

    void HandleRemove(WFDraggableObject patient)
    {
        Tank?.Set("move2", false);
        if (!isEquiped) return;
        GoBack();
        StopSound();
    }

    /// <summary>Opens or closes a tank that has a picture of its own.</summary>
    public void SetTank(bool en)
    {
        if (Tank == null) return;
        hasAir = en;
        if (!en) StopSound();
        else if (isEquiped) Breathe(0);
    }

    public void Mute() => Mute(true);

    public void Unmute() => Mute(false);

    void Mute(bool on)
    {
        mute = on;
        if (breath?.Controller?.Source is { } source) source.IsMuted = on;
    }

    public void PlaySound(float delay) => Breathe(delay);

    public void StopSound()
    {
        breathing.Stop();
        breath?.Stop();
    }

    void Breathe(float delay) => breathing.Start(YBreathe(delay));

    Steps YBreathe(float delay)
    {
        if (delay > 0) yield return delay;
        breath?.Set(true);
    }
}
