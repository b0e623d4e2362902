/*
 * Tries the tennis table, the two grills and the stove of the terrace, each also with a reload or
 * a second round in the middle. The table is judged by its ball: Play puts somebody at an end with
 * a racket, and Flight then measures how far the ball gets to each side. The grills and the oven
 * are judged by time, so their waits are counted from the moment the fire is lit or the door is
 * shut. After each Open the objects are looked up anew by name or path.
 */
using Wrenfold.Custom;
using Wrenfold.Custom.Home;

namespace Wrenfold.Tests;

/// <summary>Fire and table tennis on the terrace, by day and after a night in the middle of it.</summary>
public sealed class TerraceTests : AtHome
{
    /// <summary>
    /// Both go to Open as its second argument and choose the part of the terrace to work in: the
    /// tennis table, or the end with the brick grill and the stove.
    /// </summary>
    const float Table = 0.33f, End = 0.95f;

    static T Named<T>(string name) where T : Component => Scenes.All<T>().Find(one => one.Name == name)!;

    static WFCPingPongTable TableTennis => Scenes.All<WFCPingPongTable>()[0];

    static List<SpriteDisplay> Balls => Scenes.All<SpriteDisplay>().FindAll(static one => one.Name == "PINGPONGBALL");

    /// <summary>How far the ball flies to either side of the net.</summary>
    (float Left, float Right) Flight()
    {
        // Both start at 0, the middle of the table, so Left is never above 0 and Right never below
        // it. A ball that moves between -1.8 and -0.4 gives (-1.8, 0).
        var (left, right) = (0f, 0f);
        for (var frame = 0; frame < 90; frame++)
        {
            stage.Frames(1);
            // Looked up in each frame, so a ball that vanishes or doubles during the rally fails
            // at once.
            var x = Assert.Single(Balls).Transform.Position.X - TableTennis.WorldPositionX;
            (left, right) = (Math.Min(left, x), Math.Max(right, x));
        }
        return (left, right);
    }

    void Play(string person, WFCPingPongTableSocket end, string racket) => Play(person, end, Thing(racket));

    void Play(string person, WFCPingPongTableSocket end, WFDraggableObject racket)
    {
        var player = Person(person);
        TakeOut(player, end.WorldPosition);
        // The end of the table must have taken note of the player before the racket is put into
        // the hand.
        Assert.Equal(player, end.character);
        player.socketData.rightHand!.Receive(racket);
        stage.Wait(0.5f);
    }

    [Fact]
    public void ATennisRacketFromSchoolDoesForTableTennis()
    {
        Open("Terrace", Table);
        Play("grandma", TableTennis.leftSocket!, Resources.Get<Template>("school/school-yard/tennis-racket")!.Copy(TableTennis.WorldPosition.At(0)).First<WFDraggableObject>()!);
        Assert.Single(Balls);
    }

    [Fact]
    public void WhatLiesOnTheTableFallsOffTheHalfThatFoldsUp()
    {
        Open("Terrace", Table);
        var cup = Resources.Get<Template>("cup-mint")!.Copy((At("table-tennis") - new Vector2(1, 0.2f)).At(0)).First<WFDraggableObject>()!;
        stage.Wait(1);
        // A line just under the board: a cup above it lies on the table, one below it has fallen
        // off.
        var high = At("table-tennis/left/board").Y - 0.1f;
        var fold = The<WFClickableObject>("table-tennis/left/fold");
        // The second round shows that the half carries things again after it was folded up and
        // down.
        for (var round = 0; round < 2; round++)
        {
            Carry(cup, At("table-tennis/left/board") + new Vector2(-0.4f, 0.4f));
            Assert.True(cup.WorldPositionY > high);
            finger.Tap(fold).Rest(1.5f);
            Assert.True(cup.WorldPositionY < high);
            finger.Tap(fold).Rest(1);
        }
    }

