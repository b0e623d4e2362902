/*
 * Lets toddlers use the slides, tube, ball pit, trampoline, swing, seesaw and climbing house of
 * the daycare playground, and checks where they come to rest and which socket holds them. Places
 * are written as offsets from one world x, and a carried creature is compared with the spot where
 * its ride should end. The tests begin with the overridden Open, which sees to it that the toddler
 * in blue is in the room. Opening a room again stands for the next day, while Go only moves the
 * child elsewhere within the same one.
 */
using Wrenfold.Custom.Home;

namespace Wrenfold.Tests;

public sealed class DaycarePlaygroundTests() : InPlace("daycare")
{
    /// <summary>
    /// World x from which the offsets are counted: Left + 17.3 is 139.3, the top of the long slide.
    /// </summary>
    const float Left = 122;

    static readonly Vector2 top = new(Left + 17.3f, 5.3f), foot = new(Left + 18.34f, 1.93f);

    /// <summary>
    /// Looked up at each use, so that it still finds the right toddler after a room was opened
    /// again.
    /// </summary>
    static WFECharacterController Toddler => Person("toddler-in-blue");

    protected override void Open(string room, float share = 0.5f)
    {
        base.Open(room, share);
        // A toddler in the menu cannot be carried about the room, so they are brought in first.
        // One who is already there is left alone, or the tests of the next morning would lose the
        // place that was kept overnight.
        if (room == "Playground" && Toddler.IsInMenu()) BringIn(Toddler, new(Left + 15.5f, 1));
    }

    static void IsAt(Vector2 place, Creature one) => Assert.InRange(Vector2.Distance(place, one.WorldPosition), 0, 0.1f);

    static void AreApart(Creature[] all)
    {
        // Only X counts, so two who stand at different heights in the same column fail as well:
        // 140 and 140.7 are too close, 140 and 140.9 are far enough apart.
        foreach (var one in all)
            foreach (var other in all)
                Assert.True(one == other || MathF.Abs(one.WorldPosition.X - other.WorldPosition.X) > 0.8f);
    }

    [Fact]
    public void TheLongSlideCarriesAgainAndAgain()
    {
        for (var day = 1; day <= 3; day++)
        {
            Open("Playground", 0.6f);
            for (var i = 0; i < 2; i++)
            {
                Carry(Toddler, top);
                IsAt(foot, Toddler);
            }
            // The third ride has no check of its own. On day 1 the next Open follows it directly,
            // on day 2 the toddler is first carried away from the foot.
            Carry(Toddler, top);
            // The evening comes on the way down.
            if (day == 2) Carry(Toddler, new(Left + 15.5f, 1));
        }
    }

    /// <summary>
    /// The first case starts at the top of the long slide, the second at the door of the climbing
    /// house.
    /// </summary>
    [Theory]
    [InlineData(17.3f, 5.3f)]
    [InlineData(21.5f, 2.6f)]
    public void WhoCameDownInTheEveningIsStillThereInTheMorning(float x, float y)
    {
        Open("Playground", 0.6f);
        Carry(Toddler, new(Left + x, y));
        var evening = Toddler.WorldPosition;
        Open("Playground", 0.6f);
        IsAt(evening, Toddler);
    }

    [Theory]
    [InlineData(17.3f, 18.34f, 1.93f)]
    [InlineData(18.3f, 23.08f, 2.33f)]
    public void WhoSlidesWhileTheChildGoesElsewhereIsAtTheFootAfterwards(float top, float footX, float footY)
    {
        Open("Playground", 0.6f);
        Lift(Toddler);
        // The finger holds the toddler away from their own position, so that offset is added to
        // the goal: a finger 0.5 above them has to go 0.5 above the slide. Letting go by hand
        // after a short rest means that Go comes during the ride. Here top is the parameter, an
        // offset in x, and not the field.
        finger.Move(new Vector2(Left + top, 5.3f) + finger.Place - Toddler.WorldPosition).Rest(0.2f).Up();
        Go("LearnRoom");
        stage.Wait(2);
        Assert.True(Toddler.IsInMenu());
        Go("Playground", 0.6f);
        IsAt(new(Left + footX, footY), Toddler);
        // A ride that is cut off by leaving the room must not leave the toddler at another size.
        Assert.Equal(Vector2.One, Toddler.Scale);
    }

