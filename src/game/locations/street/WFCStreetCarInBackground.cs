namespace Wrenfold.Custom.Street;

/// <summary>A car that crosses the view, and comes back the next time.</summary>
public sealed class WFCStreetCarInBackground : WFBehaviour
{
    /// <summary>Seconds for one way.</summary>
    public float moveTime = 1;

    /// <summary>The far end, in the world. The near one is where content puts it.</summary>
    public float leftPos = 149;

    float rightPos;
    bool moveRight;

    protected override void Created()
    {
        rightPos = WorldPositionX;
        SaveCare.Of(this).Settle(StopAndReset);
    }

    public void MoveCar()
    {
        Scale = new(moveRight ? 1 : -1, 1);
        Tweens.MoveTo(Object, new() { X = moveRight ? rightPos : leftPos, Time = moveTime, Ease = Ease.Linear, Owner = this });
        moveRight = !moveRight;
    }

    public void StopAndReset()
    {
        Glide.Stop(this);
        (WorldPositionX, moveRight) = (rightPos, false);
    }
}
