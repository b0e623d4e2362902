using Wrenfold.Custom.Apartment;

namespace Wrenfold.Tests;

public sealed class CourtyardTests() : InPlace("apartment")
{
    [Fact]
    public void LettersComeByThemselvesAndNeverRunOut()
    {
        Open("Courtyard", 0.1f);
        The<WFCApartmentLetterSpawner>("post").waitTime = 2;
        for (var day = 0; day < 3; day++)
        {
            Open("Courtyard", 0.1f);
            stage.Wait(12);
            var found = 0;
            for (var box = 1; box <= 6; box++)
            {
                var place = The<WFSocket>($"box-{box}/open/letter");
                found += place.Count;
                place.DiscardAll();
            }
            Assert.True(found >= 2, $"{found} letters on day {day}");
        }
    }

    [Fact]
    public void AFingerTakesALetterOutOfItsBoxAndPutsItBack()
    {
        Open("Courtyard", 0.1f);
        for (var day = 1; day <= 2; day++)
        {
            var place = The<WFSocket>("box-2/open/letter");
            if (!place.Object.IsShown) finger.Tap(The<Collider>("box-2").Bounds.Centre.Flat()).Rest(0.4f);
            var letter = place.FirstChild!;
            Carry(letter, new(66, 0.6f));
            Assert.Equal((0, null), (place.Count, letter.CurrentSocketParent));
            Carry(letter, place.WorldPosition);
            Assert.Same(letter, place.FirstChild);
            Open("Courtyard", 0.1f);
        }
    }

    [Fact]
    public void ALetterOpensAShutBoxAndFallsFromAFullOne()
    {
        Open("Courtyard", 0.1f);
        var letter = Thing("envelope");
        Carry(letter, The<Collider>("box-5").Bounds.Centre.Flat());
        Assert.Equal((true, true), (letter.CurrentSocketParent == The<WFSocket>("box-5/open/letter"), letter.Object.IsShown));
        Open("Courtyard", 0.1f);
        letter = The<WFSocket>("box-5/open/letter").FirstChild!;
        Carry(letter, The<Collider>("box-2").Bounds.Centre.Flat());
        Assert.Equal((null, true), (letter.CurrentSocketParent, letter.Object.IsShown));
    }

    [Fact]
    public void WhatIsPutIntoABicyclesBasketRidesAlongAndStaysThere()
    {
        Open("Courtyard", 0.5f);
        var basket = The<WFSocket>("cycle/in-basket");
        var (flowers, ball) = (basket.FirstChild!, Thing("soccer-ball"));
        Carry(flowers, ball.WorldPosition + new Vector2(1, 0));
        Assert.Empty(basket.DraggablesList);
        Carry(flowers, basket.WorldPosition + new Vector2(0, 0.5f));
        var front = basket.WorldPosition + new Vector2(0, 0.1f);
        finger.Down(front).Rest(0.2f).Move(front + new Vector2(0.5f, -1), 0.5f).Rest(0.2f).Up().Rest(2);
        Assert.True(Vector2.Distance(front, basket.WorldPosition) > 0.5f);
        Open("Courtyard", 0.5f);
        Assert.Single(The<WFSocket>("cycle/in-basket").DraggablesList);
    }

    [Theory]
    [InlineData("box-1")]
    [InlineData("box-2")]
    public void ALetterBoxShutsByItsHangingLid(string box)
    {
        Open("Courtyard", 0.1f);
        finger.Tap(The<Collider>(box).Bounds.Centre.Flat()).Rest(0.4f);
        Assert.True(The<Transform>($"{box}/open").Object.Active);
        finger.Tap(At($"{box}/open/lid") - new Vector2(0, 0.15f)).Rest(0.4f);
        Assert.False(The<Transform>($"{box}/open").Object.Active);
    }

    [Fact]
    public void TheFrogCatchesTheDragonflyOnceADay()
    {
        Open("Courtyard", 0.7f);
        for (var day = 0; day < 2; day++)
        {
            var before = At("dragonfly");
            for (var passed = 0f; passed < 181 && !The<Transform>("frogpond/eats").Object.Active; passed += 0.5f) stage.Wait(0.5f);
            Assert.True(The<Transform>("frogpond/eats").Object.Active);
            stage.Wait(2);
            Assert.False(The<Transform>("frogpond/eats").Object.Active);
            Assert.NotEqual(before, At("dragonfly"));
            Open("Courtyard", 0.7f);
            Assert.Equal(before, At("dragonfly"));
        }
    }
}
