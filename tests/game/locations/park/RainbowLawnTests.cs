/*
 * Tries the taps, the rainbow, the balloons and the moon of the lawn. Much here goes by time: a
 * cup fills while the stream runs, drawn trails fade, the rainbow leaves and the moon gives the
 * hearts back. The tests therefore let game time pass between a touch and its check, and some
 * interrupt it by opening the game again or changing rooms. The last test needs nothing from the
 * lawn but a running scene.
 */
namespace Wrenfold.Tests;

public sealed class RainbowLawnTests() : InPlace("park")
{
    [Fact]
    public void EachTapFillsTheCupBelowItAndColoursItsStraw()
    {
        static WFECup Cup() => The<WFECup>("star-cup-1");
        static Color Straw() => Cup().Object.Transform.Child("look")!.Child("color")!.Object.First<SpriteDisplay>()!.Color;

        Open("RainbowLawn", 0.1f);
        for (var day = 0; day < 3; day++)
        {
            // Day 1 stops after 0.4 seconds with the stream still at work. Whatever has reached
            // the cup by then must be kept exactly, and the stream must be off after opening.
            finger.Tap(At("rose/tap")).Rest(day == 1 ? 0.4f : 4);
            var (level, straw) = (Cup().scale, Straw());
            Assert.True(level > 0 && straw.G < 0.95f);
            Open("RainbowLawn", 0.1f);
            stage.Wait(1);
            Assert.False(The<SpriteDisplay>("rose/stream").Enabled);
            Assert.Equal((level, straw), (Cup().scale, Straw()));
            // Under another tap it is filled anew once it is empty.
            Cup().scale = 0;
            Carry(Cup().Object.First<WFDraggableObject>()!, The<WFSocket>("sky/place").WorldPosition + new Vector2(0, 0.1f));
            // The cup hangs in the socket and the socket below the tap's own object, hence two
            // parents up.
            Assert.Equal("sky", Cup().Transform.Parent!.Parent!.Name);
            finger.Tap(At("sky/tap")).Rest(4);
            Assert.True(Straw().R < 0.6f, $"{Straw()} {Cup().scale} {day} {The<SpriteDisplay>("sky/stream").Enabled}");
            Carry(Cup().Object.First<WFDraggableObject>()!, The<WFSocket>("rose/place").WorldPosition + new Vector2(0, 0.1f));
            // Back under the first tap and empty, as the next round begins with that one.
            Cup().scale = 0;
        }
    }

    [Fact]
    public void AFingerDrawsWhileTheRainbowIsThere()
    {
        static List<TrailDisplay> Drawn() => Scenes.All<TrailDisplay>();

        Open("RainbowLawn");
        stage.Wait(5);
        var air = At("rainbow") + new Vector2(5.3f, 0.4f);
        for (var stroke = 0; stroke < 2; stroke++)
        {
            finger.Down(air).Move(air + new Vector2(2, 1)).Rest(0.2f);
            // One finger draws six trails at once, and they share a parent that follows it.
            Assert.Equal(6, Drawn().Count);
            Assert.InRange(Vector2.Distance(Drawn()[0].Transform.Parent!.Position.Flat(), air + new Vector2(2, 1)), 0, 0.1f);
            finger.Up().Rest(8);
            Assert.Empty(Drawn());
        }
        // What was drawn last stays a little longer than the rainbow.
        var rainbow = The<WFCFrimble1RainbowColor>("rainbow").Object;
        finger.Down(air);
        // Keeps drawing until the rainbow goes. The 225 steps rest 0.2 seconds each, so after some
        // 45 seconds the loop gives up and the next line fails.
        for (var step = 0; step < 225 && rainbow.Active; step++) finger.Move(air + new Vector2(Chance.Value, 0)).Rest(0.2f);
        Assert.False(rainbow.Active);
        // The rainbow is gone but the finger is still down, so the six trails must still be seen.
        Assert.Equal(6, Drawn().Count(trail => trail.Object.IsShown));
        finger.Up().Rest(8);
        Assert.Empty(Drawn());
        // The bell calls it at once, and so does another day.
        Go("RainbowLawn", 0);
        finger.Tap(The<WFClickableObject>("camel/bell")).Rest(1);
        Assert.True(The<WFCFrimble1RainbowColor>("rainbow").Object.Active);
        stage.Wait(60);
        Assert.False(The<WFCFrimble1RainbowColor>("rainbow").Object.Active);
        Open("RainbowLawn");
        Assert.True(The<WFCFrimble1RainbowColor>("rainbow").Object.Active);
    }

    [Fact]
    public void BalloonsBurstUnderAFinger()
    {
        Open("RainbowLawn", 0.8f);
        stage.Wait(8);
        var balloons = The<ParticleEffect>("rising-balloons");
        var (count, place) = (balloons.Count, balloons.Living[0].Place);
        finger.Tap(place + new Vector2(0, 3));
        // The tap went 3 above the balloon and must burst none. One more may have risen meanwhile.
        Assert.InRange(balloons.Count, count, count + 1);
        // Asked again, because the balloon has moved on since the first tap.
        place = balloons.Living[0].Place;
        finger.Tap(place);
        // One is lost and a new one may have come: of 7 there are 6 or 7 left. As the number alone
        // could hide a miss, the next line also looks for a balloon at that place.
        Assert.InRange(balloons.Count, count - 1, count);
        Assert.DoesNotContain(balloons.Living.ToArray(), balloon => Vector2.Distance(balloon.Place, place) < 0.4f);
        // The burst has a child of its own below the effect, which is gone two seconds later.
        Assert.Equal(3, balloons.Transform.Children.Count);
        stage.Wait(2);
        Assert.Equal(2, balloons.Transform.Children.Count);
    }

    /// <summary>The child may be in another room by then, where somebody else hides the menus.</summary>
    [Fact]
    public void TheMoonGivesBackOnlyWhatItTook()
    {
        static bool HasHearts() => WFHeartsUI.Instance!.Object.Active;

        Open("RainbowLawn");
        var moon = Scenes.First<WFCFrimble1InteractiveMenuSetter>()!;
        finger.Tap(moon).Rest(0.5f);
        Assert.False(HasHearts());
        stage.Wait(8);
        Assert.True(HasHearts());
        finger.Tap(moon).Rest(0.5f);
        Go("Surf");
        Assert.True(HasHearts());
        // Now the wave hides the hearts while the moon's time is still running. When that ends,
        // the moon must not show them, as it already gave them back when the child left.
        The<WFCFrimble1SetMenu>("wave").SetMenu(false);
        stage.Wait(8);
        Assert.False(HasHearts());
    }

    [Fact]
    public void WhatHasNoParticlesIsNotTakenAwayForTheirEnd()
    {
        Open("RainbowLawn", 0.1f);
        var thing = new SceneObject("thing");
        thing.Add<WFCFrimble1DestroyDeadPS>();
        stage.Frames(2);
        // Only the component takes itself off; the object it was put on stays.
        Assert.Equal((false, false), (thing.IsRemoved, thing.Has<WFCFrimble1DestroyDeadPS>()));
    }
}
