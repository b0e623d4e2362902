/*
 * Checks the fires and lamps of the street room on their own, with no mission chosen first. Each
 * test opens "Mision", finds an object by its path, changes it directly or by taps, and mostly
 * lets stage time or frames pass before it reads the result.
 */
using Wrenfold.Custom.FireStation;

namespace Wrenfold.Tests;

public sealed class MissionSceneTests() : InPlace("firestation")
{
    [Fact]
    public void AFireGoesOutUnderWaterAndBurnsOverNight()
    {
        Open("Mision");
        // Looks the fire up on each call, so reads after the second Open concern the object
        // present then.
        WFCMissionFire Fire() => The<WFCMissionFire>("fires/fire");
        Fire().Set(true);
        stage.Wait(0.5f);
        Open("Mision");
        Assert.Equal(1, Fire().fireSize);
        Assert.True(Fire().Object.First<BoxCollider>()!.Enabled);
        Assert.True(Fire().Object.FirstBelow<ParticleEffect>()!.IsEmitting);
        while (Fire().fireSize > 0.1f) Fire().fireSize -= Fire().speed;
        stage.Wait(0.5f);
        Assert.False(Fire().Object.FirstBelow<ParticleEffect>()!.IsEmitting);
        // And the next one is as large as the first.
        Fire().Set(true);
        stage.Wait(0.5f);
        Assert.Equal(1, Fire().fireSize);
        Assert.True(Fire().Object.FirstBelow<ParticleEffect>()!.IsEmitting);
    }

    [Fact]
    public void FlamesShrinkUnderAnExtinguisherToo()
    {
        Open("Mision");
        var fire = The<WFCMissionFire>("fires/fire");
        fire.Set(true);
        stage.Wait(0.5f);
        while (fire.fireSize > 0.5f) fire.fire!.Extinguish();
        // The loop stops at or just under 0.5 and the flames take that size over on the next
        // frame, hence the tolerance of 0.02.
        stage.Frames(1);
        Assert.Equal(0.5f, The<Transform>("fires/fire/flames").LocalScale.X, 0.02f);
    }

    [Fact]
    public void FiveTapsBreakALampUntilTheNextMission()
    {
        Open("Mision", 0.5f);
        var lamp = The<WFCFireStationStreetLights>("street-lamps/street-lamp 2");
        // The second round needs five taps again, so SetLamps must reset the tap count as well as
        // the light.
        for (var round = 0; round < 2; round++)
        {
            for (var tap = 1; tap <= 5; tap++)
            {
                Assert.True(lamp.isWorking);
                finger.Tap(lamp.click!).Rest(0.5f);
            }
            Assert.False(lamp.isWorking);
            Assert.True(lamp.lightBroke!.Enabled);
            The<WFCMissionLamps>("street-lamps").SetLamps();
        }
    }
}
