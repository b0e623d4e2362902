/*
 * Lets a thing dragged near a hand set off a wave of that arm. The socket handlers record the
 * arm's joints and limits in left or right, stop the animator and start Play, which raises the arm
 * by shifting hinge limits, swings forearm and hand, lowers the arm and restores the limits. Each
 * move keeps its key in running while it lasts, and Play waits on those keys between stages. Both
 * arms may wave at once, as their moves run beside one another in moves. The idle animation
 * returns when neither arm waves.
 */
namespace Wrenfold.Custom;

/// <summary>
/// Somebody in a costume whose arms and legs hang from hinges. An arm waves to whatever comes near its hand: the limits of its
/// joints raise it, and then it swings for a while.
/// </summary>
public sealed class WFCFrimble1Mascot : WFInteractive
{
    [Record]
    public struct Components
    {
        public Arm arm_left, arm_right;
        public Leg leg_left, leg_right;
    }

    [Record]
    public struct Arm
    {
        public HingeJoint? upper, lower, glove;
    }

    [Record]
    public struct Leg
    {
        public HingeJoint? upper, lower, shoes;
    }

    [Record]
    public struct Interactions
    {
        public Wave wave_left, wave_right;
    }

    /// <summary>How an arm waves.</summary>
    [Record]
    public struct Wave
    {
        /// <summary>Around the hand.</summary>
        public WFSocket? socket;

        /// <summary>Degrees a frame.</summary>
        public float armUpSpeed;

        /// <summary>Seconds in all, and those of a swing to one side.</summary>
        public float waveDuration, handRotateDuration;

        /// <summary>How far the hand turns to both sides.</summary>
        public Vector2 gloveLimits;

        /// <summary>Between which the forearm swings, counted from where it was raised to.</summary>
        public Vector2 lowerArmRotations;
    }

    /// <summary>
    /// Shape shared by the four LimitJoint methods, so that Play can raise and lower either arm
    /// with the moves it is given.
    /// </summary>
    delegate Steps MoveLimit(HingeJoint joint, float limit, float speed, int key);

    /// <summary>The joints of an arm while it waves, and the limits that they had before.</summary>
    sealed class WavingArm(HingeJoint upper, HingeJoint lower, HingeJoint glove)
    {
        public HingeJoint Upper => upper;
        public HingeJoint Lower => lower;
        public HingeJoint Glove => glove;

        /// <summary>
        /// Read when the arm is taken, before anything shifts them, since Rest and the lowering
        /// moves return to these values.
        /// </summary>
        public readonly Vector2 UpperLimits = LimitsOf(upper), LowerLimits = LimitsOf(lower), GloveLimits = LimitsOf(glove);

        public void Rest()
        {
            SetLimits(upper, UpperLimits);
            SetLimits(lower, LowerLimits);
            SetLimits(glove, GloveLimits);
            glove.UseMotor = true;
        }
    }

    /// <summary>
    /// Each arm's keys run upper, lower, glove without a gap, because Play counts key + 1 and key +
    /// 2 from the first.
    /// </summary>
    const int wave_left_upper_key = 0, wave_left_lower_key = 1, wave_left_glove_key = 2;
    const int wave_right_upper_key = 3, wave_right_lower_key = 4, wave_right_glove_key = 5;

    /// <summary>How far the forearm of a raised arm is bent.</summary>
    const float Bend = 50;

    public Components components;
    public Interactions interactions;
    public Animations animations = new();

    /// <summary>The joints that move.</summary>
    readonly HashSet<int> running = [];
    readonly OneRun moves;
    /// <summary>
    /// Null while that arm is at rest; otherwise it bars a second wave of it and the idle
    /// animation.
    /// </summary>
    WavingArm? left, right;

    /// <summary>All that physics moves, and where that hangs from.</summary>
    readonly List<(PhysicsBody Limb, Vector3 Place)> limbs = [];

    public WFCFrimble1Mascot() => moves = new(this);

