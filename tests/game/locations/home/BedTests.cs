/*
 * Checks that blankets and pillows follow who sleeps in a bed, also after the room is opened
 * again. The tests open the bedroom, move or tap people and pillows with a simulated finger, and
 * compare the blanket's active flag and the pillows' sprite names with what they expect; one
 * instead watches a tapped sleeper frame by frame. The helpers look the bed up in the loaded
 * scenes at each call, so Open has to come first.
 */
using Wrenfold.Custom.Hotel;

namespace Wrenfold.Tests;

/// <summary>Beds with pillows: who lies there, and what that changes.</summary>
public sealed class BedTests : AtHome
{
    static T Bed<T>() where T : PillowBed => Scenes.All<T>()[0];

    /// <summary>
    /// A sprite named "a/b/lying" gives "lying". A place without a pillow throws here instead of
    /// giving a look.
    /// </summary>
    static string LookOf(WFEMultipleSocketTarget place) => place.Object.FirstBelow<WFEPillow>()!.WFO!.Sprites!.MainSprite!.Sprite!.Name.Split('/')[^1];

    /// <summary>
    /// The var pattern matches whatever it gets; it is there to name the bed inside one expression,
    /// so that all three values come from the same lookup.
    /// </summary>
    static (bool, string, string) Wide => Bed<WFEBedOptimized>() is var bed ? (bed.blanket.Target!.Active, LookOf(bed.pillowTarget1!), LookOf(bed.pillowTarget2!)) : default;

    [Fact]
    public void TwoSleepInTheWideBedAndTwoSitOnItsEdge()
    {
        Open("Bedroom", 0.1f);
        Assert.Equal((false, "standing", "standing"), Wide);
        var places = Bed<WFEBedOptimized>().sleepSocket!;
        // Both sleepers are let go at the same point, so the second has to get the place that the
        // first left free.
        TakeOut(Person("grandma"), places.WorldPosition + new Vector2(0.5f, 0.5f));
        Assert.Equal((true, "lying", "standing"), Wide);
        TakeOut(Person("father"), places.WorldPosition + new Vector2(0.5f, 0.5f));
        Assert.Equal((true, "lying", "lying"), Wide);
        foreach (var (name, edge) in new[] { ("big-brother", 0), ("big-sister", 1) })
        {
            var seat = Bed<WFEBedOptimized>().sitSockets[edge];
            TakeOut(Person(name), seat.WorldPosition + new Vector2(0, -0.2f));
            Assert.Equal((name, CharState.Sitting), (seat.FirstChild?.Name, Person(name).charState));
        }

        Open("Bedroom", 0.1f);
        Assert.Equal((true, "lying", "lying"), Wide);
        Assert.All(new[] { "grandma", "father" }, static name => Assert.Equal(CharState.Sleeping, Person(name).charState));
        // Grandma's pillow stands up again, but the blanket stays until father, the last sleeper,
        // has gone too.
        CarryByHead("grandma", new(5, -1.2f));
        Assert.Equal((true, "standing", "lying"), Wide);
        CarryByHead("father", new(7, -2));
        Assert.Equal((false, "standing", "standing"), Wide);
    }

    /// <summary>Whoever sits on the edge hides the rest.</summary>
    void CarryByHead(string sleeper, Vector2 away) =>
        finger.Drag(Person(sleeper).visualData.headRenderer!.Transform.Position.Flat(), Person(sleeper).WorldPosition + away + new Vector2(0, 2)).Rest(1.5f);

    [Fact]
    public void PillowsFindABedAndLieFlatElsewhere()
    {
        Open("Bedroom", 0.2f);
        var bed = Bed<WFEBedOptimized>();
        WFDraggableObject[] pillows = [bed.pillowSocket!.DraggablesList[0], bed.pillowSocket.DraggablesList[1]];
        foreach (var pillow in pillows)
        {
            // C# evaluates the argument of Move after Down and Rest have run, so the way is
            // measured from where the held pillow is by then.
            finger.Down(pillow.WorldPosition).Rest(0.2f).Move(pillow.WorldPosition + new Vector2(5, -1.2f)).Rest(0.1f).Up().Rest(1.5f);
            Assert.Equal("lying", pillow.Sprites!.MainSprite!.Sprite!.Name.Split('/')[^1]);
        }
        // Nobody's head changes a pillow on the floor.
        TakeOut(Person("grandma"), bed.sleepSocket!.WorldPosition + new Vector2(0.5f, 0.5f));
        Assert.All(pillows, static pillow => Assert.Equal(Vector2.Zero, pillow.Sprites!.LocalPosition));
        finger.Down(MiddleOf(pillows[1])).Rest(0.2f).Move(bed.pillowSocket.WorldPosition).Rest(0.1f).Up().Rest(1);
        // Only the pillow that was second in the list is back, so it now fills the first target,
        // and it lies because grandma sleeps there.
        Assert.Equal("lying", LookOf(bed.pillowTarget1!));
    }

    [Fact]
    public void ABedForOneHasRoomAgainWhenItsSleeperLeaves()
    {
        Open("Bedroom", 0.45f);
        var bed = Bed<WFEBed>();
        (bool, string) State() => (bed.blanket!.Object.Active, LookOf(bed.pillowTarget1!));
        Assert.Equal((true, "lying"), State());
        Carry(Person("little-cousin"), bed.WorldPosition + new Vector2(4, -1));
        Assert.Equal((false, "standing"), State());
        for (var night = 0; night < 2; night++)
        {
            TakeOut(Person("big-sister"), bed.sleepSocket!.WorldPosition + new Vector2(0.5f, 0.4f));
            Assert.Equal((true, "lying"), State());
            Carry(Person("big-sister"), bed.WorldPosition + new Vector2(4, -1));
            Assert.Equal((false, "standing"), State());
        }
    }

    /// <summary>They would get up in bed and tip over.</summary>
    [Fact]
    public void ASleeperWhoIsTappedStandsInNoPicture()
    {
        Open("Bedroom", 0.45f);
        var sleeper = Person("little-cousin");
        var place = sleeper.Head!.Transform.Position;
        finger.Down(MiddleOf(sleeper));
        for (var frame = 0; frame < 20; frame++)
        {
            // Frames 0 to 2 expect sitting. Frame 2 lifts the finger instead of advancing the
            // stage, so frame 3 must already find the sleeper asleep. The frame number stands in
            // both tuples to show up in a failure message.
            Assert.Equal((frame, frame < 3 ? CharState.Sitting : CharState.Sleeping), (frame, sleeper.charState));
            if (frame == 2) finger.Up();
            else stage.Frames(1);
        }
        Assert.True(Vector3.Distance(place, sleeper.Head!.Transform.Position) < 0.1f);
    }
}
