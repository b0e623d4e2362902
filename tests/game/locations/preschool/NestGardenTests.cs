/*
 * Tends the nest garden: eggs that hatch and bring out flowers, a rabbit that eats what is laid on
 * its patch, and a bed where seeds grow in the rain. Things here run their course in seconds, so
 * each test taps or places something, waits for a known stage and looks again. Look reads the
 * stage of eggs and flowers from the picture they show. Repeated rounds and days prove that each
 * course can begin anew.
 */
using Wrenfold.Custom;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

public sealed class NestGardenTests() : InPlace("preschool")
{
    static string Look(string path) => The<SpriteDisplay>(path).Sprite!.Name.Split('/')[^1];

    [Fact]
    public void FourChicksBringTheFlowersOutAgainAndAgain()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("NestGarden", 0);
            for (var round = 0; round < 2; round++)
            {
                stage.Wait(3);
                foreach (var egg in new[] { "egg", "egg-mint", "egg-powder", "egg-honey" })
                {
                    // Checked before each egg, so the flowers must stay shut with three chicks out
                    // and open only after the fourth.
                    Assert.Equal("bud", Look("flower-bed/rose/head"));
                    // A second tap is one for the chick.
                    finger.Tap(At("eggs/" + egg) + new Vector2(0, 0.5f)).Rest(0.3f).Tap(At("eggs/" + egg) + new Vector2(0, 0.5f)).Rest(1.5f);
                    Assert.Equal("chick", Look("eggs/" + egg));
                }
                stage.Wait(3);
                Assert.Equal("bloom", Look("flower-bed/rose/head"));
                stage.Wait(14);
                // Seventeen seconds after the last chick both are back at their beginning, which
                // the next round needs.
                Assert.Equal(("bud", "egg"), (Look("flower-bed/rose/head"), Look("eggs/egg")));
            }
        }
    }

    [Fact]
    public void TheRabbitLooksOutWhereTheEarthIsTappedAndEatsWhatIsPutThere()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("NestGarden", 0.7f);
            var (patch, rabbit) = (At("rabbit-patch/earth"), The<Transform>("rabbit-patch/rabbit"));
            finger.Tap(patch + new Vector2(0.8f, -0.5f)).Rest(0.3f);
            Assert.True(rabbit.Object.IsShown);
            // The rabbit comes out below the finger, 0.8 to the right of the patch's middle, and
            // not at a fixed place.
            Assert.Equal(patch.X + 0.8f, rabbit.Position.X, 0.01f);
            // A carrot that comes meanwhile is eaten next, and grows again.
            var carrot = Thing("food_002-carrot");
            // Laid down on the other side while the rabbit is still out. Three seconds later it
            // must be eaten and the rabbit gone.
            Carry(carrot, patch + new Vector2(-0.6f, -0.4f));
            stage.Wait(3);
            Assert.False(rabbit.Object.IsShown);
            Assert.Equal(0, Place("earth", "food").Count);
            stage.Wait(35);
            Assert.True(carrot.Object.IsShown);
            // Being shown is not enough: a scale of 1 means the carrot has grown to its full
            // height.
            Assert.Equal(1, carrot.Transform.LocalScale.Y);
        }
    }

    [Fact]
    public void TheRabbitsHoleIsInItsPatchAlsoWhenTheEdgeIsTapped()
    {
        Open("NestGarden", 0.7f);
        finger.Tap(At("rabbit-patch/earth") + new Vector2(-1.5f, 0.1f)).Rest(0.3f);
        var (hole, earth) = (The<SpriteDisplay>("rabbit/mound").Bounds, The<SpriteDisplay>("rabbit-patch/earth").Bounds);
        // The tap is at the left end of the patch, so the left edge of the hole is the one that
        // could stick out.
        Assert.InRange(hole.Left, earth.Left, earth.Right);
    }

    [Fact]
    public void TheRabbitEatsATurnipThatComesWhileItStillChewsTheCarrot()
    {
        Open("NestGarden", 0.7f);
        var patch = Place("earth", "food");
        Assert.True(patch.Receive(Thing("food_002-carrot")));
        stage.Wait(0.9f);
        // Comes 0.9 seconds after the carrot, during the meal. A rabbit that looked for food only
        // on coming out would leave it lying, and the count would stay at one.
        Assert.True(patch.Receive(Thing("food_001-turnip")));
        stage.Wait(3);
        Assert.Equal(0, patch.Count);
    }

    [Fact]
    public void WhatIsSownGrowsWhileTheWheelLetsItRain()
    {
        Open("NestGarden", 1);
        var bed = The<WFESeedHole>("bed-middle/earth");
        // The earth is tapped before the seeds are brought; hasPlant then confirms the sowing
        // before any rain falls.
        finger.Tap(bed.WorldPosition).Rest(1);
        Carry(Thing("tomato-seeds"), bed.WorldPosition + new Vector2(0, 1));
        stage.Wait(4);
        Assert.True(bed.hasPlant);
        var wheel = The<WFClickableObject>("rain-daisy/wheel");
        // While it turns it is deaf.
        finger.Tap(wheel).Rest(0.5f).Tap(wheel.WorldPosition).Rest(12);
        Assert.True(bed.isGrown);
        finger.Tap(wheel).Rest(2);
        Assert.False(The<Transform>("rain-daisy/water").Object.IsShown);
    }
}
