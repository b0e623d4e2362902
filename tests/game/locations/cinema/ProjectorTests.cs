using Wrenfold.Custom.Cinema;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

/// <summary>The projector with its two eyes, of which one holds the film.</summary>
public sealed class ProjectorTests() : InPlace("cinema")
{
    static WFCCinemaProjector Projector => The<WFCCinemaProjector>("projector/button");

    static Vector2 Face => At("projector") + new Vector2(0, 2.3f);

    static Vector2 Lever => At("projector") + new Vector2(0, 0.7f);

    [Fact]
    public void ItRunsWithAFilmInItsShutCaseOnly()
    {
        Open("ProjectionRoom");
        stage.Wait(1);
        finger.Tap(Face).Rest(0.5f);
        Assert.True(Projector.isOn);
        finger.Tap(At("projector/case")).Rest(0.5f);
        Assert.False(Projector.isOn);
        Carry(The<WFSocket>("reel-place").FirstChild!, At("projector") + new Vector2(-3, -1));
        Assert.Equal(0, The<WFSocket>("reel-place").Count);
        finger.Tap(At("projector/case")).Rest(0.5f).Tap(Face).Rest(0.5f);
        Assert.False(Projector.isOn);
    }

    [Theory, InlineData(1), InlineData(2)]
    public void TheFirstReelFillsItsEyeAndIsTakenByItsRim(int days)
    {
        for (var day = 0; day < days; day++) Open("ProjectionRoom");
        stage.Wait(1);
        var eye = The<WFSocket>("reel-place").WorldPosition;
        finger.Tap(eye).Rest(0.5f);
        finger.Down(eye + new Vector2(0, 0.7f)).Rest(0.3f).Move(eye + new Vector2(-3, -4), 0.6f).Rest(0.2f).Up().Rest(1);
        Assert.Equal(0, The<WFSocket>("reel-place").Count);
    }

    [Fact]
    public void BothEyesShowTheColoursOfTheirReelAlsoTomorrow()
    {
        Open("ProjectionRoom");
        stage.Wait(1);
        var eye = The<WFSocket>("reel-place").WorldPosition;
        finger.Tap(eye).Rest(0.5f);
        Carry(The<WFSocket>("reel-place").FirstChild!, At("projector") + new Vector2(-3, -1));
        Carry("film-shelf/top/reel-teal", eye);
        finger.Tap(eye + new Vector2(1.2f, 0)).Rest(0.5f);
        for (var day = 0; day < 2; day++)
        {
            foreach (var (part, look) in new[] { ("film-left", "mounted"), ("film-right", "mounted"), ("spokes-left", "mounted-spokes"), ("spokes-right", "mounted-spokes") })
                Assert.EndsWith("reel-teal/" + look, The<SpriteDisplay>("projector/" + part).Sprite!.Name);
            Open("ProjectionRoom");
            stage.Wait(1);
        }
    }

    [Fact]
    public void TheOtherEyeKeepsItsFilmUntilTheCaseIsShutWithoutOne()
    {
        Open("ProjectionRoom");
        stage.Wait(1);
        var eye = The<WFSocket>("reel-place").WorldPosition;
        var film = The<Transform>("projector/film-left").Object;
        finger.Tap(eye).Rest(0.5f);
        Assert.True(film.Active);
        Carry(The<WFSocket>("reel-place").FirstChild!, At("projector") + new Vector2(-3, -1));
        Assert.True(film.Active);
        finger.Tap(eye + new Vector2(1.2f, 0)).Rest(0.5f);
        Assert.False(film.Active);
    }

    [Fact]
    public void AReelThatIsHeldWhileAnotherFingerShutsTheCaseIsSeenThereAgain()
    {
        Open("ProjectionRoom");
        stage.Wait(1);
        var eye = The<WFSocket>("reel-place").WorldPosition;
        finger.Tap(eye).Rest(0.5f);
        finger.Down(eye + new Vector2(0, 0.7f)).Rest(0.3f);
        stage.Finger(1).Tap(eye + new Vector2(1.2f, 0));
        finger.Up().Rest(1);
        Assert.Equal(1, The<WFSocket>("reel-place").Count);
        foreach (var part in (string[])["film-left", "film-right", "spokes-left", "spokes-right"]) Assert.True(The<SpriteDisplay>("projector/" + part).Object.Active, part);
    }

    [Fact]
    public void TooFastItBurnsAndRunsAgainAlsoTomorrow()
    {
        Open("ProjectionRoom");
        stage.Wait(1);
        finger.Tap(Lever).Rest(0.5f).Tap(Lever).Rest(0.5f);
        for (var day = 0; day < 2; day++)
        {
            finger.Tap(Face).Rest(2);
            Assert.True(Projector.isOn);
            stage.Wait(2);
            Assert.False(Projector.isOn);
            Assert.True(The<WFEFire>("projector/fire").fireHealth > 0);
            Open("ProjectionRoom");
            stage.Wait(4);
            Assert.False(Projector.isOn);
            Assert.Equal(3, The<WFCCinemaSetSpeed>("projector/lever").stateNr);
        }
        finger.Tap(Face).Rest(1).Tap(Lever).Rest(4);
        Assert.True(Projector.isOn);
    }

    [Fact]
    public void TheExtinguisherPutsTheProjectorOut()
    {
        Open("ProjectionRoom");
        stage.Wait(1);
        finger.Tap(Lever).Rest(0.5f).Tap(Lever).Rest(0.5f).Tap(Face).Rest(4);
        var fire = The<WFEFire>("projector/fire");
        Assert.True(fire.fireHealth > 0.9f);
        var thing = Thing("extinguisher");
        var nozzle = thing.Object.First<WFEExtinguisher>()!.hitPoint;
        finger.Down(thing.WorldPosition).Rest(0.2f).Move(fire.WorldPosition - nozzle + new Vector2(0, 0.3f), 0.5f).Rest(5);
        Assert.Equal(0, fire.fireHealth);
        finger.Move(At("projector") + new Vector2(3, -0.8f), 0.4f).Up().Rest(1);
        finger.Tap(Face).Rest(4);
        Assert.True(fire.fireHealth > 0.9f);
    }

    [Fact]
    public void ATinShowsItsFilmWithoutItsCapOnly()
    {
        Open("ProjectionRoom", 1);
        stage.Wait(1);
        var tin = At("top/film-tin");
        Carry("top/film-tin/cap-place/tin-cap", tin + new Vector2(-1, -3.1f));
        Assert.Equal(0, The<WFSocket>("top/film-tin/cap-place").Count);
        var film = The<WFSocket>("top/film-tin/film-place").FirstChild!;
        Assert.True(film.Object.IsShown);
        Open("ProjectionRoom", 1);
        stage.Wait(1);
        film = The<WFSocket>("top/film-tin/film-place").FirstChild!;
        Assert.True(film.Object.IsShown);
        Carry(Thing("tin-cap"), tin);
        Assert.Equal(1, The<WFSocket>("top/film-tin/cap-place").Count);
        Assert.False(film.Object.IsShown);
    }
}
