namespace Wrenfold.Custom;

/// <summary>
/// The claw of the crane. It goes down until it feels something, closes its hooks around it and rises; what it holds then it
/// carries to the chute.
/// </summary>
[Record]
public sealed class Claw
{
    const string Take = "take";
    const float Slack = 0.01f, SoundAfterPull = 0.2f;

    /// <summary>The carriage on the rail. All the rest hangs on it.</summary>
    public Transform? claw;

    /// <summary>The ends of the rail.</summary>
    public Transform? leftLimit, rightLimit;

    /// <summary>Those of the hooks. They reach around one toy, past its neighbours and through the floor.</summary>
    public Collider[] colliders = [];
    public float sensitivity = 0.5f;

    /// <summary>The longest step.</summary>
    public float speedLimit = 0.05f;
    [Unsaved] public float leftLimitX, rightLimitX;
    public WFCFrimble1Detector[] takeDetectors = [];

    /// <summary>The cable: the longer, the lower hangs the claw.</summary>
    public Transform? scaleTarget;
    public Vector3 scaleFrom = Vector3.One, scaleTo = Vector3.One;
    public Ease pushPullEaseType;
    public float speed = 1.5f;

    /// <summary>Seconds that the hooks have to close.</summary>
    public float pullDelay = 1;

    /// <summary>Kept for saves.</summary>
    public string tweenTakeName = "", tweenBiteName = "";
    public HingeJoint[] hooks = [];
    public float hooksMotorSpeed = 5, hooksMaxMotorForce = 5;

    /// <summary>From the press on the button until it lets go.</summary>
    [Unsaved] public bool isPushed;
    [Unsaved] public bool canBite = true;

    /// <summary>Closing, and nothing felt yet.</summary>
    [Unsaved] public bool bit;

    /// <summary>Above the chute.</summary>
    public Transform? prizeDropPosition;
    public Ease moveToDropEaseType;
    public float moveToPrizeDropPositionSpeed = 1.5f;

    /// <summary>On its way to the chute.</summary>
    [Unsaved] public bool hasPrize;
    [Unsaved] public WFCFrimble1ClawMachineItem? item;
    public Sounds sounds = new();

    public void Init()
    {
        if (leftLimit.Live() is not { } left || rightLimit.Live() is not { } right) return;
        if (left.Position.X > right.Position.X) (leftLimit, rightLimit) = (left, right) = (right, left);
        (leftLimitX, rightLimitX) = (left.Position.X, right.Position.X);
        sounds.place = claw;
        StartMotors();
        foreach (var detector in takeDetectors)
        {
            if (detector.Live() is not { } probe) continue;
            probe.onCollisionEnter2D -= TakeDetector_OnCollisionEnter;
            probe.onCollisionEnter2D += TakeDetector_OnCollisionEnter;
        }
    }

    public void Destroy()
    {
        foreach (var detector in takeDetectors)
            if (detector.Live() is { } probe) probe.onCollisionEnter2D -= TakeDetector_OnCollisionEnter;
    }

    /// <summary>They always push inwards; only their limits keep the hooks open.</summary>
    void StartMotors()
    {
        if (hooks.Length == 0) return;
        var middle = hooks.Average(static hook => hook.Transform.Position.X);
        foreach (var hook in hooks)
        {
            hook.MotorSpeed = hook.Transform.Position.X < middle ? -hooksMotorSpeed : hooksMotorSpeed;
            hook.MaxMotorTorque = hooksMaxMotorForce;
            hook.UseMotor = true;
        }
    }

    public void PassThrough(Collider? other, bool pass = true)
    {
        if (other.Live() == null) return;
        foreach (var hook in colliders) hook.Live()?.Ignore(other!, pass);
    }

    void HoldOpen(bool on)
    {
        foreach (var hook in hooks)
            if (hook.Live() != null) hook.UseLimits = on;
    }

    /// <summary>Open and up at the end of the rail, whatever it was about to do.</summary>
    public void Rest()
    {
        if (claw.Live() is { } carriage) Tweens.Stop(carriage.Object);
        if (scaleTarget.Live() is { } cable)
        {
            Tweens.Stop(cable.Object, Take);
            cable.LocalScale = scaleFrom;
        }
        HoldOpen(true);
        isPushed = bit = hasPrize = false;
        canBite = true;
        LetGo();
        ResetPosition();
    }

