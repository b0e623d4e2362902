/*
 * Plays the living room and the bedroom of the flat. In the living room a robot clears the floor,
 * and posters, lamps and speakers answer to what is done to them. In the bedroom a rug covers a
 * trapdoor with a hideout beneath, so the rug has to be rolled up before the door can open, and
 * the door shut before the rug can go back. Most waits are chosen to fall before or after a
 * change, so they belong to the asserts that follow them. Opening the same room again stands for
 * the next day.
 */
using Wrenfold.Custom.Street;

namespace Wrenfold.Tests;

public sealed class FlatTests() : InPlace("street")
{
    /// <summary>
    /// Positions in the living room are written as an offset from this X: Living + 5 is 545.
    /// </summary>
    const float Living = 540, Bedroom = 600;

    [Fact]
    public void TheRobotTakesAwayWhatFallsDownAndLeavesWhatIsPickedUpAgain()
    {
        Open("FlatLiving", 0.2f);
        var cookie = The<WFDraggableObject>("cookie");
        var robot = The<Transform>("crumb-robot/robot");
        // Where the robot stands before anything has fallen. It has to be back at this X after
        // each errand.
        var home = robot.Position.X;
        Carry(cookie, new(Living + 5, 0.8f), 1);
        Carry(cookie, new(Living + 2.5f, 3.5f), 0);
        // In the hand for six seconds, the cookie is nothing to fetch, so the robot has to have
        // turned back home without it.
        finger.Down(MiddleOf(cookie)).Rest(6);
        Assert.Equal(home, robot.Position.X, 0.01f);
        finger.Up();
        Carry(cookie, new(Living + 6, 0.8f), 8);
        Assert.False(cookie.Object.IsShown);
        Assert.Equal(home, robot.Position.X, 0.01f);
        // With nothing left to fetch a tap sends it along its floor.
        finger.Tap(The<WFClickableObject>("crumb-robot/robot/front")).Rest(1);
        // The upper limit of half a unit from home proves that it has set out, the lower one that
        // it stays on its own stretch.
        Assert.InRange(robot.Position.X, home - 6, home - 0.5f);
        stage.Wait(8);
        Assert.Equal(home, robot.Position.X, 0.01f);
        // The floor is clean up to the wall.
        var remote = The<WFDraggableObject>("remote");
        Carry(remote, new(Living + 7, 1.9f), 1);
        Assert.InRange(remote.Physics.SupportBottom, 1.6f, 1.95f);
        stage.Wait(5);
        // Only the strip around the place where the remote was dropped is ruled out, since the
        // robot may lay it down elsewhere.
        Assert.NotInRange(remote.WorldPositionX, Living + 6, Living + 8);
        // What it has put back on the rug it leaves there.
        stage.Wait(2);
        finger.Tap(The<WFClickableObject>("crumb-robot/robot/front")).Rest(1);
        // It goes for a ride only with nothing to fetch, so setting out shows that the remote no
        // longer counts as litter.
        Assert.InRange(robot.Position.X, home - 6, home - 0.5f);
    }

    [Fact]
    public void TwoOwlsAreNoLouderThanOneRadio()
    {
        Open("FlatLiving");
        // The volumes of those that play are added up: two at full volume would make 2.
        Assert.Equal(1, The<WFCStreetSpeakers>("owl-speakers").Object.AllBelow<SoundSource>().FindAll(static one => one.IsPlaying).Sum(static one => one.Volume));
    }

    [Fact]
    public void NobodyIsTakenAwayWithTheBoardThatTheySitOn()
    {
        Open("FlatLiving", 0.2f);
        var (board, baby) = (Thing("skateboard"), Person("baby-from-the-flat"));
        board.WorldPosition = new(Living + 5, 0.8f);
        board.BeginDrop();
        stage.Wait(1);
        // The baby is seated one second after the board was dropped, before the robot has taken
        // it, and from then on the board must not move.
        Assert.True(board.Object.FirstBelow<WFSocket>()!.Receive(baby.DraggableObject));
        stage.Wait(8);
        Assert.Equal((Living + 5, true), (board.WorldPositionX, baby.Object.IsShown));
        // Left behind, it is in the way.
        Carry(baby, new(Living + 1, 0.8f));
        stage.Wait(8);
        // The same board without its rider is fetched within the same eight seconds, so it was the
        // baby that kept the robot away.
        Assert.NotEqual(Living + 5, board.WorldPositionX);
    }

