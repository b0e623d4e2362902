namespace Wrenfold.Custom;

/// <summary>The hammer of a strength tester. Let go over the place to hit it swings down; anywhere else it goes back to its rest.</summary>
public sealed class WFCFrimble1HammerGameHammer : WFInteractive
{
    public delegate void OnTakeHammerEvent();
    public delegate void OnResetHammerEvent();
    public delegate void OnHitHammerEvent();

    const string Swing = "hit";
    const float TimeToReturn = 0.1f;

    public event OnTakeHammerEvent? onTakeHammer;
    public event OnResetHammerEvent? onResetHammer;
    public event OnHitHammerEvent? onHitHammer;

    public RComponent defaultPlace = new();

    /// <summary>The lower left and the upper right corner of the box in which it moves.</summary>
    public RObject limit_left = new(), limit_right = new();

    /// <summary>How its picture is turned: carried about, and over a place that takes it.</summary>
    public float defaultRotation, overHitareaRotation = 45;
    public Vector3 hitRotateFrom, hitRotateTo;
    public float hitTime = 1;
    public Ease easetype = Ease.Linear;

    /// <summary>When it hits, as a share of the swing.</summary>
    public float hitTriggerDelay = 1;
    public SoundClip? prepareSound, hitSound;

    /// <summary>Kept for saves.</summary>
    public string tweenName_Hit = "";
    WFSocket? hitSocket;
    WFDraggableObject draggable = null!;

    public WFDraggableObject? Draggable => Object.First<WFDraggableObject>();
    public Vector2 limit_left_position => limit_left.Target?.Transform.Position.Flat() ?? default;
    public Vector2 limit_right_position => limit_right.Target?.Transform.Position.Flat() ?? default;

    /// <summary>Its rest takes it in before it starts.</summary>
    protected override void Created()
    {
        base.Created();
        draggable = Object.FirstBelow<WFDraggableObject>(inactiveToo: true)!;
    }

    protected override void Started()
    {
        SaveCare.Of(this).Settle(() =>
        {
            StopHitAnimation();
            Reset();
            // A save writes it where it is now.
            CancelCalls(nameof(AddToPlace));
            AddToPlace();
        });
    }

    protected override void Frame()
    {
        if (!IsOutOfLimits()) return;
        // The edge of its box keeps it from the ground, where it would turn back.
        if (!draggable.IsMoving && !draggable.HaveASocketParent()) AddToPlace();
        else WorldPosition = Vector2.Clamp(WorldPosition, limit_left_position, limit_right_position);
    }

    public bool IsOutOfLimits()
    {
        var place = WorldPosition;
        return place.X < limit_left_position.X || place.X > limit_right_position.X || place.Y < limit_left_position.Y || place.Y > limit_right_position.Y;
    }

    void Turn(float angle)
    {
        if (draggable.Sprites is { } pictures) pictures.WorldRotation = angle;
    }

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        hitSocket = socket;
        Turn(overHitareaRotation);
        WFSoundManager.Instance?.Play(prepareSound);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        hitSocket = null;
        Turn(defaultRotation);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        hitSocket = null;
        StopHitAnimation();
        // Its rest would take it out of the hand, and for its own ever after.
        CancelCalls(nameof(AddToPlace));
        LocalRotation = 0;
        onTakeHammer?.Invoke();
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (!Hit()) Reset();
        hitSocket = null;
    }

    public bool Hit()
    {
        // Most often it has gone into the socket by itself. Put back to its rest it hits nothing.
        if ((draggable.CurrentSocketParent.Live() ?? hitSocket.Live()) is not { } socket || socket == defaultPlace.GetTarget<WFSocket>()) return false;
        if (!socket.DraggablesList.Contains(draggable))
        {
            socket.DiscardAll();
            socket.Receive(draggable);
        }
        StartHitAnimation();
        return true;
    }

    void StartHitAnimation()
    {
        Transform.LocalAngles = hitRotateFrom;
        Tweens.RotateTo(Object, new() { Name = Swing, To = hitRotateTo, Local = true, Time = hitTime, Ease = easetype, Owner = this });
        CallLater(nameof(TriggerHitEvent), hitTime * hitTriggerDelay);
    }

    void StopHitAnimation()
    {
        Tweens.Stop(Object, Swing);
        CancelCalls(nameof(TriggerHitEvent));
    }

    void TriggerHitEvent()
    {
        WFSoundManager.Instance?.Play(hitSound);
        onHitHammer?.Invoke();
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket) => draggable.Physics.Simulated = true;

    /// <summary>Whoever made it fall, it does not stay on the ground.</summary>
    protected override void OnGroundDroped(object sender, Contact collision) => Return();

    protected override void OnGroundPlaced(object sender, Collider collider) => Return();

    void Return()
    {
        CancelCalls(nameof(AddToPlace));
        CallLater(nameof(AddToPlace), TimeToReturn);
    }

    public void Reset()
    {
        WFCameraManager.Instance?.DropDraggable(draggable);
        Return();
        onResetHammer?.Invoke();
    }

    void AddToPlace()
    {
        LocalRotation = 0;
        if (defaultPlace.GetTarget<WFSocket>() is { } rest && !rest.DraggablesList.Contains(draggable)) HandOver.Move(draggable, rest);
    }
}
