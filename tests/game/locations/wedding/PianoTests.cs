using Wrenfold.Custom.Wedding;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

/// <summary>The piano with the cats, and who plays it.</summary>
public sealed class PianoTests() : InPlace("wedding")
{
    static WFCWeddingPianoMain Game => The<WFCWeddingPianoMain>("piano-game");

    static Vector2 LowestCat => Game.blackTiles.Where(static cat => cat.Position.Y > 2).MinBy(static cat => cat.Position.Y)!.Position.Flat() - new Vector2(0, 1.4f);

    void Start()
    {
        Open("PianoRoom");
        stage.Wait(1);
        finger.Tap(At("cat-piano/piano") + new Vector2(0, 3)).Rest(1);
        Assert.True(Game.isPlaying);
    }

    void PressWhite()
    {
        var lanes = Game.wrongTiles!.Object.AllBelow<SpriteDisplay>().Select(static key => key.Transform.Position.X).Distinct();
        var cats = Game.blackTiles.Select(static cat => cat.Position).ToArray();
        var free = lanes.First(lane => !Array.Exists(cats, cat => MathF.Abs(cat.X - lane) < 0.5f && cat.Y is > 1 and < 5));
        finger.Tap(new Vector2(free, LowestCat.Y)).Rest(1.3f);
    }

    [Fact]
    public void AnOpenTrayLowersNeitherTheGameNorTheRoomAfterIt()
    {
        Open("PianoRoom");
        var height = Cameras.PlaceAtRest.Y;
        Tray.ShowMenu();
        stage.Wait(1);
        finger.Tap(At("cat-piano/piano") + new Vector2(0, 3)).Rest(1);
        Assert.True(Game.isPlaying);
        Assert.Equal(height, Cameras.CameraTransform!.Position.Y);
        finger.Tap(Game.exitGameBtn!).Rest(1);
        Assert.False(Game.isPlaying);
        Assert.Equal(height, Cameras.CameraTransform.Position.Y);
    }

    [Fact]
    public void ATuneIsPlayedToItsEndAndTheNextOneBegins()
    {
        Start();
        for (var round = 0; round < 2; round++)
        {
            var notes = Game.maxScore;
            for (var note = 1; note <= notes; note++)
            {
                finger.Tap(LowestCat).Rest(0.5f);
                Assert.Equal(note, Game.currentScore);
            }
            Assert.True(Game.endScreen!.Active);
            Assert.Equal(notes, Preferences.Int(Game.currentMusicName));
            finger.Tap(At("piano-game/end/again")).Rest(0.5f);
            Assert.False(Game.endScreen.Active);
            Assert.Equal(0, Game.currentScore);
        }
    }

    [Fact]
    public void WhoeverTouchesTheFirstCatWhileTheBoardStillGrowsHearsIt()
    {
        Open("PianoRoom");
        stage.Wait(1);
        finger.Tap(At("cat-piano/piano") + new Vector2(0, 3)).Rest(0.25f).Tap(LowestCat).Rest(1.5f);
        Assert.Equal((1, false), (Game.currentScore, Game.endScreen!.Active));
    }

    [Fact]
    public void QuickFingersComeToTheEndOfTheTuneToo()
    {
        const float top = 7.8f;
        Start();
        for (var cat = Game.maxScore - 6; cat > 0; cat--) finger.Tap(LowestCat).Rest(0.5f);
        Assert.Equal(Game.maxScore - 6, Game.currentScore);
        var touched = new HashSet<Transform>();
        for (var turn = 0; turn < 90 && Game.currentScore < Game.maxScore; turn++)
        {
            touched.RemoveWhere(static cat => cat.Position.Y > top + 3);
            if (Game.blackTiles.Where(cat => cat.Position.Y is > 2 and < top + 2.5f && !touched.Contains(cat)).MinBy(static cat => cat.Position.Y) is not { } next) stage.Frames(1);
            else if (touched.Add(next)) finger.Tap(new Vector2(next.Position.X, MathF.Min(next.Position.Y - 1.4f, top)));
        }
        Assert.Equal(Game.maxScore, Game.currentScore);
    }

    [Fact]
    public void AWhiteKeyEndsTheGameButNotTheSecondTouchOfAQuickFinger()
    {
        Start();
        var cat = LowestCat;
        finger.Tap(cat).Rest(0.05f).Tap(cat).Rest(0.6f);
        Assert.Equal(1, Game.currentScore);
        Assert.False(Game.endScreen!.Active);
        PressWhite();
        Assert.True(Game.endScreen.Active);
        Assert.Single(Game.wrongTiles!.Object.AllBelow<SpriteDisplay>(), static key => key.Enabled);
        finger.Tap(LowestCat).Rest(0.5f);
        Assert.Equal(1, Game.currentScore);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverLeavesInTheMiddleFindsTheRoomAsItWas(bool isClosed)
    {
        Start();
        finger.Tap(LowestCat).Rest(0.1f);
        Assert.True(The<WFRoom>("PianoRoom").Mute);
        if (isClosed) Open("PianoRoom");
        else Go("Foyer");
        Go("PianoRoom");
        Assert.False(Game.isPlaying || Game.Active || The<WFRoom>("PianoRoom").Mute);
        finger.Tap(At("cat-piano/piano") + new Vector2(0, 3)).Rest(1);
        Assert.Equal(0, Game.currentScore);
        finger.Tap(LowestCat).Rest(0.5f);
        Assert.Equal(1, Game.currentScore);
        finger.Tap(At("piano-game/back")).Rest(1);
        Assert.False(Game.Active);
        Assert.False(Cameras.currentRoom!.DisableSliderInThisRoom);
    }

    [Fact]
    public void TheRoomIsSilentOnlyWhileSomebodyPlays()
    {
        Open("PianoRoom");
        stage.Wait(1);
        var room = The<WFRoom>("PianoRoom");
        Assert.Equal(0, room.MusicVolume);
        Carry(Person("wedding-pianist"), room.Transform.Position.Flat() + new Vector2(5, 0.6f));
        Assert.Equal(1, room.MusicVolume);
        Carry(Person("wedding-pianist"), At("cat-piano/stool-seat"));
        Assert.Equal(0, room.MusicVolume);
        stage.Wait(20);
        Assert.Equal(1, room.MusicVolume);
    }
}