    [Theory]
    [InlineData(17.3f, 5.3f)]
    [InlineData(21.5f, 2.6f)]
    public void WhoIsTappedAtTheFootOfASlideStaysThere(float topX, float topY)
    {
        Open("Playground", 0.6f);
        Carry(Toddler, new(Left + topX, topY));
        // Measured after the ride and hiding the field of the same name, because the second case
        // ends at another foot.
        var foot = Toddler.WorldPosition;
        for (var tap = 0; tap < 2; tap++)
        {
            finger.Tap(MiddleOf(Toddler));
            // Looks at 30 frames in a row, so that a second ride or a short jerk is caught even if
            // it ends at the foot again.
            for (var frame = 0; frame < 30; frame++)
            {
                IsAt(foot, Toddler);
                stage.Frames(1);
            }
        }
        // A finger that brings them back to the top lets them slide again.
        Carry(Toddler, new(Left + 15.5f, 1));
        Carry(Toddler, new(Left + topX, topY));
        IsAt(foot, Toddler);
    }

    [Fact]
    public void WhoIsTakenOffOnTheWayStaysWithTheFinger()
    {
        Open("Playground", 0.6f);
        Lift(Toddler);
        // The toddler is let go over the slide and is still on the way down after 0.6, when the
        // finger takes them again. The ride must then no longer pull at them.
        finger.Move(top + finger.Place - Toddler.WorldPosition).Rest(0.2f).Up().Rest(0.6f);
        var away = new Vector2(Left + 15.5f, 1);
        Carry(Toddler, away);
        IsAt(away, Toddler);
    }

    [Fact]
    public void TheNextOneFindsRoomAtTheFoot()
    {
        Open("Playground", 0.6f);
        Carry(Toddler, top);
        Go("LearnRoom");
        var friend = Person("toddler-in-mint");
        CarryTo("Playground", 0.6f, friend, top);
        IsAt(foot, friend);
        // The friend now has the foot, so the toddler who came down first must have moved aside.
        Assert.True(Vector2.Distance(friend.WorldPosition, Toddler.WorldPosition) > 0.8f);
    }

    [Theory]
    [InlineData(17.3f, 5.3f, 18.34f)]
    [InlineData(21.5f, 2.6f, 22.2f)]
    public void NobodyStandsBeforeTheFootOfASlide(float topX, float topY, float footX)
    {
        Open("Playground", 0.7f);
        // The order matters: the first stands before the foot, the last three units to the left of
        // it, and the slice from 1 on makes the toddler and then the one in yellow ride.
        Creature[] all = [Person("toddler-in-mint"), Toddler, Person("toddler-in-yellow")];
        BringIn(all[0], new(Left + footX, 0.8f));
        BringIn(all[2], new(Left + footX - 3, 0.8f));
        foreach (var rider in all[1..])
        {
            Carry(rider, new(Left + topX, topY));
            stage.Wait(1);
            AreApart(all);
        }
    }

    [Fact]
    public void WhoIsLetGoBeforeTheTrampolineJumpsOnIt()
    {
        Open("Playground", 0.5f);
        var mat = The<WFCHomeJump>("small-trampoline").placement!.WorldPosition;
        Carry(Toddler, mat - new Vector2(0, 0.7f));
        for (var i = 0; i < 60; i++)
        {
            stage.Frames(1);
            // Checked in each of the 60 frames, so that a drop to the ground on the way to the mat
            // fails too.
            Assert.True(Toddler.DraggableObject!.Physics.SupportBottom > mat.Y - 0.2f);
        }
    }

