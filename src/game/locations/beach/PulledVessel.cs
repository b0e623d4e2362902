namespace Wrenfold.Custom.Beach;

/// <summary>
/// Afloat, and pulled by a finger as if on a spring. It looks the way it moves. At the ends of its water it slips out of the
/// finger and comes back a little.
/// </summary>
public abstract class PulledVessel : WFBehaviour
{
    const float Moves = 0.5f, Damping = 2, Frequency = 5, Back = 0.1f, Push = 5;

    public RComponent rRightLimit = new(), rLeftLimit = new();

    /// <summary>Shown while it rests, and while it moves.</summary>
    public SceneObject? staticAnimation, dynamicAnimation;

    public SoundClip? movingSound;

    OwnedSound? ac;
    bool isFadingOut;
    Transform? rightLimit, leftLimit;
    PhysicsBody? thisRigidBody;
    TargetJoint? targetJoint;
    Vector2 pressedAt;

    /// <summary>What has to be there before it can be pulled.</summary>
    protected virtual IReference[] Needs => [rRightLimit, rLeftLimit];

    protected PhysicsBody? Body => thisRigidBody.Live();

    protected override void Started()
    {
        ac = new(this, movingSound, loop: true);
        RefWait.When(this, Launch, Needs);
        SaveCare.Of(this).Settle(Arrive);
    }

    protected virtual void Launch()
    {
        (rightLimit, leftLimit) = (rRightLimit.GetTarget<Transform>(), rLeftLimit.GetTarget<Transform>());
        if (!Fill(out thisRigidBody) || !Fill<WFClickableObject>(out var clickable)) return;
        Touches.Hear(this, clickable, down: PointerDown, hold: ShowMore, up: PointerUp, drag: HandleDrag);
    }

    /// <summary>A tap gives it a push the way it looks.</summary>
    protected virtual void PointerUp(object sender, Vector2 position)
    {
        DestroyTargetJoint();
        if (Vector2.Distance(position, pressedAt) > WFClickableObject.Roll) return;
        Hush();
        Body?.Kick(new(staticAnimation.Live() is { Transform.LocalScale.X: < 0 } ? -Push : Push, 0));
    }

    void PointerDown(object sender, Vector2 position)
    {
        pressedAt = position;
        CreateTargetJoint(position);
    }

    void HandleDrag(object sender, Vector2 position)
    {
        if (targetJoint.Live() is { } spring) spring.Target = position;
    }

    /// <summary>A finger at the edge of the view sails on.</summary>
    void ShowMore(object sender, Vector2 position)
    {
        if (targetJoint.Live() is not { } spring) return;
        WFCameraManager.Instance?.ScrollWith(position);
        spring.Target = position;
    }

    public void CreateTargetJoint(Vector2 position)
    {
        DestroyTargetJoint();
        Hush();
        targetJoint = Object.Add<TargetJoint>();
        (targetJoint.DampingRatio, targetJoint.Frequency) = (Damping, Frequency);
        (targetJoint.Anchor, targetJoint.Target) = (WorldToLocal(position), position);
    }

    public void DestroyTargetJoint()
    {
        if (targetJoint.Live() is not { } spring) return;
        targetJoint = null;
        spring.RemoveNow();
        if (ac is { Playing: true }) ac.FadeTo(false);
    }

    /// <summary>Where it would have glided to.</summary>
    void Arrive()
    {
        DestroyTargetJoint();
        if (Body is not { Drag: > 0 } hull) return;
        var x = WorldPositionX + hull.Velocity.X / hull.Drag;
        if (leftLimit.Live() is { } left && rightLimit.Live() is { } right) x = Math.Clamp(x, left.Position.X, right.Position.X);
        WorldPositionX = x;
        hull.Velocity = Vector2.Zero;
        Rest();
    }

    protected override void Frame()
    {
        if (Body is not { } hull) return;
        var speed = hull.Velocity.X;
        if (MathF.Abs(speed) > Moves) Sail(speed > 0);
        else if (MathF.Abs(speed) < Moves) Rest();
        if (rightLimit.Live() is { } right && WorldPositionX > right.Position.X) TurnBack(hull, right.Position.X, -1);
        else if (leftLimit.Live() is { } left && WorldPositionX < left.Position.X) TurnBack(hull, left.Position.X, 1);
    }

    void Sail(bool toTheRight)
    {
        if (isFadingOut)
        {
            ac?.FadeTo(true, 0.5f);
            isFadingOut = false;
        }
        ChangeAnimation(dynamicAnimation);
        // At rest it still looks where it went.
        Look(dynamicAnimation, toTheRight);
        Look(staticAnimation, toTheRight);
    }

    void Rest()
    {
        Hush();
        ChangeAnimation(staticAnimation);
    }

    /// <summary>Until it sails. What pulls or pushes it while it still glides is heard like the first time.</summary>
    void Hush()
    {
        if (isFadingOut) return;
        isFadingOut = true;
        if (ac is { Playing: true }) ac.FadeTo(false, 0.5f);
    }

    static void Look(SceneObject? picture, bool toTheRight)
    {
        if (picture.Live() is { } seen) seen.Transform.LocalScale = new(toTheRight ? 1 : -1, 1, 1);
    }

    public void ChangeAnimation(SceneObject? shown)
    {
        if (shown.Live() is not { Active: false }) return;
        if (staticAnimation.Live() is { } still) still.Active = still == shown;
        if (dynamicAnimation.Live() is { } moving) moving.Active = moving == shown;
    }

    void TurnBack(PhysicsBody hull, float limit, int way)
    {
        DestroyTargetJoint();
        hull.Velocity = Vector2.Zero;
        WorldPositionX = limit + way * Back;
        hull.Kick(new(way * Push, 0));
    }
}
