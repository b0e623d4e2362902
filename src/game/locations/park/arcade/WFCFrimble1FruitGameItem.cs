namespace Wrenfold.Custom;

/// <summary>Something that falls: fruit for points, a clock for time, a bomb that takes some.</summary>
public sealed class WFCFrimble1FruitGameItem : Behaviour
{
    const string Outside = "Disable";
    const int InFront = 200;
    const float LifeAfter = 1;

    public int pointPrize = 1, timePrize;
    PhysicsBody? rigidbody2d;
    bool isInBucket;

    public int PointPrize => pointPrize;

    protected override void Started()
    {
        rigidbody2d = Object.FirstBelow<PhysicsBody>(inactiveToo: true);
        MeetEachOtherOnly(Object);
    }

    /// <summary>What falls and what catches it is solid to nothing else.</summary>
    internal static void MeetEachOtherOnly(SceneObject thing)
    {
        foreach (var collider in thing.AllBelow<Collider>())
            if (!collider.IsTrigger) collider.MeetsItsLikeAlone = true;
    }

    protected override void TriggerBegan(Collider other)
    {
        // Who walks past the stand, and what only fingers find, is not in its way.
        if (isInBucket || other.Object.Has<WFClickableObject>() || other.Object.FirstAbove<WFCFrimble1FruitGame>() is not { } game || game != Object.FirstAbove<WFCFrimble1FruitGame>()) return;
        if (other.Name == Outside) FallPast();
        else if (other.Object.FirstAbove<WFCFrimble1FruitGameBucket>() != null) FallInto(other);
        else if (other.Object.FirstAbove<WFCFrimble1FruitGameItem>() == null) Object.Remove();
    }

    void FallPast()
    {
        foreach (var collider in Object.AllBelow<Collider>()) collider.Enabled = false;
        if (Object.First<SortGroup>() is { } group) group.SortingOrder = InFront;
        Object.RemoveAfter(LifeAfter);
    }

    void FallInto(Collider bucket)
    {
        if (bucket.Transform.Position.Y >= Transform.Position.Y) return;
        isInBucket = true;
        AddPoint();
        WFUtilities.SetParent(Object, bucket.Object);
        rigidbody2d.Live()?.Kick(new(0, -1));
        Object.RemoveAfter(LifeAfter);
    }

    public void AddPoint()
    {
        if (Object.FirstAbove<WFCFrimble1FruitGame>() is not { } game) return;
        if (pointPrize != 0) game.AddPoint(pointPrize, Transform.Position);
        if (timePrize != 0) game.AddTime(timePrize, Transform.Position);
    }

    public void Unparent() => WFUtilities.FreeTransform(Object);
}
