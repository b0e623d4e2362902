/*
 * Brings a hammer to a pad by finger, starts a Strike of three strokes and checks that it ends at
 * rest and unlocked, whether time, a save or a lifted finger comes first.
 */
namespace Wrenfold.Tests;

public sealed class StrikeTests : IDisposable
{
    readonly Location location = new();

    public void Dispose() => location.Dispose();

    [Theory]
    [InlineData("time", 1)]
    [InlineData("save", 0)]
    [InlineData("finger", 1)]
    public void AHammerThatIsBroughtToItsTargetStrikesAndIsFreeAgain(string end, int blows)
    {
        var pad = location.Middle();
        var (hammer, other) = (Location.Thing("hammer", pad - new Vector2(4, 0)), Location.Thing("other", pad - new Vector2(7, 0)));
        location.stage.Wait(1);
        var (hits, pictures) = (0, hammer.Sprites!.Transform);
        var strike = new Strike(hammer);
        location.finger.Down(hammer.WorldPosition).Rest(0.3f).Move(pad + new Vector2(1, 0));
        Assert.True(strike.Start(hammer, pictures, pad, new(60, 0.3f), new(-30, 0.2f) { Then = () => hits++ }, new(0, 0.2f)));
        Assert.False(strike.Start(other, other.Sprites!.Transform, pad, new Stroke(60, 0.3f)));
        // The finger moves on by a unit, but the hammer is held at the pad while its picture
        // turns.
        location.finger.Move(pad + new Vector2(2, 0)).Rest(0.1f);
        Assert.Equal(pad.X, hammer.WorldPositionX, 0.01f);
        Assert.NotEqual(0, pictures.LocalAngles.Z);

        // A child lets go at once, and the blow still lands.
        if (end == "finger") location.finger.Up();
        if (end == "save") location.Save();
        else location.stage.Wait(1);
        // The strokes take 0.7 s, so a wait of 1 s includes the blow; a save at about 0.1 s goes
        // straight to rest and the hit is not counted.
        Assert.Equal((blows, 0, false, false), (hits, pictures.LocalAngles.Z, hammer.lockPosition, strike.IsRunning));
    }
}