    /// <summary>However high they were when the child left the room.</summary>
    [Fact]
    public void WhoJumpsWhileTheChildIsElsewhereStandsOnTheMatOvernight()
    {
        var heights = new List<float>();
        for (var evening = 0; evening < 3; evening++)
        {
            Open("Playground", 0.5f);
            // The last argument goes 1, 1.23, 1.46, so that the child leaves at another moment of
            // the jump each evening.
            Carry(Toddler.DraggableObject!, The<WFCHomeJump>("small-trampoline").placement!.WorldPosition + new Vector2(0, 0.5f), 1 + evening * 0.23f);
            Go("LearnRoom");
            Open("LearnRoom");
            // The toddler is not in the open room here, so the height comes from the place kept
            // for them, which must have a value.
            heights.Add(Toddler.PlaceInWorld!.Value.Y);
        }
        Assert.InRange(heights.Max() - heights.Min(), 0, 0.02f);
    }

    [Fact]
    public void TheTubeEndsAmongTheBalls()
    {
        Open("Playground", 0.75f);
        for (var i = 0; i < 2; i++)
        {
            Carry(Toddler, new(Left + 18.3f, 5.3f));
            stage.Wait(1);
            Assert.Equal("places", Toddler.DraggableObject.CurrentSocketParent?.Name);
            Assert.Equal(Vector2.One, Toddler.Scale);
            Carry(Toddler, new(Left + 19, 1));
        }
    }

    [Fact]
    public void EverybodyFromTheTubeFindsAPlaceAmongTheBalls()
    {
        Open("Playground", 0.75f);
        Creature[] guests = [Toddler, Person("toddler-in-mint"), Person("toddler-in-yellow")];
        foreach (var guest in guests)
        {
            // Open has already seen to the toddler in blue; the other two have to be brought in.
            if (guest != Toddler) BringIn(guest, new(Left + 19, 0.8f));
            Carry(guest, new(Left + 18.3f, 5.3f));
            stage.Wait(2);
            Assert.Equal("places", guest.DraggableObject.CurrentSocketParent?.Name);
        }
        // Whoever came first has made room, and stands before nobody.
        Assert.Null(Toddler.DraggableObject.CurrentSocketParent);
        AreApart(guests);
    }

    [Fact]
    public void OneClimbsWhereSomethingHangs()
    {
        Open("Playground", 0.75f);
        var (hook, door) = (At("climbing-house/hook"), new Vector2(Left + 21.5f, 2.6f));
        Carry(Toddler, door);
        // What hangs on the hook decides where a climber ends: 1.17 to the right of climb and 0.6
        // below it with the slide, 0.8 and 0.65 with BridgeLather.
        IsAt(At("climbing-house/climb") + new Vector2(1.17f, -0.6f), Toddler);
        // Without the slide nobody can stay.
        finger.Drag(hook + new Vector2(0.1f, 0), new(Left + 18, 0.8f)).Rest(1);
        Assert.Null(Toddler.DraggableObject.CurrentSocketParent);
        Carry(Toddler, door);
        Assert.Null(Toddler.DraggableObject.CurrentSocketParent);
        Carry(Toddler, new(Left + 16.5f, 1));
        Carry("BridgeLather", hook + new Vector2(0.3f, -0.3f));
        Assert.Equal("hook", The<WFDraggableObject>("BridgeLather").CurrentSocketParent?.Name);
        Carry(Toddler, door);
        IsAt(At("climbing-house/climb") + new Vector2(0.8f, -0.65f), Toddler);
    }

