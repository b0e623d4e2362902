namespace Wrenfold.Tests;

/// <summary>Each tap in the house has an answer, and all is as it was left on the next day.</summary>
public sealed class HomeTapTests : AtHome
{
    static string Heard(string clips) => string.Join(' ', Scenes.All<SoundSource>()
        .Where(source => source is { IsPlaying: true, Volume: > 0, Placed: 1 } && source.Clip!.Name.StartsWith(clips, StringComparison.Ordinal)).Select(static source => source.Clip!.Name));

    static Vector2 MiddleOf(SceneObject thing) => thing.First<Collider>()!.Bounds.Centre.Flat();

    void Tap(SceneObject thing, float rest = 0.3f) => finger.Tap(MiddleOf(thing)).Rest(rest);

    [Fact]
    public void ARadioHasFourStationsAndSilence()
    {
        Open("LivingRoom", 0.9f);
        string Dial() => Thing("radio").Transform.Child("look/picture/dial")!.Object.First<SpriteDisplay>()!.Sprite!.Name;
        bool HasNotes() => Thing("radio").Object.FirstBelow<WFEInstantiateParticleSystem>()!.particleSys!.IsEmitting;
        Assert.Equal(" False", $"{Heard("music-")} {HasNotes()}");
        var heard = new List<string>();
        for (var i = 0; i < 6; i++)
        {
            Tap(Thing("radio").Object);
            heard.Add(Heard("music-"));
            Assert.Equal(heard[^1] != "", HasNotes());
        }
        Assert.Equal(["music-farm", "music-beach", "music-amusement-park", "music-garden", "", "music-farm"], heard);

        Tap(Thing("radio").Object);
        var dial = Dial();
        Open("LivingRoom", 0.9f);
        Assert.Equal(("music-beach", dial, true), (Heard("music-"), Dial(), HasNotes()));
    }

    [Fact]
    public void ALullabyPlaysOnInTheMorning()
    {
        Open("ChildrenRoom", 0.1f);
        SceneObject Mobile() => Scenes.All<WFCHomeSoundController>().Find(static one => one.Name == "mobile")!.Object;
        Tap(Mobile());
        Assert.Equal("music-box", Heard("music-box"));
        Open("ChildrenRoom", 0.1f);
        Assert.Equal("music-box", Heard("music-box"));
        Tap(Mobile(), 1);
        Assert.Equal("", Heard("music-box"));
    }

    [Fact]
    public void ABarkingDogHearsNobodyUntilItIsDone()
    {
        Open("Garden", 0.95f);
        SceneObject Kennel() => Scenes.All<WFCHomeOnClickAudio>()[0].Object;
        Tap(Kennel(), 0.2f);
        Assert.Equal("dog-happy", Heard("dog"));
        Assert.False(Kennel().First<BoxCollider>()!.Works);
        Open("Garden", 0.95f);
        Tap(Kennel(), 0.2f);
        Assert.Equal("dog-happy", Heard("dog"));
        stage.Wait(3);
        Assert.True(Kennel().First<BoxCollider>()!.Works);
    }
}
