/*
 * Carries one falling thing from Fall until Leave hides it for reuse. A trigger decides its end:
 * the outer edge lets it drop out of view, the bucket pays its prizes, another falling item is
 * ignored, and whatever else belongs to the same game hides it at once. The first two call Leave a
 * second later. Fall undoes what either end has changed, so a new change there needs its reverse
 * in Fall.
 */
namespace Wrenfold.Custom;

/// <summary>Something that falls: fruit for points, a clock for time, a bomb that takes some.</summary>
public sealed class WFCFrimble1FruitGameItem : Behaviour
{
    const string Outside = "Disable";
    const int InFront = 200, AmongOthers = 50;
    const float LifeAfter = 1;

    public int pointPrize = 1, timePrize;
    PhysicsBody? rigidbody2d;
    bool isInBucket;

    public int PointPrize => pointPrize;

    protected override void Started()
    {
        rigidbody2d = Object.FirstBelow<PhysicsBody>(inactiveToo: true);
        WFCFrimble1Game.MeetEachOtherOnly(Object);
    }

    /// <summary>It begins, or begins again, to fall from there.</summary>
    internal void Fall(Vector3 place, float angle, SceneObject? parent)
    {
        WFUtilities.SetParent(Object, parent!);
        (Transform.Position, Transform.Angles) = (place, new(0, 0, angle));
        isInBucket = false;
        foreach (var collider in Object.AllBelow<Collider>(inactiveToo: true)) collider.Enabled = true;
        if (Object.First<SortGroup>() is { } group) group.SortingOrder = AmongOthers;
        Object.Active = true;
        if (rigidbody2d.Live() is { } body) (body.Velocity, body.TurningSpeed) = (Vector2.Zero, 0);
    }

    /// <summary>Hidden, it waits until it falls again.</summary>
    public void Leave()
    {
        // A Leave still pending would otherwise hide it in the middle of its next fall.
        CancelCalls();
        Object.Active = false;
    }

    protected override void TriggerBegan(Collider other)
    {
        // Who walks past the stand, and what only fingers find, is not in its way.
        if (isInBucket || other.Object.Has<WFClickableObject>() || other.Object.FirstAbove<WFCFrimble1FruitGame>() is not { } game || game != Object.FirstAbove<WFCFrimble1FruitGame>()) return;
        if (other.Name == Outside) FallPast();
        else if (other.Object.FirstAbove<WFCFrimble1FruitGameBucket>() != null) FallInto(other);
        else if (other.Object.FirstAbove<WFCFrimble1FruitGameItem>() == null) Leave();
    }

    void FallPast()
    {
        // Without colliders nothing can catch it or hide it in its last second.
        foreach (var collider in Object.AllBelow<Collider>()) collider.Enabled = false;
        if (Object.First<SortGroup>() is { } group) group.SortingOrder = InFront;
        CallLater(nameof(Leave), LifeAfter);
    }

    void FallInto(Collider bucket)
    {
        // Only a bucket below it catches: one at 2 takes an item at 2.5, but not one at 2 or 1.9.
        if (bucket.Transform.Position.Y >= Transform.Position.Y) return;
        // From here until the next Fall further triggers are ignored, so one catch pays once.
        isInBucket = true;
        AddPoint();
        WFUtilities.SetParent(Object, bucket.Object);
        rigidbody2d.Live()?.Kick(new(0, -1));
        CallLater(nameof(Leave), LifeAfter);
    }

    public void AddPoint()
    {
        if (Object.FirstAbove<WFCFrimble1FruitGame>() is not { } game) return;
        // A 0 is skipped, as even no points would sound and lengthen the streak.
        if (pointPrize != 0) game.AddPoint(pointPrize, Transform.Position);
        if (timePrize != 0) game.AddTime(timePrize, Transform.Position);
    }

    public void Unparent() => WFUtilities.FreeTransform(Object);
}
