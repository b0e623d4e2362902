namespace Wrenfold.Tests;

/// <summary>Several things share one socket, each at a place of its own.</summary>
public sealed class ShifterTests : AtHome
{
    static WFEDraggableShifter Brooch(string name) => Thing(name).Object.First<WFEDraggableShifter>()!;

    static Vector2 Collar(WFECharacterController person) => person.socketData.neck!.WorldPosition;

    void Pin(string name, WFECharacterController on, float aside = 0) =>
        finger.Down(Thing(name).WorldPosition).Rest(0.3f).Move(Collar(on) + new Vector2(aside, -0.05f) + finger.Place - Thing(name).WorldPosition).Rest(0.3f).Up().Rest(0.5f);

    [Fact]
    public void BroochesShareACollarAndStayThereOvernight()
    {
        Open("Wardrobe", 0.4f);
        var sister = Person("big-sister");
        var scarf = Thing("pearls");
        Assert.True(sister.socketData.neck!.Receive(scarf));
        Pin("butterfly-brooch", sister, 0.3f);
        Pin("star-brooch", sister, -0.3f);
        Assert.Equal((1, 0), (Brooch("butterfly-brooch").inModule, Brooch("star-brooch").inModule));
        Pin("ladybird-brooch", sister);
        Assert.Equal([scarf], sister.socketData.neck.DraggablesList);
        Pin("sunflower-brooch", sister);
        Assert.Equal(-1, Brooch("sunflower-brooch").inModule);

        Carry(sister, sister.WorldPosition + new Vector2(0.5f, 0));
        var offset = Brooch("star-brooch").WorldPosition - Collar(sister);
        Open("Wardrobe", 0.4f);
        sister = Person("big-sister");
        var star = Brooch("star-brooch");
        Assert.InRange(Vector2.Distance(offset, star.WorldPosition - Collar(sister)), 0, 0.02f);

        // A sleeper's blanket hides them, also in the morning.
        sister.ChangeState(CharState.Sleeping, true);
        Assert.False(star.Active);
        sister.ChangeToStanding();
        Assert.True(star.Active);
        Assert.InRange(Vector2.Distance(offset, star.WorldPosition - Collar(sister)), 0, 0.02f);

        Pin("star-brooch", sister, 2);
        Assert.Equal((-1, Vector2.One), (star.inModule, star.Scale));
        Pin("star-brooch", sister);
        Assert.Equal(0, star.inModule);
    }

    [Fact]
    public void ABroochIsPinnedWhereThoseOfOthersHangBelowTheCollar()
    {
        Open("Wardrobe", 0.4f);
        var neck = Person("big-sister").socketData.neck!;
        Assert.True(neck.Receive(Thing("pearls")));
        foreach (var name in (string[])["butterfly-brooch", "ladybird-brooch", "star-brooch"]) Carry(Thing(name), neck.WorldPosition + new Vector2(0, -0.4f));
        Assert.Equal(2, Brooch("star-brooch").inModule);
        Assert.Equal([Thing("pearls")], neck.DraggablesList);

        // A tap down there takes it off no more than one at the collar.
        finger.Tap(Thing("star-brooch").WorldPosition).Rest(0.5f);
        Assert.Equal(2, Brooch("star-brooch").inModule);
    }

    [Fact]
    public void InTheMuseumTheyShareACollarAsAtHome()
    {
        Open("Wardrobe", 0.4f);
        Pin("star-brooch", Person("big-sister"), -0.3f);
        Person("big-sister").ForceAddToMenu(false, true, false);
        Visit("museum", "SpaceRoom");
        var sister = Person("big-sister");
        BringIn(sister, new(WFCameraBounds.Instance!.WorldPositionX, 0.8f));
        var star = Brooch("star-brooch");
        sister.ChangeState(CharState.Sleeping, true);
        Assert.False(star.Active);
        sister.ChangeToStanding();
        Pin("star-brooch", sister, 2);
        Pin("star-brooch", sister, 0.3f);
        Assert.Equal(1, star.inModule);
    }

    [Theory]
    [InlineData(WFEShifterDataHolder.OrderingStyle.Nearest, "1 0 2", "2")]
    [InlineData(WFEShifterDataHolder.OrderingStyle.Sequential, "0 1 2", "2")]
    public void EachTakesAFreePlaceAndAFullRowRefuses(WFEShifterDataHolder.OrderingStyle order, string places, string afterOneLeft)
    {
        using var location = new Location();
        var middle = location.Middle();
        var holder = new WFEShifterDataHolder
        {
            shifters = [new() { uniqueID = 7, orderingStyle = order, socketTag = new(Location.Tag), modules = [new() { position = new(-0.5f, 0) }, new() { position = new(0.5f, 0), rotation = 20 }, new() { position = new(0, 4) }] }],
        };
        holder.HandleAwake();
        var slot = Location.Socket("slot", middle, static slot => slot.maxAcceptedItems = -1);
        var things = "abcd".Select(name => Location.Thing(name.ToString(), middle + new Vector2(3 + 2 * (name - 'a'), 0), static thing => thing.Object.Add<WFEDraggableShifter>().shifterIDs = [7])).ToArray();
        WFEDraggableShifter Of(int index) => things[index].Object.First<WFEDraggableShifter>()!;
        location.stage.Wait(1);

        foreach (var (thing, aside) in things.Zip([0.3f, -0.3f, 0, 0])) location.finger.Drag(thing, middle + new Vector2(aside, 0));
        Assert.Equal((places, -1, 3), (string.Join(' ', Enumerable.Range(0, 3).Select(index => Of(index).inModule)), Of(3).inModule, slot.Count));

        // The gap closes, or the one that comes fills it.
        location.finger.Drag(things[1], middle + new Vector2(-5, 0));
        location.finger.Drag(things[3], middle);
        Assert.Equal(afterOneLeft, Of(order == WFEShifterDataHolder.OrderingStyle.Sequential ? 3 : 2).inModule.ToString());
        Assert.Equal(3, slot.Count);
    }
}
