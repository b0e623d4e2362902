/*
 * Checks a fade from its start to its recovery by stepping the stage's clock between StartFade and
 * readings of the picture's alpha, once left to finish and once cut short by hiding the thing.
 */
namespace Wrenfold.Tests;

public sealed class FadeTests
{
    [Fact]
    public void AThingFadesGoesHomeAndIsFreshAgain()
    {
        using var location = new Location();
        WFEFadeObject fade = null!;
        var thing = Location.Thing("Cream", location.Middle(), thing =>
        {
            fade = thing.Object.Add<WFEFadeObject>();
            (fade.fadeDelayTime, fade.fadeTime) = (1, 2);
        });
        location.stage.Wait(1);
        // Read after a second at rest, so the place compared at the end is the one where the thing
        // had settled.
        var home = thing.WorldPosition;
        location.finger.Drag(thing, home + new Vector2(5, 0));
        fade.StartFade();
        var picture = thing.Object.FirstBelow<SpriteDisplay>()!;
        location.stage.Wait(0.9f);
        Assert.Equal(1, picture.Color.A);
        // Now 0.9 + 1.1 = 2 seconds have passed: one of delay and one of the two of fading, hence
        // half the alpha. The next wait reaches 3.5, beyond the end at 3.
        location.stage.Wait(1.1f);
        Assert.Equal(0.5f, picture.Color.A, 0.05f);
        location.stage.Wait(1.5f);
        Assert.Equal(1, picture.Color.A);
        Assert.Equal(home.X, thing.WorldPositionX, 0.1f);
        Assert.False(fade.isFading);
    }

    [Fact]
    public void HiddenInTheMiddleOfItsFadeItCanBeTakenAgain()
    {
        using var location = new Location();
        WFEFadeObject fade = null!;
        var thing = Location.Thing("Cream", location.Middle(), thing =>
        {
            fade = thing.Object.Add<WFEFadeObject>();
            (fade.fadeDelayTime, fade.fadeTime, fade.disableOnFade) = (0, 1, true);
        });
        location.stage.Wait(1);
        fade.StartFade();
        location.stage.Wait(0.5f);
        Assert.False(thing.Physics.Body.Works);
        // Hidden and shown half way through a fade of one second, it must get back both its full
        // colour and a body that a finger can grab.
        thing.Active = false;
        thing.Active = true;
        location.finger.Down(thing).Rest(0.5f);
        Assert.True(thing.IsMoving);
        Assert.Equal(1, thing.Object.FirstBelow<SpriteDisplay>()!.Color.A);
    }
}
