/*
 * Moves its object towards a target by a fixed distance each frame, then calls back and removes
 * itself. PositionAnimate starts a glide directly; otherwise Started begins one from the public
 * fields.
 */
namespace Wrenfold.Core;

/// <summary>Glides its object to a place, step by step, and then goes away itself.</summary>
public sealed class WFAnimate : WFBehaviour
{
    const float NearEnoughToStay = 0.15f, Arrived = 0.015f;

    public Vector2 targetPositon2D;

    /// <summary>World units a frame.</summary>
    public float positionMoveSpeed;
    Routine? positionAnimate;

    protected override void Started()
    {
        // A glide begun before this must go on, as a restart would lose its end callback.
        if (positionAnimate is { HasEnded: false }) return;
        var isFar = Vector2.Distance(WorldPosition, targetPositon2D) >= NearEnoughToStay;
        // A target at the origin counts as unset.
        if (targetPositon2D.LengthSquared() >= 1e-10f && positionMoveSpeed != 0 && isFar) PositionAnimate(targetPositon2D, positionMoveSpeed, null);
        else Remove();
    }

    public void PositionAnimate(Vector2 target, float speed, Action? end)
    {
        if (!Object.IsShown)
        {
            end?.Invoke();
            Remove();
            return;
        }
        positionAnimate?.Stop();
        (targetPositon2D, positionMoveSpeed) = (target, speed);
        positionAnimate = Run(YMove(end));
    }

    Steps YMove(Action? end)
    {
        while (Vector2.Distance(WorldPosition, targetPositon2D) >= Arrived)
        {
            var way = targetPositon2D - WorldPosition;
            // The last step lands exactly: at speed 0.2 and distance 0.5 it leaves 0.3, 0.1, then
            // 0.
            WorldPosition = way.Length() <= positionMoveSpeed ? targetPositon2D : WorldPosition + Vector2.Normalize(way) * positionMoveSpeed;
            yield return Wait.Frame;
        }
        end?.Invoke();
        Remove();
    }
}
