namespace Wrenfold.Tests;

/// <summary>A chest answers a press on its front, and gives away what looks out of it.</summary>
public sealed class ChestTests : AtHome
{
    static ContentMachine Chest => Scenes.All<ContentMachine>().Find(static one => one.Name == "toy-chest")!;

    static Vector2 Above(float height) => Chest.Transform.Position.Flat() + new Vector2(-0.3f, height);

    static IInput? Taken(Vector2 place) => Cameras.GetObjectAtPosition(place);

    [Fact]
    public void APressOnTheFrontClosesTheLidAndNothingComesThroughIt()
    {
        Open("ChildrenRoom");
        var kite = Thing("kite");
        var top = kite.Physics.SeenBounds.Centre.Flat() with { Y = Chest.Transform.Position.Y + 1 };
        Assert.Same(kite, Taken(top));
        finger.Tap(Above(0.5f)).Rest(0.5f);
        Assert.Equal("on", Chest.Current);
        Assert.False(kite.Object.IsShown);
        Assert.NotSame(kite, Taken(top));
        Open("ChildrenRoom");
        finger.Tap(Above(0.5f)).Rest(0.5f);
        Assert.Same(Thing("kite"), Taken(top));
    }

    /// <summary>Whatever is too small to look out of it is taken through the front.</summary>
    [Fact]
    public void NothingSmallIsLostInIt()
    {
        Open("ChildrenRoom");
        var (yoyo, kite) = (Thing("yo-yo"), Thing("kite"));
        kite.Object.Active = false;
        yoyo.Scale = new(0.5f);
        finger.Drag(yoyo, Above(1.3f)).Rest(1);
        Assert.Equal("things", yoyo.Object.Parent!.Name);
        Assert.Same(yoyo, Taken(yoyo.Physics.SeenBounds.Centre.Flat()));
    }
}
