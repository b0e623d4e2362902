namespace Wrenfold.Custom;

/// <summary>Balls that fly to the basketball machine when a finger swipes over them: the longer the swipe, the higher.</summary>
public sealed class WFCMallBallThrow : WFBehaviour
{
    const string Flight = "MoveTo";

    /// <summary>Seconds for each unit of height.</summary>
    public float throwDuration = 1;
    public Ease throwType = Ease.Linear;

    /// <summary>How far a ball goes to the side and up, for each unit of the swipe.</summary>
    public float forceX = 1, forceY = 1;

    /// <summary>No ball leaves the space between these places of the world.</summary>
    public Vector2 limitX, limitY;
    public RComponent? basketHoop;
    public RComponent[] items = [];

    /// <summary>Where a finger has landed on them.</summary>
    readonly Dictionary<WFClickableObject, Vector2> startPoints = [];
    readonly List<Transform> flying = [];

    protected override void Started()
    {
        SaveCare.Of(this).Settle(LayDownAll);
        foreach (var ball in items)
            RefWait.When(this, () => Touches.Hear(this, ball.GetTarget<WFClickableObject>(), down: Clickable_OnPointerDown, up: Clickable_OnPointerUp), ball);
    }

    void Clickable_OnPointerDown(object sender, Vector2 position)
    {
        var ball = (WFClickableObject)sender;
        WFCDebugLogDisplayer.OwnPrinter(ball.Name);
        WFCDebugLogDisplayer.OwnPrinter("down " + ball.Name);
        startPoints[ball] = position;
    }

    void Clickable_OnPointerUp(object sender, Vector2 position)
    {
        var ball = (WFClickableObject)sender;
        if (!startPoints.Remove(ball, out var start)) return;
        var half = ball.EventCollider!.Bounds.Size.Flat() / 2;
        WFCDebugLogDisplayer.OwnPrinter($"EXTENTS = {half}");
        var force = new Vector2((position.X - start.X) * forceX, Vector2.Distance(start, position) * forceY);
        WFCDebugLogDisplayer.OwnPrinter($"FORCE = {force}");
        var target = ball.WorldPosition + force;
        WFCDebugLogDisplayer.OwnPrinter($"0 {target}");
        var free = target;
        target = new(Clamp(target.X, half.X, limitX), Clamp(target.Y, half.Y, limitY));
        if (target.X != free.X) WFCDebugLogDisplayer.OwnPrinter($"{(target.X > free.X ? 1 : 2)} {target with { Y = free.Y }}");
        if (target.Y != free.Y) WFCDebugLogDisplayer.OwnPrinter($"{(target.Y > free.Y ? 3 : 4)} {target}");

        flying.Remove(ball.Transform);
        flying.Add(ball.Transform);
        Tweens.MoveTo(ball.Object, new()
        {
            Name = Flight, Owner = this, InPlane = target, Time = force.Y * throwDuration, Ease = throwType, Then = () => OnMoveToComplete(ball.Transform),
        });
    }

    static float Clamp(float place, float half, Vector2 limits) =>
        place - half < limits.X ? limits.X + half : place + half > limits.Y ? limits.Y - half : place;

    void OnMoveToComplete(Transform ball)
    {
        flying.Remove(ball);
        basketHoop?.GetTarget<WFCMallBasketHoop>()?.ReceiveBall(ball);
    }

    /// <summary>A ball that is in the air when a day ends would hang there on the next one.</summary>
    void LayDownAll()
    {
        foreach (var ball in flying)
        {
            Tweens.Stop(ball.Object, Flight);
            basketHoop?.GetTarget<WFCMallBasketHoop>()?.LayDown(ball);
        }
        flying.Clear();
    }
}
