namespace Wrenfold.Custom;

/// <summary>The rack. For each ball that is thrown it brings the next one, and whatever comes back waits in it.</summary>
public sealed class WFCFrimble1BasketballStack : WFBehaviour
{
    const float RollTime = 0.4f;

    public bool useMoveAnimation;
    public Vector3 moveBallFrom;
    public float ballMoveTime = 0.5f;
    public Transform? basketballResetParent;

    /// <summary>Where balls lie in it, seen from here, the next one first.</summary>
    public Vector2[] places = [];

    protected override void Started()
    {
        WFCFrimble1Basketball.onThrow += BringNext;
        AtEnd(() => WFCFrimble1Basketball.onThrow -= BringNext);
        SaveCare.Of(this).Settle(CollectAll);
    }

    void BringNext(object sender)
    {
        if (sender is WFCFrimble1Basketball { Object: var thrown } && thrown.Parent == Object)
        {
            // Flicked out of the rack, it leaves the one in the cup there.
            Glide.Stop(this, thrown);
            WFUtilities.SetParent(thrown, basketballResetParent.Live()?.Object);
            RollOn();
            return;
        }
        if (Object.FirstBelow<WFCFrimble1Basketball>(inactiveToo: true) is not { } ball) return;
        if (useMoveAnimation)
        {
            ball.SetCanThrow(false);
            ball.Reset(moveBallFrom, ballMoveTime);
        }
        else ball.Reset();
        WFUtilities.SetParent(ball.Object, basketballResetParent.Live()?.Object);
        RollOn();
    }

    void RollOn()
    {
        var balls = Object.AllBelow<WFCFrimble1Basketball>(inactiveToo: true);
        for (var i = 0; i < Math.Min(balls.Count, places.Length); i++) Glide.LocalPlace(this, balls[i].Object, places[i], RollTime);
    }

    protected override void TriggerBegan(Collider other)
    {
        if (other.Object.First<WFCFrimble1Basketball>() is { IsFlying: true } ball) Collect(ball);
    }

    void Collect(WFCFrimble1Basketball ball)
    {
        WFUtilities.SetParent(ball.Object, Object);
        ball.SetCanThrow(true);
        // Thrown in a hurry, all of them were in the air, and none was left to wait.
        if (WFCFrimble1Basketball.basketballs.TrueForAll(other => other.IsFlying || other.Object.Parent == Object)) BringNext(this);
        else RollOn();
    }

    /// <summary>A ball in the air would hang there on the next day, so all of them wait in their first order.</summary>
    void CollectAll()
    {
        // One that was still rolling to its place in the rack would go on to there from the cup.
        Glide.Finish(this);
        var isFirst = true;
        foreach (var ball in WFCFrimble1Basketball.basketballs.OrderBy(static ball => ball.Name, StringComparer.Ordinal).ToArray())
        {
            Glide.Finish(ball);
            ball.Reset();
            WFUtilities.SetParent(ball.Object, isFirst ? basketballResetParent.Live()?.Object : Object);
            ball.Transform.SiblingIndex = int.MaxValue;
            isFirst = false;
        }
        RollOn();
        Glide.Finish(this);
    }
}
