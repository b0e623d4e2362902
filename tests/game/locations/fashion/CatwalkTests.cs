/*
 * Tries out the stage and the room behind it: music discs and lights, backdrops, switches, the
 * camera, and models on their way to the catwalk. A simulated finger works the devices, and the
 * tests read colours, active objects and socket contents. Open starts the place anew, which shows
 * what is kept when the game is closed, while Go only turns to a room or a part of it. Where a
 * person is needed after reopening, they are looked up again by name.
 */
namespace Wrenfold.Tests;

public sealed class CatwalkTests() : InPlace("fashion")
{
    [Theory]
    [InlineData("red", "#FF4A5E")]
    [InlineData("green", "#6EE05A")]
    [InlineData("blue", "#3FB4FF")]
    public void ADiscBringsItsLightAndTheSpeakersBeatUntilItIsTakenOut(string name, string colour)
    {
        var light = Color.Parse(colour);
        // The disc is put in on the first day only; on the second, light and beat have to come
        // back by themselves.
        for (var day = 1; day <= 2; day++)
        {
            Open("Stage", 0.1f);
            if (day == 1) finger.Drag(The<WFDraggableObject>(name + "-disc"), At("crabdesk/player"));
            stage.Wait(0.6f);
            Assert.Equal((light, true), (The<SpriteDisplay>("stage-lights/beam").Color, The<WFEClickObjectAnimation>("speaker").isPlaying));
            // Joins the names of all buttons whose display is off. The result equals the disc's
            // name only if just that one is off; two would give something like "redgreen".
            Assert.Equal(name, string.Concat(new[] { "red", "green", "blue" }.Where(one => !The<SpriteDisplay>("light-buttons/" + one).Enabled)));
            Assert.All(new[] { 1, 2, 3 }, knob => Assert.InRange(The<Transform>("crabdesk/knob-" + knob).LocalPosition.X, -0.65f, 0.65f));
        }
        finger.Drag(The<WFDraggableObject>(name + "-disc"), At("crabdesk") + new Vector2(-1, -1)).Rest(0.5f);
        // Taking the disc out stops the speaker but leaves the beam in its colour.
        Assert.Equal((light, false), (The<SpriteDisplay>("stage-lights/beam").Color, The<WFEClickObjectAnimation>("speaker").isPlaying));
    }

