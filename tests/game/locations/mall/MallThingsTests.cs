namespace Wrenfold.Tests;

/// <summary>Lamps, balloons and devices that the home shares with other places.</summary>
public sealed class MallThingsTests : AtHome
{
    [Fact]
    public void FairyLightsKnowFiveRhythms()
    {
        Open("ChildrenRoom", 1);
        var lights = The<WFCMallLightAnimation>("fairy-lights");
        var lamps = lights.items;
        string Lit() => string.Concat(lamps.Take(4).Select(static lamp => lamp is { Enabled: true, Color.A: > 0.5f } ? '*' : '.'));
        foreach (var (style, seconds, lit) in ((WFCMallLightAnimation.Style, float, string)[])
        [
            (WFCMallLightAnimation.Style.SequenceFast, 0.11f, ".*.."), (WFCMallLightAnimation.Style.Sequence, 0.4f, ".*.."), (WFCMallLightAnimation.Style.EachSecond, 0.1f, "*.*."),
            (WFCMallLightAnimation.Style.Fade, 0.1f, "...."), (WFCMallLightAnimation.Style.FadeEachSecond, 0.1f, "...."),
        ])
        {
            TapOn(lights);
            stage.Wait(seconds);
            Assert.Equal((style, lit), (lights.style, Lit()));
        }
        lights.SetStyle(7);
        Assert.Equal(WFCMallLightAnimation.Style.FadeEachSecond, lights.style);
        lights.Stop();
        Assert.Equal("....", Lit());
    }

    [Fact]
    public void TheMusicBoxPlaysOnInTheMorningAndIsSoftWhileTheMoonSleeps()
    {
        Open("ChildrenRoom", 0.1f);
        string State()
        {
            var box = Thing("music-box").Object;
            var sound = box.FirstBelow<WFCMallSoundManager>()!;
            return $"{box.FirstBelow<AnimatorComponent>()!.Current().Name} {(sound.IsPlaying() ? sound.ac!.Source!.Volume : 0)}";
        }
        void TapBox() => finger.Tap(MiddleOf(Thing("music-box"))).Rest(0.5f);
        Assert.Equal("Default 0", State());
        TapBox();
        Assert.Equal("Interactive 1", State());
        TapOn(The<WFCMallSoundBlock>("moon-sign"), 0.4f);
        Assert.Equal("Interactive 0.25", State());
        Open("ChildrenRoom", 0.1f);
        Assert.Equal("Interactive 0.25", State());
        TapOn(The<WFCMallSoundBlock>("moon-sign"), 0.4f);
        Assert.Equal("Interactive 1", State());
        TapBox();
        Assert.Equal("Default 0", State());
    }

    [Fact]
    public void ABalloonNeverKeepsItsColour()
    {
        Open("ChildrenRoom", 1);
        var balloon = The<WFCMallChangeColor>("balloon-sky");
        var last = balloon.item[0].Color;
        for (var i = 0; i < 6; i++, last = balloon.item[0].Color)
        {
            TapOn(balloon, 0.4f);
            Assert.NotEqual(last, balloon.item[0].Color);
        }
        Open("ChildrenRoom", 1);
        Assert.Equal(last, The<WFCMallChangeColor>("balloon-sky").item[0].Color);
    }

    [Theory]
    [InlineData(false, "green blue yellow")]
    [InlineData(true, "yellow green blue")]
    public void APaletteTakesInWhatItLacksOnce(bool toBeginning, string expected)
    {
        using var location = new Location();
        var hues = new Dictionary<Color, string> { [new(0, 0, 1, 1)] = "blue", [new(0, 1, 0, 1)] = "green", [new(1, 1, 0, 1)] = "yellow" };
        SpriteDisplay Picture(Color colour)
        {
            var picture = new SceneObject("picture").Add<SpriteDisplay>();
            picture.Color = colour;
            return picture;
        }
        var rack = new SceneObject("rack").Add<WFCMallChangeColor>();
        (rack.addItemsColor, rack.uniqueColors, rack.addToBeggining) = (true, true, toBeginning);
        rack.color = [new(0, 0, 1, 1), new(0, 1, 0, 1)];
        rack.item = [Picture(new(0, 1, 0, 1)), Picture(new(1, 1, 0, 1))];
        location.stage.Frames(2);
        Assert.Equal(expected, string.Join(' ', rack.color.Select(colour => hues[colour])));
    }

