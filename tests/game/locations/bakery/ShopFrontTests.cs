/*
 * Plays the street before the bakery: the doors, the balloons, the cake in the window, the flat
 * balloon and the open board. Several tests change something, call Open again as the next morning,
 * and check what was kept and what was renewed. The two cake tests share Slices, which counts only
 * pieces that are loose, so they give a cut piece time before they count.
 */
using Wrenfold.Custom;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

/// <summary>Before the bakery.</summary>
public sealed class ShopFrontTests() : InPlace("bakery")
{
    [Fact]
    public void TheShopDoorsStandInTheMorningWhereTheyWereGoing()
    {
        Open("ShopFront");
        // This tap gets 0.3 against the 1.2 of the later one, so the morning comes early in the
        // movement. The left door must stand at the end of its way all the same.
        TapOn("breadhouse/doors", 0.3f);
        Open("ShopFront");
        Assert.Equal(-0.15f, The<Transform>("doors/left").LocalPosition.X, 0.001f);
        TapOn("breadhouse/doors", 1.2f);
        Assert.Equal(0.916f, The<Transform>("doors/right").LocalPosition.X, 0.001f);
    }

    [Fact]
    public void WhoeverStandsInTheOpenDoorwayComesOutAgain()
    {
        Open("ShopFront");
        var stand = The<WFSocket>("breadhouse/stand");
        // The girl is copied from a template and handed to the socket directly, so the test does
        // not depend on who is in the street.
        var girl = Resources.Get<Template>("people/child-girl")!.Copy(stand.WorldPosition.At(0)).First<WFDraggableObject>()!;
        Assert.True(stand.Receive(girl));
        stage.Wait(0.3f);
        // Worked out once, before the first tap, so both taps hit the same point even if the
        // bounds of the doors change.
        var beside = The<Collider>("breadhouse/doors").Bounds.Centre.Flat() + new Vector2(1.1f, 0);
        finger.Tap(beside).Rest(1.2f);
        // With the doors shut, a touch at her middle must not find her. The second tap opens them,
        // and the same spot can then be dragged.
        Assert.NotSame(girl, Cameras.GetObjectAtPosition(Belly()));
        finger.Tap(beside).Rest(1.2f);
        finger.Drag(Belly(), Belly() + new Vector2(3, 0)).Rest(0.3f);
        Assert.Empty(stand.DraggablesList);

        // Asks for her middle at each call, so the drag starts from where she is by then.
        Vector2 Belly() => MiddleOf(girl);
    }

    [Fact]
    public void BalloonsBeforeTheShopPopAndGrowBack()
    {
        Open("ShopFront", 0);
        TapOn("bakery-balloons/balloon-1", 1);
        Assert.False(The<SpriteDisplay>("bakery-balloons/balloon-1").Enabled);
        stage.Wait(25);
        Assert.True(The<SpriteDisplay>("bakery-balloons/balloon-1").Enabled);
        // The room is opened again just after the pop begins. The balloon must be back at full
        // size, not stuck half popped, and must pop once more.
        TapOn("bakery-balloons/balloon-1", 0.1f);
        Open("ShopFront", 0);
        Assert.Equal(Vector2.One, The<Transform>("bakery-balloons/balloon-1").LocalScale.Flat());
        TapOn("bakery-balloons/balloon-1", 1);
        Assert.False(The<SpriteDisplay>("bakery-balloons/balloon-1").Enabled);
    }

    [Fact]
    public void SlicesOfTheCakeInTheWindowFallBesideEachOther()
    {
        Open("ShopFront", 0.3f);
        // One cut must yield exactly one loose slice. It is removed, so that only the next three
        // are compared.
        Cut();
        // The first one carries the cherries, which are seen behind any other.
        Assert.Single(Slices()).DestroyMe();
        for (var slice = 0; slice < 3; slice++) Cut();
        var places = Slices().ConvertAll(static slice => slice.WorldPositionX).Order().ToArray();
        Assert.Equal(3, places.Length);
        Assert.All(places.Zip(places.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 0.2f));

        void Cut() => TapOn("window-cake", 2);
    }

    [Fact]
    public void NeverMoreThanOneCakeLiesInTheStreet()
    {
        // Each day cuts nine slices and must count nine, not 18 or 27, so those of the day before
        // have to be gone by morning.
        for (var day = 0; day < 3; day++)
        {
            Open("ShopFront", 0.3f);
            for (var slice = 0; slice < 9; slice++) TapOn("window-cake", 0.5f);
            // Gives the last slices time to come loose, or Slices would miss them.
            stage.Wait(2);
            Assert.Equal(9, Slices().Count);
        }
    }

    static List<WFDraggableObject> Slices() => Scenes.All<WFDraggableObject>().FindAll(static thing => thing.Name.StartsWith("window-slice") && thing.IsLoose);

    [Fact]
    public void ABalloonWithoutAirLiesAlsoWhereItIsPutDown()
    {
        Open("ShopFront", 0.3f);
        stage.Wait(9);
        var balloon = Scenes.All<WFDraggableObject>().Find(static thing => thing.Name.StartsWith("flat-balloon") && thing.HaveASocketParent())!;
        // The width is taken while the balloon lies in its socket. After the drag it must be the
        // same to within 0.05, which a picture that stands up or turns would not keep.
        var lying = balloon.Sprites!.Object.FirstBelow<SpriteDisplay>()!.Bounds.Size;
        finger.Drag(balloon.WorldPosition, balloon.WorldPosition + new Vector2(1.8f, 0.4f)).Rest(1.5f);
        Assert.False(balloon.HaveASocketParent());
        Assert.Equal(lying.X, balloon.Sprites.Object.FirstBelow<SpriteDisplay>()!.Bounds.Size.X, 0.05f);
    }

    [Fact]
    public void TheBoardSaysInTheMorningWhatItSaidInTheEvening()
    {
        Open("ShopFront", 0.2f);
        Assert.Equal("Open", The<WorldText>("open-board/word").Text);
        TapOn("open-board", 0.5f);
        Open("ShopFront", 0.2f);
        // A single tap has to change both the word and the moon, and both must outlast the night.
        Assert.Equal(("Closed", true), (The<WorldText>("open-board/word").Text, The<Transform>("open-board/moon").Object.IsShown));
    }
}
