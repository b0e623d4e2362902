/*
 * Runs the bathtub through filling, waiting and draining, and tries the duck, the mouth spray and
 * the octopus with the finger. Tub, Level and Swimming read the scene anew, so they can be
 * compared before and after Open, which stands for the next day. The swimming area exists just
 * while there is enough water, so its absence is a result in itself. The waits follow the tub's
 * timing: a pause after the tap is shut, then the ducks are out, then the tub is empty.
 */
namespace Wrenfold.Tests;

/// <summary>The bathtub with its ducks, and the spray for fresh breath.</summary>
public sealed class BathTests : AtHome
{
    static WFEGrandparentsSinkController Tub => The<WFEGrandparentsSinkController>("bathtub");

    /// <summary>
    /// The water's height is a vertical scale, 1 for full and 0 for empty.
    /// </summary>
    static float Level => Tub.scaleThis!.LocalScale.Y;

    /// <summary>How many swim there; -1 without water.</summary>
    static int Swimming => Scenes.First<WFEDuckSwimmingArea>()?.Object.First<WFSocket>()!.Count ?? -1;

    /// <summary>
    /// Reached through the swimming area, so it needs water in the tub and a duck on it.
    /// </summary>
    static WFEDuck Duck => Scenes.First<WFEDuckSwimmingArea>()!.Object.FirstBelow<WFEDuck>()!;

    void Turn() => finger.Tap(Tub.co1!.WorldPosition).Rest(0.1f);

    /// <summary>
    /// The query runs anew each time it is enumerated, so a caller who wants to keep a state has to
    /// copy it, as ToArray does below.
    /// </summary>
    static IEnumerable<bool> Handle => Tub.co1!.Object.AllBelow<SpriteDisplay>().Select(static look => look.Enabled);

    [Fact]
    public void TheTubDrainsAfterAWhileAndThrowsOutItsDucks()
    {
        Open("Bathroom", 0.2f);
        Assert.Equal((1, 2), (Level, Swimming));
        Turn();
        stage.Wait(1);
        Assert.Equal((true, 2), (Tub.isPlaying, Swimming));
        // With the tap shut the tub stays full for the next 2.5 seconds. After 1.2 more the
        // swimming area is gone, and four seconds later the tub is empty.
        Turn();
        stage.Wait(2.5f);
        Assert.Equal((false, 1), (Tub.isPlaying, Level));
        stage.Wait(1.2f);
        Assert.Equal(-1, Swimming);
        stage.Wait(4);
        Assert.Equal(0, Level);
        // The search covers other rooms too, hence the filter on the path. The thrown-out ducks
        // must lie low, between 0 and 2.
        Assert.All(Scenes.All<WFEDuck>().Where(static duck => duck.Object.Path.StartsWith("Bathroom")), static duck => Assert.InRange(duck.WorldPositionY, 0, 2));

        // Water again: first it rises, then there is something to swim on.
        Turn();
        stage.Wait(1.5f);
        Assert.InRange(Level, 0.4f, 0.7f);
        Assert.Equal(-1, Swimming);
        stage.Wait(2);
        // The ducks stay where they were thrown, so the full tub starts with none.
        Assert.Equal((1, 0), (Level, Swimming));
    }

    [Theory]
    [InlineData("rises")]
    [InlineData("drains")]
    [InlineData("waits")]
    public void TheWaterIsWhereItWasGoingTheNextDay(string what)
    {
        Open("Bathroom", 0.2f);
        Turn();
        stage.Wait(0.5f);
        Turn();
        // One second after shutting the tap the tub is still waiting, while after four it is
        // draining. The rising case goes on from there, lets the tub run empty and opens the tap
        // again.
        stage.Wait(what == "waits" ? 1 : 4);
        if (what == "rises")
        {
            stage.Wait(3);
            Turn();
            stage.Wait(0.5f);
        }
        var (runs, handle) = (Tub.isPlaying, Handle.ToArray());
        for (var day = 2; day <= 3; day++)
        {
            Open("Bathroom", 0.2f);
            // The next day shows where the water was heading, not where it stood: drained is level
            // 0 without a swimming area, rising is full without ducks, and waiting is full with
            // both ducks. The second round checks that reopening changes nothing more.
            Assert.Equal((what == "drains" ? 0 : 1, what switch { "waits" => 2, "rises" => 0, _ => -1 }, runs), (Level, Swimming, Tub.isPlaying));
            Assert.Equal(handle, Handle);
        }
        Turn();
        Assert.NotEqual(runs, Tub.isPlaying);
        // The drained tub is the one case where the turn above starts a filling, so it alone is
        // followed up to a full tub without ducks.
        if (what != "drains") return;
        stage.Wait(4);
        Assert.Equal((1, 0), (Level, Swimming));
    }