    [Fact]
    public void AnotherDiscTakesThePlaceOfTheFirstAndAButtonsLightIsThereInTheMorning()
    {
        Open("Stage", 0.1f);
        foreach (var name in new[] { "red", "green" })
        {
            // Let go a little beside it.
            finger.Drag(The<WFDraggableObject>(name + "-disc"), At("crabdesk/player") + new Vector2(-0.6f, 0)).Rest(0.6f);
            // Single makes sure that the second disc has replaced the first and does not share the
            // player with it.
            Assert.Equal(name + "-disc", Assert.Single(The<WFSocket>("crabdesk/player").DraggablesList).Name);
        }
        stage.Wait(1);
        Assert.Equal((Color.Parse("#6EE05A"), true), (The<SpriteDisplay>("stage-lights/beam").Color, The<WFEClickObjectAnimation>("speaker").isPlaying));
        var pushedOut = The<WFDraggableObject>("red-disc");
        // The red disc has to lie more than its own width from the player, so that the two do not
        // overlap.
        Assert.True(MathF.Abs(pushedOut.WorldPositionX - At("crabdesk/player").X) > pushedOut.Physics.SeenBounds.Size.X);
        // The button changes the light while the green disc stays in. After reopening, the beam
        // must be blue, not the disc's green, and the speaker must still beat.
        finger.Tap(At("light-buttons/blue")).Rest(0.2f);
        Open("Stage", 0.1f);
        stage.Wait(0.5f);
        Assert.Equal((Color.Parse("#3FB4FF"), true), (The<SpriteDisplay>("stage-lights/beam").Color, The<WFEClickObjectAnimation>("speaker").isPlaying));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    [InlineData(2)]
    [InlineData(4)]
    public void AModelRidesFromThePlateBackstageOntoTheCatwalk(float closedAfter)
    {
        Open("Backstage");
        for (var day = 1; day <= 2; day++)
        {
            var model = Person("model-with-blue-hair");
            // For the second ride the model is fetched from wherever the first one ended and set
            // on the stand again.
            if (day == 2)
            {
                Go("Backstage");
                BringIn(model, At("musicbox/stand"));
            }
            Assert.Same(model.DraggableObject, The<WFSocket>("musicbox/stand").FirstChild);
            // Zero means the ride is watched to its end, for 6 seconds. Other values close the
            // game that long after the press and open it on the stage, where the model must have
            // arrived all the same.
            finger.Tap(At("musicbox/to-the-stage")).Rest(closedAfter > 0 ? closedAfter : 6);
            if (closedAfter > 0) Open("Stage");
            Assert.Contains(Person("model-with-blue-hair").DraggableObject, The<WFSocket>("longcat/walk").DraggablesList);
            // The plate must be empty and at height 9 again, or the second ride could not start
            // like the first.
            Assert.Equal((0, 9), (The<WFSocket>("flying-plate/stand").Count, The<Transform>("flying-plate").Position.Y));
        }
    }

    [Fact]
    public void AModelStepsOntoTheCatwalkAlsoWhenNobodyWatchesTheRide()
    {
        Open("Backstage");
        var model = Person("model-with-blue-hair");
        finger.Tap(At("musicbox/to-the-stage")).Rest(0.3f);
        // Turning back after 0.3 seconds leaves the ride out of sight. The model then waits in the
        // menu and steps onto the catwalk only when the stage is shown.
        Go("Backstage");
        stage.Wait(6);
        Assert.True(model.IsInMenu());
        Go("Stage");
        Assert.Same(The<WFSocket>("longcat/walk").Object, model.Object.Parent);
    }

    [Fact]
    public void EachPullDropsTheNextBackdropAlsoWhenTheGameIsClosedOnItsWay()
    {
        string[] names = ["sky", "water", "sweets"];
        Open("Stage", 0.6f);
        for (var pull = 1; pull <= 7; pull++)
        {
            // The remainder picks the name: pull 1 gives water, 2 sweets, 3 sky, and 7 water
            // again. Each third pull is cut short after 0.4 seconds by reopening, so it is sky
            // that has to be in place without having finished its fall.
            finger.Tap(At("woolrope/rope")).Rest(pull % 3 == 0 ? 0.4f : 1.3f);
            if (pull % 3 == 0) Open("Stage", 0.6f);
            // Only one cloth may be both active and at height exactly 0; one still falling does
            // not count.
            Assert.Equal(names[pull % 3], Assert.Single(names, name => The<Transform>("cloths/" + name) is { Object.Active: true, LocalPosition.Y: 0 }));
        }
    }

    [Fact]
    public void WhatWasLeftOnIsOnInTheMorningAndOnePressTurnsItOff()
    {
        Open("Stage", 0.85f);
        Press();
        Runs(true);
        Open("Stage", 0.85f);
        Runs(true);
        // The second press comes after reopening, so it also shows that the switches know they are
        // on: had they forgotten, it would turn things on again.
        Press();
        Runs(false);

        void Press()
        {
            foreach (var thing in new[] { "woolly/button", "leaffan/button" }) finger.Tap(At(thing)).Rest(0.3f);
            finger.Tap(At("spotlight/head")).Rest(0.5f);
        }

        static void Runs(bool on)
        {
            Assert.Equal((on, on), (The<WFEInstantiateParticleSystem>("woolly/smoke").particleSys!.IsEmitting, The<WFEInstantiateParticleSystem>("leaffan/wind").particleSys!.IsEmitting));
            Assert.Equal(on, The<Transform>("spotlight/head/side/beam").Object.Active);
        }
    }

    [Theory]
    [InlineData(-0.2f)]
    [InlineData(1)]
    public void TheSpotlightLooksAtTheFingerThatTurnsIt(float rise)
    {
        Open("Stage", 1);
        var head = The<Transform>("spotlight-left/head");
        var way = new Vector2(2, rise);
        finger.Drag(At("spotlight-left/head"), At("spotlight-left/head") + way);
        // The head's own x axis, turned into a direction in the world. Its product with the wanted
        // direction is the cosine of the angle between them if the head is not scaled, so 0.99
        // allows about 8 degrees.
        var looks = (head.ToWorld(Vector3.UnitX) - head.Position).Flat();
        Assert.InRange(Vector2.Dot(looks, Vector2.Normalize(way)), 0.99f, 1.01f);
    }

    [Fact]
    public void TheCameraFilmsForTheScreensAndThenTheyAreDark()
    {
        Open("Stage", 1);
        // Three steps in a circle, ready, on and off, followed past the start to show that it
        // repeats. The screens are blank except when filming, red shines only when ready and green
        // only when on.
        foreach (var (look, blank, red, green) in new[] { ("ready", true, true, false), ("on", false, false, true), ("off", true, false, false), ("ready", true, true, false), ("on", false, false, true) })
        {
            finger.Tap(At("telecam/camera-lever")).Rest(0.4f);
            Assert.Equal(look, Assert.Single(new[] { "off", "ready", "on" }, place => The<Transform>("telecam/camera-lever/" + place).Object.Active));
            Assert.Equal((blank, red, green), (The<Transform>("screen-2/pictures/blank").Object.Active, The<Transform>("telecam/red-light").Object.Active, The<Transform>("telecam/green-light").Object.Active));
        }
    }

    [Fact]
    public void WhoseEndOfTheCatwalkIsOutOfViewStaysInTheTrayWhileOthersStepOntoIt()
    {
        Open("Stage", 0.7f);
        var (walk, woman, man) = (The<WFSocket>("longcat/walk"), Person("model-with-pink-hair"), Person("fashion-photographer"));
        BringIn(woman, new(walk.Collider!.Bounds.Right - 0.6f, walk.WorldPositionY));
        // Turns the view away from the right end, where the woman is to stand, before the man is
        // brought in near the left end.
        Go("Stage", 0.2f);
        BringIn(man, new(walk.Collider.Bounds.Left + 2, walk.WorldPositionY));
        Assert.Contains(man.DraggableObject, walk.DraggablesList);
        // A height below zero shows that she is not on the catwalk yet; she takes her place once
        // that end is in view again.
        Assert.True(woman.WorldPositionY < 0);
        Go("Stage", 0.7f);
        Assert.Equal(walk.Collider.Bounds.Right - 0.69f, woman.WorldPositionX, 0.01f);
    }

    [Fact]
    public void WhatLiesOnATappedGarmentStaysWhereItIs()
    {
        Open("Backstage", 1);
        stage.Wait(0.5f);
        var pile = The<WFSocket>("pile/pile").DraggablesList;
        // The pile's list runs from the bottom to the top, so the first is the lowest and the last
        // the highest.
        var (lowest, highest) = (pile[0], pile[^1]);
        var (seen, height) = (lowest.Physics.DraggableCollider!.Bounds, highest.WorldPositionY);
        // Touches the lowest garment just above its bottom edge. The finger stays down, so the
        // highest one is compared while the lowest is moving.
        finger.Down(new Vector2(seen.Centre.X, seen.Bottom + 0.2f)).Rest(0.2f);
        Assert.True(lowest.IsMoving);
        Assert.Equal(height, highest.WorldPositionY, 0.01f);
    }
}
