using Wrenfold.Custom.Apartment;

namespace Wrenfold.Tests;

public sealed class MediaRoomTests() : InPlace("apartment")
{
    static bool GameRuns => The<SpriteDisplay>("playset/ship").Enabled;
    static bool FilmRuns => The<Transform>("films/picture").Object.Active;

    [Fact]
    public void AGameAndAFilmOnOneScreenStopEachOther()
    {
        Open("MediaRoom", 0.1f);
        var (console, player) = (At("playset/console") + new Vector2(0, 0.1f), At("playset/player"));
        finger.Tap(console).Rest(1);
        Assert.True(GameRuns);
        // It goes on the next day, until somebody puts a film in.
        Open("MediaRoom", 0.1f);
        Assert.True(GameRuns);
        Carry(Thing("CD moon"), player);
        Assert.False(GameRuns);
        Assert.True(FilmRuns);
        // The disc is out of reach, and still there in the morning.
        finger.Drag(player + new Vector2(-0.157f, 0.18f), new(125, 0.5f)).Rest(0.2f);
        Assert.False(The<WFCApartmentDVDPlayer>("playset/player").isOn);
        Carry(Thing("CD moon"), new(125, 0.5f));
        Assert.Equal(0, The<WFSocket>("playset/player").Count);
        Assert.Equal(Vector2.One, Thing("CD moon").Scale);
        Carry(Thing("CD moon"), player, wait: 0.1f);
        Open("MediaRoom", 0.1f);
        stage.Wait(0.5f);
        Assert.True(FilmRuns);
        Assert.False(GameRuns);
        // The film has left the console on: its first press only switches it off.
        finger.Tap(console).Rest(0.5f);
        Assert.True(FilmRuns);
        finger.Tap(console).Rest(1);
        Assert.True(GameRuns);
        Assert.False(FilmRuns);
        Carry(Thing("CD moon"), new(125, 0.5f));
        Assert.Equal(0, The<WFSocket>("playset/player").Count);
    }

    [Fact]
    public void TheAstronautDreamsAsLongAsHeHasADisc()
    {
        Open("MediaRoom", 0.45f);
        var (head, belly) = (At("astronaut/head") + new Vector2(0, 1), At("astronaut/player"));
        finger.Tap(head).Rest(0.2f);
        Assert.Equal("no-disc", Dream());
        finger.Tap(head).Rest(0.2f);
        Assert.Equal("", Dream());
        The<WFSocket>("astronaut/player").Receive(Thing("CD fish"));
        stage.Wait(2);
        Assert.Equal("picture-2", Dream());
        finger.Tap(head).Rest(0.1f);
        Open("MediaRoom", 0.45f);
        Assert.Equal("picture-1", Dream());
        finger.Tap(head).Rest(1);
        Assert.Equal("picture-2", Dream());
        finger.Tap(head).Rest(1);
        finger.Tap(belly).Rest(2);
        Assert.Equal("", Dream());
        Open("MediaRoom", 0.45f);
        Assert.Equal("", Dream());
        Carry(Thing("CD fish"), new(133, 0.5f));
        Assert.Equal(0, The<WFSocket>("astronaut/player").Count);

        static string Dream() => Scenes.All<WFIdentifier>().Find(static one => one.Object.Parent?.Name == "head")?.Name ?? "";
    }

    [Fact]
    public void FourPlanetsInOneLineAreAwake()
    {
        Open("MediaRoom", 0.85f);
        Press(2);
        Assert.False(Awake);
        Press(4);
        Assert.True(Awake);
        Open("MediaRoom", 0.85f);
        Assert.True(Awake);
        Press(1);
        Assert.False(Awake);
        Open("MediaRoom", 0.85f);
        Assert.Equal(0.4f, The<Transform>("post-1/stick").LocalPosition.Y, 0.001f);
        Press(1);
        Assert.True(Awake);
        Press(2);
        // A whole hand: in the same moment one comes into the line, and another one leaves it.
        foreach (var planet in (ReadOnlySpan<int>)[2, 4]) The<WFClickableObject>($"post-{planet}/stick").SimulatePointerDown(At($"post-{planet}/stick"));
        stage.Wait(0.2f);
        Assert.False(Awake);
        Press(4);
        Assert.True(Awake);

        void Press(int planet) => finger.Tap(At($"post-{planet}/stick")).Rest(0.1f);
    }

    static bool Awake => The<Transform>("planet-sticks/awake").Object.Active && The<Transform>("post-3/stick/awake").Object.Active;

    [Fact]
    public void TheBoxGivesAHeartAndComesBack()
    {
        Open("MediaRoom", 0.85f);
        var middle = At("heartbox/box") + new Vector2(0, 0.5f);
        var hearts = The<WFCApartmentGiftBox>("heartbox/box").heartShared!;
        var before = hearts.Amount;
        finger.Tap(middle).Rest(0.2f).Tap(middle).Rest(0.2f);
        Assert.Equal(before + 1, hearts.Amount);
        // Whoever stops meanwhile finds it in the morning.
        Open("MediaRoom", 0.85f);
        finger.Tap(middle).Rest(2);
        Assert.False(The<WFCApartmentGiftBox>("heartbox/box").Object.Active);
        stage.Wait(301);
        Assert.True(The<WFCApartmentGiftBox>("heartbox/box").Object.Active);
    }
}
