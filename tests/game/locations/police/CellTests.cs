using Wrenfold.Custom.Police;

namespace Wrenfold.Tests;

public sealed class CellTests() : InPlace("police")
{
    static WFCPoliceCellDoor Door => The<WFCPoliceCellDoor>("cell-door/door");
    static WFCPoliceBricks Wall => The<WFCPoliceBricks>("hole");
    static WFSocket Keyhole => The<WFSocket>("cell-door/keyhole");

    void Tap(Vector2 place)
    {
        finger.Tap(place);
        stage.Wait(1.5f);
    }

    [Fact]
    public void ADoorTurnsWithAKeyAndShutsNobodyIn()
    {
        Open("GroundFloorRoom", 0.3f);
        var inside = At("cell-door") + new Vector2(2.5f, 0.4f);
        Tap(inside + new Vector2(0, 1));
        Assert.False(Door.isOpened);

        Go("GroundFloorRoom", 0.4f);
        Carry(Thing("105_others_keys"), Keyhole.WorldPosition);
        Go("GroundFloorRoom", 0.3f);
        Assert.Equal(1, Keyhole.Count);
        Tap(Keyhole.WorldPosition);
        Assert.True(Door.isOpened);

        var guest = Person("junior-detective");
        BringIn(guest, At("cell-floor") + new Vector2(1.3f, 0.1f));
        var place = guest.WorldPosition;
        var poster = The<WFStandsAtHeight>("poster-hook").Object.First<SortGroup>()!;
        Assert.True(guest.Object.FirstAbove<WFPlacementCollider>()!.Order > poster.SortingOrder);
        // Let go while the door shuts, a guest lands all the same.
        finger.Tap(At("cell-door") + new Vector2(0.6f, 3));
        finger.Down(MiddleOf(guest)).Rest(0.1f).Move(MiddleOf(guest) + new Vector2(0, 2), 0.4f).Up().Rest(2);
        Assert.False(Door.isOpened);
        Assert.Equal(place.Y, guest.WorldPositionY, 0.05f);

        // After a night the guest stands there still. The key comes out, and so does the guest, through the bars.
        Open("GroundFloorRoom", 0.3f);
        guest = Person("junior-detective");
        Assert.Equal(place.X, guest.WorldPositionX, 0.3f);
        Assert.Equal(place.Y, guest.WorldPositionY, 0.05f);
        var key = Keyhole.FirstChild!;
        finger.Down(Keyhole.WorldPosition).Rest(0.3f).Move(new(241.5f, 1), 0.6f).Up().Rest(1.5f);
        Assert.Equal((0, 1), (Keyhole.Count, key.Sprites!.Scale.X));
        Carry(guest, new(inside.X + 2, 1));
        Assert.True(guest.WorldPositionY < place.Y - 0.2f, guest.WorldPosition.ToString());
    }

    [Fact]
    public void WhoeverSitsBehindTheBarsTakesADoughnutAndHoldsItInSightAlsoTheNextDay()
    {
        Open("GroundFloorRoom", 0.4f);
        var sofa = The<WFSocket>("cell-sofa/places");
        var (guest, doughnut) = (Person("junior-detective"), Thing("doughnut"));
        sofa.RemoveAll();
        Assert.True(sofa.Receive(guest.DraggableObject));
        stage.Wait(1);
        Go("GroundFloorRoom", 0);
        Carry(doughnut, guest.socketData.leftHand!.WorldPosition);
        Assert.Equal(guest.socketData.leftHand, doughnut.CurrentSocketParent);

        Open("GroundFloorRoom", 0);
        Assert.False(WFStandsAtHeight.Covers(The<SpriteDisplay>("cell-sofa/front"), Thing("doughnut").Physics.SeenBounds.Centre.Flat()));
    }

    [Fact]
    public void APosterLiesOnTheLapBehindTheBars()
    {
        Open("GroundFloorRoom", 0.4f);
        var (guest, poster) = (Person("junior-detective"), Thing("rocket-poster"));
        poster.CurrentSocketParent?.Remove(poster);
        var sofa = The<WFSocket>("cell-sofa/places");
        sofa.RemoveAll();
        var hand = guest.socketData.rightHand!;
        hand.RemoveAll();
        Assert.True(hand.Receive(poster));
        Assert.True(sofa.Receive(guest.DraggableObject));
        stage.Wait(1);
        Assert.True(poster.Physics.SeenBounds.Bottom < guest.visualData.headRenderer!.Bounds.Bottom - 0.3f, "It hangs in the air beside the face.");
    }

