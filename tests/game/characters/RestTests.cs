namespace Wrenfold.Tests;

/// <summary>People of the home sit down and go to bed.</summary>
public sealed class RestTests : AtHome
{
    static void AssertSitting(WFSocket sofa, params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
        {
            Assert.Equal((CharState.Sitting, sofa), (Person(name).charState, Person(name).DraggableObject.CurrentSocketParent));
        }
        var places = sofa.DraggablesList.Select(static one => one.WorldPositionX).Order().ToList();
        Assert.Equal(names.Length, places.Count);
        for (var i = 1; i < places.Count; i++) Assert.InRange(places[i] - places[i - 1], 1.2f, 1.3f);
    }

    [Fact]
    public void ThreeSitSideBySideAndOneGetsUp()
    {
        Open("LivingRoom", 0.35f);
        var sofa = Place("sofa", "places");
        Carry(Person("little-brother"), sofa.WorldPosition + new Vector2(0.5f, -0.4f));
        AssertSitting(sofa, "grandma", "little-brother", "father");

        Open("LivingRoom", 0.35f);
        sofa = Place("sofa", "places");
        AssertSitting(sofa, "grandma", "little-brother", "father");
        Carry(Person("grandma"), sofa.WorldPosition + new Vector2(-1, -1.5f));
        Assert.Equal((CharState.Standing, 2), (Person("grandma").charState, sofa.Count));
    }

    /// <summary>The finger is on the nest, the legs hang below it. Before a sofa they would stand on the floor.</summary>
    [Theory]
    [InlineData("Bedroom", "rocked", "seat", 0.6f, CharState.Sitting)]
    [InlineData("LivingRoom", "sofa", "places", -0.1f, CharState.Standing)]
    public void TheFingerFindsASeatThatTheLegsMiss(string room, string seat, string name, float height, CharState posture)
    {
        Open(room);
        var (father, place) = (Person("father"), Place(seat, name));
        foreach (var sitting in place.DraggablesList.ToList()) place.Discard(sitting);
        LookAt(place.WorldPositionX);
        if (father.IsInMenu()) BringIn(father, new(place.WorldPositionX + 2.5f, 0.3f));
        finger.Down(MiddleOf(father)).Rest(0.2f).Move(place.WorldPosition + new Vector2(0, height)).Rest(0.2f).Up().Rest(1);
        Assert.Equal(posture, father.charState);
    }

    /// <summary>Behind a sitter a small child would be gone, on the mantelpiece a tall one would lose the head, and under a table top everybody would.</summary>
    [Theory]
    [InlineData("little-brother", 11.34f, 4.4f, "places")]
    [InlineData("little-brother", 3.2f, 4.8f, "mantel")]
    [InlineData("father", 3.2f, 4.8f, "area")]
    [InlineData("grandma", 4.5f, 4.8f, "area")]
    [InlineData("little-brother", 14.2f, 2.4f, "area")]
    [InlineData("little-brother", 14.2f, 3.2f, "top")]
    public void NobodyIsPutWhereTheyCannotBeSeen(string name, float x, float y, string surface)
    {
        Open("LivingRoom", 0.25f);
        Carry(Person(name), new(180 + x, y));
        stage.Wait(1);
        Assert.Equal(surface, Person(name).Object.Parent!.Name);
    }

    [Theory]
    [InlineData(2.9f)]
    [InlineData(4)]
    [InlineData(5)]
    public void NobodyStandsAmongTheBoardsOfACupboard(float y)
    {
        Open("Wardrobe", 0);
        var girl = WFECharacterController.characters.Find(static one => one.Object.FirstAbove<WFRoom>()?.Name == "Wardrobe")!;
        var cupboard = Scenes.All<WFEDoor>().Find(static door => door.Object.Path == "Wardrobe/things/clothes-cupboard")!;
        Carry(girl, new(cupboard.WorldPositionX, y));
        stage.Wait(1.5f);
        Assert.Equal("Ground", girl.Object.Parent!.Parent!.Name);
    }

    [Theory]
    [InlineData(4.8f)]
    [InlineData(5.6f)]
    [InlineData(6.4f)]
    public void WhoeverIsThrownAmongTheBoardsOfACupboardComesOut(float y)
    {
        Open("Wardrobe", 0);
        var (father, cupboard) = (Person("father"), At("clothes-cupboard"));
        BringIn(father, cupboard + new Vector2(3, -1));
        finger.Down(MiddleOf(father)).Rest(0.05f).Move(new(cupboard.X + 1.7f, y)).Up();
        stage.Wait(3);
        Assert.Equal("Ground", father.Object.Parent!.Parent!.Name);
    }

    [Fact]
    public void NobodyTallStandsOnAHighShelfBeforeWhatLiesThere()
    {
        Open("Attic", 0.6f);
        var (shelf, flask) = (Scenes.All<WFPlacementCollider>().Find(static board => board.Object.Path == "Attic/things/ledge/board")!, Thing("flask-blue"));
        finger.Down(flask.Physics.SeenBounds.Centre.Flat()).Rest(0.2f).Move(shelf.WorldPosition + new Vector2(-0.2f, 1.1f)).Rest(0.3f).Up();
        stage.Wait(1);
        Assert.Same(shelf.Object, flask.Object.Parent);
        Carry(Person("aunt"), shelf.WorldPosition + new Vector2(-0.2f, 1.1f));
        stage.Wait(1);
        Assert.Equal("Ground", Person("aunt").Object.Parent!.Parent!.Name);
    }