    [Fact]
    public void TwoPlayTableTennisAndTheNextDayTheyPlayOn()
    {
        Open("Terrace", Table);
        Assert.Empty(Balls);
        Play("grandma", TableTennis.leftSocket!, "racket");
        // Right can't be below 0, so this passes only at exactly 0: with one player the ball never
        // crosses the net.
        Assert.InRange(Flight().Right, -3.5f, 0);
        // The cousin isn't brought to the table here; only the racket is missing for the ball to
        // cross the net.
        Person("big-cousin").socketData.rightHand!.Receive(Thing("racket-sky"));
        stage.Wait(0.5f);
        var (left, right) = Flight();
        Assert.True(left < -1.5f && right > 1.5f);
        // Kept as a number from before the night, to show below that saving and loading doesn't
        // shift the point.
        var aim = TableTennis.leftSocket!.defaultPointPosition;

        Open("Terrace", Table);
        stage.Wait(0.5f);
        (left, right) = Flight();
        Assert.True(left < -1.5f && right > 1.5f);
        Assert.Equal(aim.X, TableTennis.leftSocket!.defaultPointPosition.X, 0.01f);
        var hand = Person("big-cousin").socketData.rightHand!;
        var racket = Thing("racket-sky");
        // Without the second racket the ball must stay on the left again, and come back over the
        // net when the racket is returned, also after the reload.
        hand.Remove(racket);
        Assert.InRange(Flight().Right, -3.5f, 0);
        hand.Receive(racket);
        stage.Wait(0.5f);

        // The ball stays on the open half; who folds up the own one can't play.
        TapOn(TableTennis.rightSide!.Object.FirstBelow<WFClickableObject>()!, 0.1f);
        stage.Wait(0.5f);
        (left, right) = Flight();
        Assert.True(left < -1.5f && right < 0.5f);
        TapOn(TableTennis.leftSide!.Object.FirstBelow<WFClickableObject>()!, 0.1f);
        stage.Wait(0.5f);
        Assert.Empty(Balls);

        Open("Terrace", Table);
        stage.Wait(0.5f);
        // Both halves were folded up in the evening and must still be so. Unfolding only the left
        // one is enough to bring the ball back.
        Assert.Empty(Balls);
        TapOn(TableTennis.leftSide!.Object.FirstBelow<WFClickableObject>()!, 0.1f);
        stage.Wait(0.5f);
        Assert.Single(Balls);
        // The finger doesn't let go: the ball has to be gone as soon as the player is lifted from
        // the end.
        finger.Down(MiddleOf(Person("grandma"))).Rest(0.3f).Move(MiddleOf(Person("grandma")) + new Vector2(0, 2)).Rest(0.2f);
        Assert.Empty(Balls);
    }

    /// <summary>
    /// Each row holds a grill, where to open the terrace, a dish and the time it takes over the
    /// fire; the waits below are reckoned from that time.
    /// </summary>
    public static TheoryData<string, float, string, float> Grills => new() { { "kettle-grill", 0.45f, "steak", 6 }, { "brick-grill", End, "potato", 10 } };

    [Theory]
    [MemberData(nameof(Grills))]
    public void FoodIsDoneAfterItsTimeOverTheCoalsAlsoWhenANightLiesBetween(string name, float share, string dish, float seconds)
    {
        Open("Terrace", share);
        // These are functions and not variables because the reload replaces the objects they find.
        Grill Fire() => Scenes.All<Grill>().Find(one => one.Object.Path.Contains(name))!;
        WFEFoodItem Food() => Thing(dish).Object.First<WFEFoodItem>()!;
        WFSocket Grate() => Scenes.All<WFSocket>().Find(one => one.Object.Path.EndsWith(name + "/grate"))!;
        Grate().Receive(Thing(dish));
        // For the steak with 6: 8 over the cold grill leaves it raw, and so do 4 over the fire.
        // After the night another 4 still leave it raw, though 4 + 4 is more than 6, so the time
        // starts anew; 3 more make 7 and it is done.
        stage.Wait(seconds + 2);
        Assert.False(Food().isCooked);
        // The two grills are built differently: what is tapped lies above the fire in one and
        // beside it, below the same parent, in the other.
        TapOn(Fire().Object.FirstAbove<WFClickableObject>() ?? Fire().Transform.Parent!.Object.FirstBelow<WFClickableObject>()!, 0.1f);
        stage.Wait(seconds - 2);
        Assert.Equal((true, false), (Fire().isOn, Food().isCooked));
        Open("Terrace", share);
        stage.Wait(seconds - 2);
        Assert.Equal((true, false), (Fire().isOn, Food().isCooked));
        stage.Wait(3);
        Assert.True(Food().isCooked);
        finger.Down(MiddleOf(Thing(dish))).Rest(0.2f);
        Assert.True(Thing(dish).IsMoving);
    }

