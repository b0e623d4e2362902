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
}