    /// <summary>Somebody comes out of the tray and stands before a bed in which nobody lies any more. Tells where.</summary>
    Vector2 BringTo(WFSocket bed, WFECharacterController person)
    {
        var floor = bed.WorldPosition with { Y = 0.6f };
        LookAt(floor.X);
        if (bed.Object.FirstBelow<WFECharacterController>() is { } guest) TakeOut(guest, floor - new Vector2(3, 0));
        TakeOut(person, floor);
        return floor;
    }

    [Theory]
    [InlineData("wide-bed", "sleepers")]
    [InlineData("bed-rose", "sleeper")]
    public void WhoIsPutToBedSleepsUntilTakenOut(string bed, string place)
    {
        Open("Bedroom");
        var (father, teddy, sleeper) = (Person("father"), Thing("teddy-bear"), Place(bed, place));
        var floor = BringTo(sleeper, father);
        // Else the room comes back up while the bear is on its way.
        Tray.HideMenu(true);
        teddy.WorldPosition = floor + new Vector2(1.5f, 0);
        stage.Frames(2);
        finger.Drag(teddy, father.socketData.leftHand!.WorldPosition);
        Assert.Same(father.socketData.leftHand, teddy.CurrentSocketParent);

        Carry(father, sleeper.WorldPosition);
        AssertAsleep(father, sleeper);
        Assert.True(father.SleepAudioController!.IsPlaying);
        Assert.False(teddy.HaveASocketParent());
        stage.Wait(10);
        Assert.Equal("things", teddy.Object.Parent!.Name);
        Assert.False(teddy.Physics.SeenBounds.Overlaps2D(father.visualData.headRenderer!.Bounds), "the bear lies before his face");
        AssertAsleep(father, sleeper);
        Assert.False(father.SleepAudioController!.IsPlaying);

        Open("Bedroom", Cameras.currentRoom!.ShareOf(floor.X));
        (father, sleeper) = (Person("father"), Place(bed, place));
        AssertAsleep(father, sleeper);
        // Before the wide bed he would sit down on its edge.
        Carry(father, floor + new Vector2(4, 0));
        Assert.False(IsCovered(sleeper));
        Assert.Equal((CharState.Standing, 0f, true), (father.charState, father.WorldRotation, father.visualData.AreEyesOpen()));
        Assert.True(father.socketData.leftHand!.Collider!.Enabled);
    }

    /// <summary>From the lower hand it would fall through the bed, and from the head past the pillow.</summary>
    [Theory]
    [InlineData("right-hand", "food/tangerine")]
    [InlineData("glasses", "clothes/round-glasses")]
    public void WhatASleeperLetsGoOfLiesOnTheBlanket(string part, string what)
    {
        Open("Bedroom");
        var (father, sleeper) = (Person("father"), Place("bed-rose", "sleeper"));
        var floor = BringTo(sleeper, father);
        var thing = Make<WFDraggableObject>(what, floor);
        stage.Wait(0.5f);
        Assert.True(father.Object.AllBelow<WFSocket>().Find(slot => slot.Name == part)!.Receive(thing));
        Carry(father, sleeper.WorldPosition);
        stage.Wait(1);
        Assert.Same(sleeper.Object.Parent, thing.Object.Parent!.Parent);
        Assert.False(thing.Physics.SeenBounds.Overlaps2D(father.Head!.Bounds), "It lies before his face.");
    }

    /// <summary>Near the edge of the view this decides whether somebody stays in bed or waits in the tray.</summary>
    [Fact]
    public void WhoeverLiesDownIsSeenTheSameWayTheNextMorning()
    {
        Open("Bedroom");
        var (father, sleeper) = (Person("father"), Place("bed-rose", "sleeper"));
        BringTo(sleeper, father);
        Carry(father, sleeper.WorldPosition);
        stage.Wait(1);
        Assert.Equal(CharState.Sleeping, father.charState);
        var evening = Seen();
        Open("Bedroom");
        stage.Wait(2);
        Assert.Equal(evening, Seen());

        static (float Middle, float Width) Seen()
        {
            var seen = Person("father").Visibility;
            return (MathF.Round(seen.WorldPositionX, 1), MathF.Round(seen.width, 1));
        }
    }

    static void AssertAsleep(WFECharacterController person, WFSocket bed)
    {
        Assert.Equal((CharState.Sleeping, bed), (person.charState, person.DraggableObject.CurrentSocketParent));
        Assert.Equal((90f, false), (MathF.Round(person.WorldRotation), person.visualData.AreEyesOpen()));
        Assert.True(IsCovered(bed));
    }

    static bool IsCovered(WFSocket bed) => bed.Object.Parent!.AllBelow<SpriteDisplay>().Exists(static picture => picture.Name is "raised" or "blanket");

    [Theory]
    [InlineData("baby-brother", true)]
    [InlineData("little-brother", false)]
    [InlineData("grandma", false)]
    public void OnlyBabiesSleepInTheCot(string name, bool sleeps)
    {
        Open("ChildrenRoom", 0);
        var cot = Place("cot", "sleeper");
        Carry(Person("baby-brother"), cot.WorldPosition + new Vector2(2.5f, -2));
        TakeOut(Person(name), cot.WorldPosition + new Vector2(0, -2.5f));
        Carry(Person(name), cot.WorldPosition);
        Assert.Equal(sleeps ? CharState.Sleeping : CharState.Standing, Person(name).charState);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASleeperGetsANightcapOnTheHead(bool hasTeddy)
    {
        Open("Bedroom", 0.6f);
        var (cousin, cap) = (Person("little-cousin"), Thing("nightcap"));
        if (hasTeddy) finger.Drag(Thing("teddy-bear"), MiddleOf(cousin)).Rest(1);
        finger.Drag(cap, MiddleOf(cousin)).Rest(1);
        Assert.Equal((CharState.Sleeping, cousin.socketData.hat), (cousin.charState, cap.CurrentSocketParent));
    }
}