    [Fact]
    public void AWishComesTrueAfterHalfAMinute()
    {
        Open("FlatLiving", 0.7f);
        var poster = The<SpriteDisplay>("wish-calendar/poster-2");
        var wish = The<WFDraggableObject>("remote");
        Carry(wish, At("wish-calendar/poster-2"), 30);
        Assert.False(poster.Enabled);
        // The two checks close in on the moment: the poster is still off after the first thirty
        // seconds and on six seconds later.
        stage.Wait(6);
        Assert.True(poster.Enabled);
        Carry(wish, new(Living + 16, 0.8f));
        Assert.False(poster.Enabled);
    }

    [Fact]
    public void ASecondTapDoesNotChaseTheUnicornOffItsPoster()
    {
        Open("FlatBedroom", 0.5f);
        var (poster, picture) = (The<WFClickableObject>("wobbly-poster"), The<SpriteDisplay>("wobbly-poster"));
        var robot = picture.Sprite;
        finger.Tap(poster).Rest(0.6f);
        var unicorn = picture.Sprite;
        Assert.NotEqual(robot, unicorn);
        // This tap comes while the unicorn is shown and must change nothing. The old picture
        // returns by itself within the next three seconds.
        finger.Tap(poster).Rest(0.1f);
        Assert.Equal(unicorn, picture.Sprite);
        stage.Wait(3);
        Assert.Equal(robot, picture.Sprite);
    }

    [Fact]
    public void WhatWasHiddenUnderTheRugIsThereTheNextDay()
    {
        Open("FlatBedroom", 0.7f);
        var door = At("trap-door/door");
        // Both taps go to the same point: the first meets the rug and rolls it up, the second
        // opens the door that was under it.
        finger.Tap(door).Rest(0.5f).Tap(door).Rest(0.8f);
        Carry("rocket", At("hideout") + new Vector2(0, 0.1f));
        Assert.Equal("hideout", The<WFDraggableObject>("rocket").CurrentSocketParent?.Name);
        // The rug is stuck while the door stands open.
        var rug = The<WFCStreetBedroomRugColliderHandler>("trap-door/rug");
        finger.Tap(door + new Vector2(-3.3f, -0.3f)).Rest(0.5f);
        Assert.True(rug.open);
        // A tap above the door shuts it, and the tap that the rug has just ignored now rolls it
        // out.
        finger.Tap(door + new Vector2(0, 0.8f)).Rest(0.5f).Tap(door + new Vector2(-3.3f, -0.3f)).Rest(0.5f);
        Assert.False(rug.open);
        Open("FlatBedroom", 0.7f);
        // The rug lies flat again on the new day, so it takes both taps to get back to the
        // hideout.
        finger.Tap(door).Rest(0.5f).Tap(door).Rest(0.8f);
        Assert.Equal("hideout", The<WFDraggableObject>("rocket").CurrentSocketParent?.Name);
        Assert.True(The<WFDraggableObject>("rocket").Object.IsShown);
    }

    [Fact]
    public void TheTrapdoorStaysShutUnderTheRug()
    {
        Open("FlatBedroom", 0.7f);
        finger.Tap(At("trap-door/door") + new Vector2(0, 0.6f)).Rest(0.5f);
        Assert.False(The<WFEClickObjectAnimation>("trap-door/door").IsOpen());
    }

    [Fact]
    public void ASecondTapThatComesTooSoonForTheTrapdoorLeavesTheRugFreeOnceThatIsShut()
    {
        Open("FlatBedroom", 0.7f);
        var door = At("trap-door/door");
        // No rest lies between the last two taps, so the second one reaches the door while it is
        // still opening. The door has to end up open all the same.
        finger.Tap(door).Rest(0.5f).Tap(door).Tap(door).Rest(0.5f);
        Assert.True(The<WFEClickObjectAnimation>("trap-door/door").IsOpen());
        finger.Tap(door + new Vector2(0, 0.8f)).Rest(0.5f).Tap(door + new Vector2(-3.3f, -0.3f)).Rest(0.5f);
        Assert.False(The<WFEClickObjectAnimation>("trap-door/rug").IsOpen());
    }