    [Fact]
    public void TheSwingSwingsOnTomorrow()
    {
        Open("Playground", 0.25f);
        Carry(Toddler, new(Left + 7, 2.7f));
        Assert.True(Swings());
        Open("Playground", 0.25f);
        Assert.True(Swings());
        Carry(Toddler, new(Left + 9, 1));
        Assert.False(Swings());
        // Nobody sits on the swing any more, so from here on taps alone start and stop it.
        finger.Tap(new Vector2(Left + 7, 5.2f));
        Assert.True(Swings());
        finger.Tap(new Vector2(Left + 7, 5.2f));
        stage.Wait(1.2f);
        Assert.False(Swings());
        Assert.Equal(Left + 7, At("rope-swing/carrier").X, 0.001f);

        // Compares the outermost of twenty readings, as a single one cannot tell a moving rope
        // from a still one. A span of 1.5 or less counts as still. Each call lets two seconds go
        // by, which the steps around it have to allow for.
        bool Swings()
        {
            var (least, most) = (float.MaxValue, float.MinValue);
            for (var i = 0; i < 20; i++)
            {
                stage.Wait(0.1f);
                var x = At("rope-swing/carrier").X;
                (least, most) = (MathF.Min(least, x), MathF.Max(most, x));
            }
            return most - least > 1.5f;
        }
    }

    [Fact]
    public void TheSeesawIsLevelAfterSomebodyGotOffLateInTheEvening()
    {
        Open("Playground", 0.45f);
        Carry(Toddler, At("seesaw/sinks/left") + new Vector2(0, 0.2f));
        Lift(Toddler);
        // The quick move takes the toddler off just before the day ends, so the seesaw has hardly
        // any time to level itself.
        finger.Move(new(Left + 15.5f, 1), 0.1f).Up();
        Assert.Null(Toddler.DraggableObject.CurrentSocketParent);
        Open("Playground", 0.45f);
        stage.Wait(1);
        Assert.Equal(0, The<Transform>("seesaw/sinks").LocalAngles.Z, 0.01f);
    }

    [Theory]
    [InlineData("soft-steps", "low")]
    [InlineData("seesaw", "sinks/left")]
    public void WhatSomebodySitsOnStaysWhereItIs(string name, string seat)
    {
        Open("Playground", 0.45f);
        var thing = The<WFDraggableObject>(name);
        var place = thing.WorldPosition;
        Carry(Toddler, At($"{name}/{seat}") + new Vector2(0, 0.2f));
        Assert.NotNull(Toddler.DraggableObject.CurrentSocketParent);
        Open("Playground", 0.45f);
        thing = The<WFDraggableObject>(name);
        finger.Drag(place + new Vector2(0.2f, 0.3f), place - new Vector2(1, 1)).Rest(1);
        Assert.Equal(place, thing.WorldPosition);
        Carry(Toddler, new(Left + 15.5f, 0.8f));
        // The same drag as before, now with the seat empty. That it moves the thing proves that
        // the first drag had hold of it and was refused because of the sitter.
        finger.Drag(place + new Vector2(0.2f, 0.3f), place - new Vector2(1, 1)).Rest(1);
        Assert.NotEqual(place, thing.WorldPosition);
    }

    [Fact]
    public void TheBallsInThePitNeverRunOutAndGoBackIn()
    {
        Open("Playground", 0.9f);
        Vector2 Pit() => At("ball-pit/supply") + new Vector2(0, 0.65f);
        WFDraggableObject Latest() => The<WFClickSpawner>("ball-pit/supply").SpawnedDraggable!;
        for (var ball = 0; ball < 12; ball++)
        {
            // The day ends once after six balls, so the supply has to go on giving them out
            // afterwards.
            if (ball == 6) Open("Playground", 0.9f);
            finger.Drag(Pit(), new(Left + 21 + ball * 0.3f, 0.8f)).Rest(1);
            Assert.InRange(Latest().WorldPositionY, 0, 1);
        }
        var home = The<Transform>("ball-pit/supply/pool");
        // Counted just before the ball is carried back, so one child more means that this ball
        // went into the pool.
        var waiting = home.Children.Count;
        Carry(Latest(), Pit());
        Assert.Equal(waiting + 1, home.Children.Count);
    }
}