    [Fact]
    public void WhoeverIsOutOfViewWhenTheDoorShutsStaysInTheCell()
    {
        Open("GroundFloorRoom", 0.4f);
        (Screen.Width, Screen.Height) = (1024, 768);
        Go("GroundFloorRoom", 0.4f);
        Carry(Thing("105_others_keys"), Keyhole.WorldPosition);
        Go("GroundFloorRoom", 0.3f);
        Tap(Keyhole.WorldPosition);
        Go("GroundFloorRoom", 0.4f);
        var guest = Person("junior-detective");
        BringIn(guest, At("cell-floor") + new Vector2(3.5f, 0.1f));
        var place = guest.WorldPosition;

        Go("GroundFloorRoom", 0);
        Assert.True(guest.IsInMenu());
        Tap(At("cell-door") + new Vector2(0.6f, 3));
        stage.Wait(1);
        Assert.Equal((false, true), (Door.isOpened, guest.IsInMenu()));
        Go("GroundFloorRoom", 0.4f);
        Assert.Equal(place.Y, guest.WorldPositionY, 0.05f);
    }

    /// <summary>Lets go of them in the middle of the hole, as a small hand does: each finds its own place.</summary>
    [Fact]
    public void APosterHidesTheWayOutUntilTheCellIsLocked()
    {
        Open("GroundFloorRoom", 0.4f);
        var (poster, hole, hook) = (Thing("rocket-poster"), The<WFSocket>("hole/poster-place"), The<WFSocket>("poster-hook/hook"));
        Carry(poster, At("hole/wall"));
        Assert.Equal((1, false), (hole.Count, The<Transform>("hole/way").Object.Active));
        Carry(poster, hook.WorldPosition + new Vector2(0, 0.9f));
        Assert.Equal((0, true), (hole.Count, The<Transform>("hole/way").Object.Active));

        Carry(Thing("105_others_keys"), Keyhole.WorldPosition);
        Go("GroundFloorRoom", 0.3f);
        Tap(Keyhole.WorldPosition);
        Tap(At("cell-door") + new Vector2(0.6f, 3));
        Assert.False(Door.isOpened);
        Go("GroundFloorRoom", 0.4f);
        Carry(poster, At("hole/wall"));
        Assert.Equal(0, hole.Count);
    }

    void Build(int bricks)
    {
        foreach (var brick in Scenes.All<WFCPoliceBricksDummy>().Select(static one => one.Object.First<WFDraggableObject>()!).Where(static one => one.CurrentSocketParent == null).Take(bricks).ToArray())
            Carry(brick, At("hole/wall"));
    }

    static int Filled => Wall.bricksList.Count(static place => place.First<WFSocket>()!.Count > 0);

    [Fact]
    public void AWallGrowsBrickByBrickAndFallsAtAPress()
    {
        Open("GroundFloorRoom", 0.4f);
        Assert.True(The<Transform>("hole/way").Object.Active);
        Build(5);
        Assert.Equal(5, Filled);
        Assert.False(The<Transform>("hole/way").Object.Active);

        // The next day it still stands, and grows on.
        Open("GroundFloorRoom", 0.4f);
        Assert.Equal(5, Filled);
        Build(1);
        Assert.Equal(6, Filled);

        // A swipe looks round, and tears nothing down.
        finger.Down(At("hole/wall")).Move(finger.Place - new Vector2(2, 0), 0.2f).Up().Rest(2.5f);
        Assert.Equal(6, Filled);
        Go("GroundFloorRoom", 0.4f);

        // Closed while it falls, it has fallen.
        finger.Tap(At("hole/wall"));
        stage.Wait(0.6f);
        Open("GroundFloorRoom", 0.4f);
        stage.Wait(1);
        Assert.Equal(0, Filled);
        Assert.True(The<Transform>("hole/way").Object.Active);
        Build(2);
        Assert.Equal(2, Filled);

        // Whoever comes up from the cellar finds it open.
        Go("BasementRoom");
        Go("GroundFloorRoom", 0.4f);
        stage.Wait(2);
        Assert.Equal(0, Filled);
    }
}