    [Fact]
    public void NothingGoesWithTheRugOrTheTrapdoor()
    {
        Open("FlatBedroom");
        var door = At("trap-door/door");
        LieOn("on-rug", 1.2f);
        finger.Tap(door).Rest(1);
        // Without an x nothing is carried: the socks have to have passed from the rug to the floor
        // by themselves when it was rolled up.
        LieOn("on-floor");
        LieOn("on-door", 0);
        // Opens the door under the socks, which have to end on the floor and not go along with it.
        finger.Tap(door + new Vector2(0, -0.3f)).Rest(1);
        LieOn("on-floor");

        // Once it went with them, and it is back the next day.
        WFUtilities.SetParent(Socks.Object, The<Transform>("trap-door/on-door").Object);
        Assert.False(Socks.Object.IsShown);
        Open("FlatBedroom");
        LieOn("on-floor");

        void LieOn(string surface, float? x = null)
        {
            // With an x the socks are first dropped from 1.5 above the door, that far to its side.
            // Zero is an x too, so LieOn("on-door", 0) carries them while LieOn("on-floor") only
            // looks.
            if (x is { } there) Carry(Socks, door + new Vector2(there, 1.5f));
            Assert.Equal((surface, true), (Socks.Object.Parent!.Name, Socks.Object.IsShown));
        }
    }

    [Fact]
    public void WhoeverIsOutOfViewWhenTheRugIsRolledUpComesBackToItsPlace()
    {
        Open("FlatBedroom");
        var (middle, boy) = (At("trap-door"), Person("boy-from-the-flat"));
        Carry(boy, middle + new Vector2(1.7f, 1.6f));
        Assert.Equal("on-rug", boy.Object.Parent!.Name);
        (Screen.Width, Screen.Height) = (1024, 768);
        // The screen of 1024 by 768 shows less of the room's width. Looking five to the left
        // therefore leaves out the boy, who stands 1.7 to the right of the middle, and he goes to
        // the menu.
        Look(middle.X - 5);
        Assert.True(boy.IsInMenu());
        finger.Tap(middle + new Vector2(-1, -0.28f)).Rest(2);
        Assert.True(The<WFCStreetBedroomRugColliderHandler>("trap-door/rug").open);
        Look(middle.X);
        // Rolling up the rug took away the surface he belonged to, yet he has to leave the menu
        // and be visible once his place is in view.
        Assert.Equal((false, true), (boy.IsInMenu(), boy.Object.IsShown));

        // Go wants a share of the room's width, as Open does, so the world X is converted first.
        void Look(float x) => Go("FlatBedroom", Cameras.currentRoom!.ShareOf(x));
    }

    [Fact]
    public void WhoeverStandsInTheHoleLooksOverTheMonster()
    {
        Open("FlatBedroom");
        var door = At("trap-door/door");
        finger.Tap(door).Rest(0.5f).Tap(door).Rest(0.8f);
        var (boy, monster) = (The<WFDraggableObject>("boy-from-the-flat"), The<SpriteDisplay>("monster").Object.FirstAbove<SortGroup>()!);
        Carry(boy, door);
        Assert.True(WFUtilities.IsAInFront(monster, boy.SortingGroup));
        // Who covers whom depends on where the boy is put: at the door the monster is in front of
        // him, 0.8 lower he is in front of the monster.
        Carry(boy, door + new Vector2(0, -0.8f));
        Assert.True(WFUtilities.IsAInFront(boy.SortingGroup, monster));
    }

    /// <summary>
    /// Looked up on each use, so that it finds the socks after the room was opened again as well.
    /// </summary>
    static WFDraggableObject Socks => The<WFDraggableObject>("socks");

    [Fact]
    public void EachSwitchLightsItsLampInTheCupboardOnEveryDay()
    {
        for (var day = 0; day < 2; day++)
        {
            Open("FlatLiving", 1);
            foreach (var colour in (ReadOnlySpan<string>)["honey", "brick", "teal"])
            {
                var light = The<SpriteDisplay>($"glass-cupboard/{colour}-light");
                // On the second day this also shows that the lamps lit the day before have gone
                // out again.
                Assert.False(light.Enabled);
                finger.Tap(The<Collider>($"{colour}-switch").Bounds.Centre.Flat()).Rest(0.5f);
                Assert.True(light.Enabled);
            }
        }
    }

    [Fact]
    public void ALockedToiletIsLockedTomorrow()
    {
        Open("FlatBedroom", 0);
        finger.Tap(The<WFClickableObject>("locked-door/lock")).Rest(0.5f);
        for (var day = 1; day <= 2; day++)
        {
            Assert.True(The<Transform>("locked-door/dummy").Object.Active);
            Assert.False(((IHoldable)The<WFClickableObject>("locked-door/door")).Works);
            // The first round checks the lock just after the tap, the second after the room was
            // opened again. One more opening follows before it is unlocked.
            Open("FlatBedroom", 0);
        }
        finger.Tap(The<WFClickableObject>("locked-door/lock")).Rest(0.5f);
        Assert.True(((IHoldable)The<WFClickableObject>("locked-door/door")).Works);
    }
}