    public void ResetPosition()
    {
        if (claw.Live() is { } carriage && leftLimit.Live() is { } left) carriage.Position = left.Position;
    }

    public void MoveBy(float value)
    {
        if (value < 0) MoveLeftBy(value);
        else if (value > 0) MoveRightBy(value);
    }

    public void MoveLeftBy(float value)
    {
        if (claw.Live() is { } carriage && carriage.Position.X > leftLimitX) Step(carriage, value);
    }

    public void MoveRightBy(float value)
    {
        if (claw.Live() is { } carriage && carriage.Position.X < rightLimitX) Step(carriage, value);
    }

    void Step(Transform carriage, float value)
    {
        if (hasPrize) return;
        var step = Math.Clamp(sensitivity * value, -speedLimit, speedLimit);
        // Beyond the end of the rail it would count as on its way back from the chute, and never go down again.
        carriage.MoveAlong(new(Math.Clamp(step, MathF.Min(0, leftLimitX - carriage.Position.X), MathF.Max(0, rightLimitX - carriage.Position.X)), 0, 0));
        sounds.PlayClawInMotion();
    }

    /// <summary>Unless it is still at work, or on its way back from the chute.</summary>
    public void StartPush()
    {
        if (isPushed || claw.Live() is not { } carriage || carriage.Position.X < leftLimitX - Slack) return;
        isPushed = true;
        // Where the last toy was won it feels nothing, and has to come up again all the same.
        Stretch(scaleTo, 0, () => Grasp(null));
    }

    void Stretch(Vector3 to, float delay, Action? then = null)
    {
        if (scaleTarget.Live() is { } cable) Tweens.ScaleTo(cable.Object, new() { Name = Take, To = to, Speed = speed, Delay = delay, Ease = pushPullEaseType, Then = then });
    }

    void TakeDetector_OnCollisionEnter(object sender, Contact collision) => Grasp(collision.Object.First<WFCFrimble1ClawMachineItem>());

    void Grasp(WFCFrimble1ClawMachineItem? felt)
    {
        if (!canBite || !isPushed) return;
        item = felt;
        PassThrough(item.Live()?.GetCollider2D, false);
        canBite = false;
        if (scaleTarget.Live() is { } cable) Tweens.Stop(cable.Object, Take);
        Bite();
    }

    void Bite()
    {
        bit = true;
        HoldOpen(false);
        StartPull();
        sounds.PlayClawOpenClose(pullDelay + SoundAfterPull);
    }

    void StartPull() => Stretch(scaleFrom, pullDelay);

    void LetOff()
    {
        bit = isPushed = false;
        canBite = true;
        HoldOpen(true);
        LetGo();
        sounds.PlayClawOpenClose();
    }

    void LetGo()
    {
        PassThrough(item.Live()?.GetCollider2D);
        item = null;
    }

    void MoveToPrizeDropPosition()
    {
        hasPrize = true;
        if (prizeDropPosition.Live() is { } drop) MoveTo(drop.Position);
    }

    void MoveToLeftLimit() => MoveTo(claw!.Position with { X = leftLimitX });

    void MoveTo(Vector3 place) => Tweens.MoveTo(claw!.Object, new() { To = place, Speed = moveToPrizeDropPositionSpeed, Ease = moveToDropEaseType });

    bool FeelsToy()
    {
        foreach (var detector in takeDetectors)
            if (detector.Live()?.IsTouching() == true) return true;
        return false;
    }

    public void Update()
    {
        if (claw.Live() is not { } carriage || !isPushed) return;
        if (bit && FeelsToy())
        {
            bit = false;
            sounds.PlayGrabToy();
        }
        if (hasPrize)
        {
            if (prizeDropPosition.Live() is { } drop && MathF.Abs(carriage.Position.X - drop.Position.X) > 1e-4f) return;
            item.Live()?.DisableColliderTemporaly();
            LetOff();
            MoveToLeftLimit();
            hasPrize = false;
        }
        else if (!canBite && scaleTarget.Live()?.LocalScale == scaleFrom)
        {
            if (FeelsToy()) MoveToPrizeDropPosition();
            else LetOff();
        }
    }
}
