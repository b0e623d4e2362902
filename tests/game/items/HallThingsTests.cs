namespace Wrenfold.Tests;

/// <summary>Umbrellas, the newspaper and the globe.</summary>
public sealed class HallThingsTests : AtHome
{
    void CarryTo(WFDraggableObject thing, WFSocket socket) => finger.Down(thing.WorldPosition + new Vector2(0, 0.1f)).Rest(0.2f).Move(socket.WorldPosition + finger.Place - thing.WorldPosition).Rest(0.3f).Up().Rest(0.8f);

    WFECharacterController Fetch(string name, float x)
    {
        var person = Person(name);
        BringIn(person, new(x, 0.6f));
        return person;
    }

    [Fact]
    public void AnUmbrellaOpensInAHandAndStaysOpenOvernight()
    {
        Open("Hall", 0.1f);
        var umbrella = Thing("umbrella-teal");
        bool IsOpen() => umbrella.Object.First<WFEUmbrella>()!.flipThis!.Object.Active;
        var brother = Fetch("big-brother", 8);
        CarryTo(umbrella, brother.socketData.leftHand!);
        Assert.Equal((brother.socketData.leftHand, true), (umbrella.CurrentSocketParent, IsOpen()));
        Assert.Equal(-1, umbrella.Object.First<WFEUmbrella>()!.flipThis!.LocalScale.X);

        Open("Hall", 0.1f);
        umbrella = Thing("umbrella-teal");
        Assert.True(IsOpen());
        CarryTo(umbrella, Place("umbrella-stand", "place-3"));
        Assert.Equal(("place-3", false), (umbrella.CurrentSocketParent?.Name, IsOpen()));
    }

    [Fact]
    public void AnUmbrellaThatIsTakenByItsCanopyFoldsAtTheFinger()
    {
        Open("Hall", 0.1f);
        var umbrella = Thing("umbrella-teal");
        CarryTo(umbrella, Fetch("big-brother", 8).socketData.leftHand!);
        var canopy = umbrella.Object.First<WFEUmbrella>()!.flipThis!.Object.First<SpriteDisplay>()!.Bounds;
        finger.Down(new Vector2(canopy.Left + 0.3f, canopy.Top - 0.6f)).Rest(0.2f).Move(new Vector2(126, 4)).Rest(0.3f);
        Assert.True(umbrella.Physics.SeenBounds.Contains(finger.Place), $"{umbrella.Physics.SeenBounds} {finger.Place}");
    }

    [Fact]
    public void WhoeverReadsANewspaperHoldsNothingElse()
    {
        Open("Hall", 0.1f);
        var brother = Fetch("big-brother", 8);
        var paper = Thing("newspaper");
        brother.socketData.leftHand!.Receive(Thing("key-square"));
        stage.Wait(0.5f);
        CarryTo(paper, brother.socketData.accesory!);
        Assert.Equal(brother.socketData.accesory, paper.CurrentSocketParent);
        Assert.Equal((0, 0), (brother.socketData.leftHand.Count, brother.socketData.leftHand.maxAcceptedItems));

        Open("Hall", 0.1f);
        (brother, paper) = (Person("big-brother"), Thing("newspaper"));
        Assert.True(paper.Object.First<WFENewspaper>()!.inAccessories!.Active);
        finger.Down(MiddleOf(paper)).Rest(0.2f).Move(new Vector2(paper.WorldPositionX - 2.5f, 1)).Rest(0.2f).Up().Rest(1);
        Assert.True(paper.Object.First<WFENewspaper>()!.lying!.Active);
        Assert.True(brother.socketData.rightHand!.Receive(Thing("key-square")));
    }

    [Fact]
    public void AGlobeTurns()
    {
        Open("Hall", 0.8f);
        var earth = Thing("globe").Object.FirstBelow<SpriteDisplay>()!;
        var first = earth.Sprite;
        stage.Wait(0.2f);
        Assert.NotEqual(first, earth.Sprite);
    }
}