    [Fact]
    public void TheLightOrganDancesForAWhileAndIsWholeAgain()
    {
        Open("Attic", 0.6f);
        var organ = The<WFCMallWaveEffect>("light-organ");
        bool IsWhole() => organ.columns.All(static column => column.rows.All(static bar => bar.Active));
        TapOn(organ, 3);
        Assert.False(IsWhole());
        TapOn(organ, 3.2f);
        Assert.True(IsWhole() && !organ.isPlaying);
        TapOn(organ, 1);
        Open("Attic", 0.6f);
        organ = The<WFCMallWaveEffect>("light-organ");
        Assert.True(IsWhole() && !organ.isPlaying);
    }

    [Fact]
    public void TheVaneTurnsAndComesToRest()
    {
        Open("Attic", 0.6f);
        var vane = The<WFCMallClickRotate>("weather-vane");
        TapOn(vane, 0.5f);
        Assert.True(vane.isRotating && MathF.Abs(vane.target!.Transform.Angles.Y) > 90);
        Open("Attic", 0.6f);
        vane = The<WFCMallClickRotate>("weather-vane");
        Assert.Equal(0, vane.target!.Transform.Angles.Y, 0.1f);
        TapOn(vane, 3);
        Assert.False(vane.isRotating);
    }

    [Fact]
    public void TheChargerLightsOnlyWhileSomethingIsPluggedIn()
    {
        Open("Workshop", 0.4f);
        bool IsLit() => The<WFCMallOnClickSprite>("button").spriteRenderer!.Sprite != null;
        var (battery, plug) = (Thing("battery"), The<WFSocket>("plug"));
        finger.Tap(The<WFCMallOnClickSprite>("button").WorldPosition).Rest(0.3f);
        Assert.False(IsLit());
        finger.Drag(battery.WorldPosition, plug.WorldPosition).Rest(0.5f);
        Assert.Same(battery, plug.FirstChild);
        finger.Tap(The<WFCMallOnClickSprite>("button")).Rest(0.3f);
        Assert.True(IsLit());
        var front = The<WFCMallMaskOrder>("charger").mask!;
        Assert.True(front.Transform.IsWithin(battery.Transform));

        Open("Workshop", 0.4f);
        (battery, plug, front) = (Thing("battery"), The<WFSocket>("plug"), The<WFCMallMaskOrder>("charger").mask!);
        Assert.True(IsLit() && front.Transform.IsWithin(battery.Transform));
        finger.Tap(The<WFCMallOnClickSprite>("button")).Rest(0.3f);
        finger.Tap(The<WFCMallOnClickSprite>("button")).Rest(0.3f);
        Assert.True(IsLit());
        finger.Drag(battery.WorldPosition, plug.WorldPosition + new Vector2(0, -2.5f)).Rest(0.5f);
        Assert.False(IsLit() || front.Transform.IsWithin(battery.Transform));
        finger.Tap(The<WFCMallOnClickSprite>("button").WorldPosition).Rest(0.3f);
        Assert.False(IsLit());
    }

    [Fact]
    public void ItSnowsOnTheSnowmanWhileSomebodyLooks()
    {
        Open("FrontYard", 0.2f);
        var snow = The<WFCMallBackgroundParticle>("snow");
        stage.Wait(1);
        Assert.True(snow.ps!.IsEmitting && snow.ps.Rate is >= 3 and <= 14);
        var (man, cloud) = (The<WFCMallOnClickStaticParticleSystem>("snowman"), The<WFCMallOnClickStaticParticleSystem>("cloud"));
        var seen = 0;
        cloud.OnCreateParticleSystem += (effect, _) => seen += effect.Transform.LocalPosition == cloud.psLocalPosition ? 1 : 100;
        // Every third tap on one of them is answered by the other.
        for (var i = 0; i < 3; i++) TapOn(man, 0.4f);
        Assert.Equal(1, seen);
        TapOn(cloud, 0.3f);
        TapOn(cloud, 0.3f);
        Assert.Equal(2, seen);
        Go("Hall");
        Assert.False(snow.ps.IsEmitting);
        Open("FrontYard", 0.2f);
        stage.Wait(1);
        Assert.True(The<WFCMallBackgroundParticle>("snow").ps!.IsEmitting);
    }
}
