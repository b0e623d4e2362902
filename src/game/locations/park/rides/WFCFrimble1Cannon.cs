namespace Wrenfold.Custom;

/// <summary>Shoots one ball each time it is switched on, and switches itself off again.</summary>
public sealed class WFCFrimble1Cannon : WFBehaviour
{
    public Vector2 force;
    public ForceMode mode;
    public PhysicsBody? template;

    /// <summary>Balls are made below it, and begin at a place of it.</summary>
    public Transform? parent;
    public Vector2 position;

    /// <summary>How far place and force of a ball may lie from the usual ones.</summary>
    public Vector2 randomPositionRange, randomForceRange;

    /// <summary>Seconds between two shots.</summary>
    public float cooldown;
    [Unsaved] public bool canFire = true;

    protected override void SwitchedOn() => Fire();

    public void Fire()
    {
        if (canFire && template.Live() is { } ball)
        {
            PutOnCooldown();
            var copy = ball.Object.Copy(parent.Live()?.Object);
            copy.Active = true;
            copy.Transform.LocalPosition = (position + AnyWithin(randomPositionRange)).At(0);
            // One that can be picked up flies as if a finger had let go of it.
            if (copy.First<WFDraggableObject>() is { } thing)
            {
                (thing.startXPos, thing.startYPos) = (thing.WorldPositionX, thing.WorldPositionY);
                thing.BeginDrop();
            }
            AddForce(copy.First<PhysicsBody>(), force + AnyWithin(randomForceRange), mode);
        }
        Object.Active = false;
    }

    static Vector2 AnyWithin(Vector2 range) => new(Chance.Float(-range.X, range.X), Chance.Float(-range.Y, range.Y));

    public void PutOnCooldown()
    {
        canFire = false;
        CallLater(nameof(ResetCooldown), cooldown);
    }

    public void ResetCooldown() => canFire = true;

    public void AddForce(PhysicsBody? body, Vector2 force, ForceMode mode)
    {
        if (body.Live() is not { } thrown) return;
        if (mode == ForceMode.Kick) thrown.Kick(force);
        else thrown.Push(force);
    }
}