    [Fact]
    public void AWoundUpDuckPaddlesToAndFroOnWaterOnly()
    {
        Open("Bathroom", 0.2f);
        var duck = Duck;
        var key = duck.switcher!;
        void Press() => finger.Tap(MiddleOf(key)).Rest(0.1f);
        Press();
        // In the next room nobody hears it paddle.
        Assert.Equal(1, Heard("wind-up")!.Placed);
        var (least, most, turns, side) = (duck.WorldPositionX, duck.WorldPositionX, 0, duck.Scale.X);
        for (var frame = 0; frame < 300; frame++)
        {
            stage.Frames(1);
            (least, most) = (Math.Min(least, duck.WorldPositionX), Math.Max(most, duck.WorldPositionX));
            // A turn shows as a change of the horizontal scale, since the duck is mirrored when it
            // swims the other way.
            if (duck.Scale.X != side) (turns, side) = (turns + 1, duck.Scale.X);
        }
        // The width of the whole path in 300 frames, from the leftmost to the rightmost point.
        Assert.Equal(1.9f, most - least, 0.1f);
        Assert.InRange(turns, 2, 4);
        Press();
        var rest = duck.WorldPositionX;
        stage.Wait(0.5f);
        Assert.Equal(rest, duck.WorldPositionX);

        // In the hand and on the floor it doesn't move, wound up or not.
        Press();
        finger.Down(duck.WorldPosition + new Vector2(0, 0.1f)).Rest(0.1f).Move(new(Tub.WorldPositionX + 3, 1)).Up().Rest(1);
        rest = duck.WorldPositionX;
        Press();
        stage.Wait(0.5f);
        Assert.Equal(rest, duck.WorldPositionX, 0.01f);
    }

    [Fact]
    public void MouthSpraySpraysAtAMouthOnly()
    {
        Open("Bathroom", 0.6f);
        var spray = Thing("mouth-spray");
        var mist = spray.Object.FirstBelow<ParticleEffect>()!;
        var grandma = Person("grandma");
        // Grandma stands 2.5 to the left, so that picking up the bottle does not already bring it
        // to her mouth.
        TakeOut(grandma, new(spray.WorldPositionX - 2.5f, 0.5f));
        finger.Down(MiddleOf(spray)).Rest(0.5f);
        Assert.False(mist.IsEmitting);
        var mouth = grandma.socketData.mouth!.WorldPosition;
        finger.Move(mouth).Rest(0.5f);
        Assert.True(mist.IsEmitting);
        finger.Move(mouth + new Vector2(2, 0)).Rest(0.2f);
        Assert.False(mist.IsEmitting);
        finger.Move(mouth).Rest(0.2f);
        Assert.True(mist.IsEmitting);
        // Let go at the mouth, the bottle must stop as well: it takes both a hand and a mouth to
        // spray.
        finger.Up().Rest(0.1f);
        Assert.False(mist.IsEmitting);
    }

    [Fact]
    public void TheOctopusHoldsOnUntilItIsPulledFarEnough()
    {
        Open("Bathroom", 0.3f);
        var octopus = Thing("clinging-octopus");
        // The second round starts from where the first one left the octopus, so it must cling
        // again in a new place.
        for (var i = 0; i < 2; i++)
        {
            var place = octopus.WorldPosition;
            // A pull of 0.6 is too short: the octopus does not budge, neither during the pull nor
            // after it. The pull of about 1.5 below brings it along with the finger.
            finger.Down(octopus).Rest(0.6f).Move(place + new Vector2(0.6f, 0)).Rest(0.2f);
            Assert.Equal(place, octopus.WorldPosition);
            finger.Up().Rest(1);
            Assert.Equal(place, octopus.WorldPosition);
            finger.Down(octopus).Rest(0.6f).Move(place + new Vector2(1.5f, 0.3f)).Rest(0.2f);
            Assert.Equal(0, Vector2.Distance(finger.Place, octopus.WorldPosition), 0.5f);
            finger.Up().Rest(1);
            // Let go, it stays near that height instead of falling to the floor.
            Assert.True(octopus.WorldPositionX > place.X + 1 && octopus.WorldPositionY > place.Y - 0.3f);
        }
    }
}