    protected override void Started()
    {
        Sockets.HearOver(this, interactions.wave_left.socket, enter: Wave_Left_Socket_OnDraggableEnterOverMe);
        Sockets.HearOver(this, interactions.wave_right.socket, enter: Wave_Right_Socket_OnDraggableEnterOverMe);
        // The figure itself is left out, so HangStill does not move it back to where it started.
        foreach (var limb in Object.AllBelow<PhysicsBody>())
            if (limb.Object != Object) limbs.Add((limb, limb.Transform.LocalPosition));
        // Joints are saved with their limits: an arm that is raised in the evening would stay so.
        SaveCare.Of(this).Settle(LowerArms).Settle(HangStill);
    }

    /// <summary>Limbs swing a little all the time, and every save would find them elsewhere.</summary>
    void HangStill()
    {
        foreach (var (limb, place) in limbs)
            if (limb.Live() != null) (limb.Transform.LocalPosition, limb.Transform.LocalAngles) = (place, Vector3.Zero);
    }

    protected override void SwitchedOff() => LowerArms();

    void LowerArms()
    {
        if (left == null && right == null) return;
        moves.Stop();
        // Stopped moves do not reach their own running.Remove.
        running.Clear();
        left?.Rest();
        right?.Rest();
        (left, right) = (null, null);
        // Comes after both fields are null, or SetIdle would do nothing.
        SetIdle();
    }

    void Wave_Left_Socket_OnDraggableEnterOverMe(object sender, WFDraggableObject draggable, Vector2 position)
    {
        // The field is checked first: taking an arm in mid-wave would record its raised limits as
        // those to go back to.
        if (left != null || Take(components.arm_left) is not { } arm) return;
        left = arm;
        animations.StopAnimator();
        moves.Start(Play_Wave_Left(arm), WhileRunning.Beside);
    }

    void Wave_Right_Socket_OnDraggableEnterOverMe(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (right != null || Take(components.arm_right) is not { } arm) return;
        right = arm;
        animations.StopAnimator();
        moves.Start(Play_Wave_Right(arm), WhileRunning.Beside);
    }

    /// <summary>
    /// One missing joint is enough for no wave at all.
    /// </summary>
    static WavingArm? Take(Arm arm) =>
        arm.upper.Live() is { } upper && arm.lower.Live() is { } lower && arm.glove.Live() is { } glove ? new(upper, lower, glove) : null;

    protected override void OnPointerDown(object sender, Vector2 position) => animations.StopAnimator();

    protected override void OnGroundDroped(object sender, Contact collision) => SetIdle();

    protected override void OnGroundPlaced(object sender, Collider collider) => SetIdle();

    void SetIdle()
    {
        // The arm that finishes first leaves the animator stopped for the other.
        if (left == null && right == null) animations.PlayAnimation_Idle();
    }

    Steps Play_Wave_Left(WavingArm arm)
    {
        // The rising lower limit pushes each joint along, the upper one to 0 degrees and the
        // forearm to 50. Lowering goes back to the X of their old limits.
        yield return Wait.Inner(Play(arm, interactions.wave_left, wave_left_upper_key, LimitJointMinUpTo, Bend, LimitJointMinDownTo, arm.UpperLimits.X, arm.LowerLimits.X));
        left = null;
        SetIdle();
    }

    Steps Play_Wave_Right(WavingArm arm)
    {
        // Mirror image of the left arm: the upper limits come down to 0 and -50, and go back to
        // the Y of the old ones.
        yield return Wait.Inner(Play(arm, interactions.wave_right, wave_right_upper_key, LimitJointMaxDownTo, -Bend, LimitJointMaxUpTo, arm.UpperLimits.Y, arm.LowerLimits.Y));
        right = null;
        SetIdle();
    }

    /// <param name="key">That of its upper joint; those of the other two follow.</param>
    Steps Play(WavingArm arm, Wave wave, int key, MoveLimit raise, float bend, MoveLimit lower, float upperRest, float lowerRest)
    {
        arm.Glove.UseMotor = false;
        // The loop below waits properly only if Start has already run the move as far as its
        // running.Add.
        moves.Start(raise(arm.Upper, 0, wave.armUpSpeed, key), WhileRunning.Beside);
        moves.Start(raise(arm.Lower, bend, wave.armUpSpeed, key + 1), WhileRunning.Beside);
        while (running.Contains(key) || running.Contains(key + 1)) yield return Wait.Frame;
        yield return Wait.Inner(Swing(arm, wave, key + 1, key + 2));
        moves.Start(lower(arm.Upper, upperRest, wave.armUpSpeed, key), WhileRunning.Beside);
        moves.Start(lower(arm.Lower, lowerRest, wave.armUpSpeed, key + 1), WhileRunning.Beside);
        while (running.Contains(key) || running.Contains(key + 1)) yield return Wait.Frame;
        // The moves can overshoot by a part of a step, so the exact limits are written back.
        arm.Rest();
    }