    /// <summary>Out of the crate in the kitchen, and out of the picnic basket.</summary>
    [Theory]
    [InlineData("corn")]
    [InlineData("hot-dog")]
    public void NotOnlyRawFoodIsGrilled(string dish)
    {
        Open("Terrace", End);
        var food = Resources.Get<Template>("food/" + dish)!.Copy(new Vector3(The<Grill>("brick-grill/grate").WorldPosition + new Vector2(0, 1.2f), 0)).First<WFEFoodItem>()!;
        stage.Wait(0.5f);
        // Dropped by finger instead of by Receive, so the grate itself has to accept the food.
        finger.Down(MiddleOf(food)).Rest(0.2f).Move(The<Grill>("brick-grill/grate").WorldPosition + new Vector2(0, 0.3f)).Rest(0.2f).Up().Rest(0.5f);
        TapOn(The<WFClickableObject>("brick-grill/body"), 0.1f);
        stage.Wait(12);
        Assert.Equal(("grate", true), (food.Object.Parent?.Name, food.isCooked));
    }

    [Fact]
    public void ATeapotWhistlesOnTheStoveAndBreadBakesBelow()
    {
        Open("Terrace", End);
        var stove = Scenes.All<WFCHomeStove>()[0];
        // The pattern matches only a source that is playing and has a clip of that name; one
        // without a clip is passed over.
        static bool Whistles() => Scenes.All<SoundSource>().Exists(static one => one is { IsPlaying: true, Clip.Name: "kettle-whistle" });
        TapOn(stove, 0.1f);
        stage.Wait(0.5f);
        Assert.True(Whistles());
        TapOn(stove, 0.1f);
        // No wait in between: the whistle has to stop with the tap itself.
        Assert.False(Whistles());

        // What bakes behind the shut door is done, and can be taken when that is open.
        var door = Named<WFEDoor>("oven-door");
        stage.Wait(5);
        TapOn(door, 0.1f);
        stage.Wait(0.5f);
        Assert.True(Thing("muffin").Object.First<WFEFoodItem>()!.isCooked);
        finger.Down(MiddleOf(Thing("muffin"))).Rest(0.2f);
        Assert.True(Thing("muffin").IsMoving);
    }

    [Fact]
    public void TheOvenHumsOnlyUntilAllIsDone()
    {
        Open("Terrace", End);
        stage.Wait(5);
        Assert.Null(Heard("oven"));
        var (door, oven) = (Named<WFEDoor>("oven-door"), The<WFSocket>("garden-stove/oven"));
        TapOn(door, 0.1f);
        stage.Wait(0.5f);
        oven.Discard(oven.FirstChild!);
        var steak = Thing("steak");
        // The steak may lie in no socket at all, in which case there is nothing to leave.
        steak.CurrentSocketParent?.Remove(steak);
        Assert.True(oven.Receive(steak));
        stage.Wait(0.5f);
        TapOn(door, 0.1f);
        stage.Wait(1);
        // Heard 1 after the door was shut on raw food, and silent 5 later when it is done. The
        // silence at the start shows that finished food alone makes no hum.
        Assert.NotNull(Heard("oven"));
        stage.Wait(5);
        Assert.Null(Heard("oven"));
    }

    [Fact]
    public void TheNextMelonIsAsSmallAsItsFridge()
    {
        Open("Terrace", 0.9f);
        stage.Wait(1);
        var melon = Named<WFDraggableObject>("melon");
        var (size, foot) = (melon.Transform.WorldScale.X, melon.Physics.SupportBottom);
        melon.DestroyMe();
        stage.Wait(40);
        // Still the same variable after DestroyMe: the melon comes back as the same object, so its
        // size and foot can be compared with those from before.
        Assert.Equal(size, melon.Transform.WorldScale.X, 0.01f);
        Assert.Equal(foot, melon.Physics.SupportBottom, 0.05f);
    }
}