    Steps Swing(WavingArm arm, Wave wave, int lowerKey, int gloveKey)
    {
        var end = Clock.Now + wave.waveDuration;
        SetLimits(arm.Glove, wave.gloveLimits);
        var (forearm, hand) = (arm.Lower.Transform, arm.Glove.Transform);
        // Taken after the raise: at 50 degrees, lowerArmRotations of -20 and 20 swing the forearm
        // between 30 and 70.
        var raised = forearm.LocalAngles.Z;
        moves.Start(WaveComponent(forearm, raised + wave.lowerArmRotations.X, raised + wave.lowerArmRotations.Y, wave.handRotateDuration, end, lowerKey), WhileRunning.Beside);
        moves.Start(WaveComponent(hand, wave.gloveLimits.X, wave.gloveLimits.Y, wave.handRotateDuration, end, gloveKey), WhileRunning.Beside);
        while (running.Contains(lowerKey) || running.Contains(gloveKey)) yield return Wait.Frame;
        SetLimits(arm.Glove, arm.GloveLimits);
    }

    /// <summary>To and fro. A pair that has begun is finished.</summary>
    Steps WaveComponent(Transform target, float min, float max, float speed, float endTime, int key)
    {
        running.Add(key);
        // The time is checked only between pairs: with swings of 0.4 s and an end after 1 s, pairs
        // begin at about 0 and 0.8, and the last ends near 1.6.
        while (Clock.Now < endTime)
        {
            yield return Wait.Inner(RotateTo(target, max, speed));
            yield return Wait.Inner(RotateTo(target, min, speed));
        }
        running.Remove(key);
    }

    static Steps RotateTo(Transform target, float angle, float duration)
    {
        var (from, end) = (target.LocalAngles.Z, Clock.Now + duration);
        while (Clock.Now < end)
        {
            // With 0.1 of 0.5 seconds left, the share is 0.8. It stays below 1, as the loop stops
            // at the end time.
            target.LocalAngles = target.LocalAngles with { Z = Maths.BlendAngle(from, angle, 1 - (end - Clock.Now) / duration) };
            yield return Wait.Frame;
        }
    }

    Steps LimitJointMinUpTo(HingeJoint joint, float limit, float speed, int key) => Shift(joint, key, new(speed, 0), () => limit > joint.LowerAngle);

    Steps LimitJointMinDownTo(HingeJoint joint, float limit, float speed, int key) => Shift(joint, key, new(-speed, 0), () => limit < joint.LowerAngle);

    Steps LimitJointMaxUpTo(HingeJoint joint, float limit, float speed, int key) => Shift(joint, key, new(0, speed), () => limit > joint.UpperAngle);

    Steps LimitJointMaxDownTo(HingeJoint joint, float limit, float speed, int key) => Shift(joint, key, new(0, -speed), () => limit < joint.UpperAngle);

    /// <summary>
    /// Shifts one limit by step each frame until isShort says no. From -80 to 0 at a speed of 3
    /// takes 27 shifts and ends at 1.
    /// </summary>
    Steps Shift(HingeJoint joint, int key, Vector2 step, Func<bool> isShort)
    {
        running.Add(key);
        while (isShort())
        {
            SetLimits(joint, LimitsOf(joint) + step);
            yield return Wait.Frame;
        }
        running.Remove(key);
    }

    static Vector2 LimitsOf(HingeJoint joint) => new(joint.LowerAngle, joint.UpperAngle);

    static void SetLimits(HingeJoint joint, Vector2 limits) => (joint.LowerAngle, joint.UpperAngle) = (limits.X, limits.Y);
}
