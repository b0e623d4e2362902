/*
 * Puts discs into the television and the little player and checks what they show and play. Give
 * and Take move a disc with the finger, while the rack test hands it straight to the sockets. The
 * television has two pictures, its own programme without a disc and a film with one, and a tap
 * starts or stops whichever applies. Several tests open the room again, since the disc has to stay
 * in its player while the playing has to stop.
 */
namespace Wrenfold.Tests;

/// <summary>Discs, and what plays them.</summary>
public sealed class DiscTests : AtHome
{
    static WFCHomeVideoPlayer Television => Scenes.All<WFCHomeVideoPlayer>()[0];

    static WFCHomeVideoPlayer1 LittlePlayer => Scenes.All<WFCHomeVideoPlayer1>()[0];

    /// <summary>
    /// Both halves count: the film's screen must be on and the programme's picture off. A
    /// television that shows neither is not bright.
    /// </summary>
    static bool IsBright => (Television.screen!.Enabled, Television.background!.Enabled) == (true, false);

    /// <summary>
    /// Fails at once when the disc does not end up first in the socket, so the checks after a call
    /// can rely on it being there.
    /// </summary>
    void Give(WFDraggableObject disc, WFSocket? to)
    {
        finger.Down(MiddleOf(disc)).Rest(0.2f).Move(to!.WorldPosition + new Vector2(0, 0.3f)).Rest(0.2f).Up().Rest(1);
        Assert.Equal(disc, to.FirstChild);
    }

    void Take(WFDraggableObject disc) =>
        finger.Down(MiddleOf(disc) + new Vector2(0, 0.2f)).Rest(0.2f).Move(new Vector2(WFCameraBounds.Instance!.WorldPositionX, 0.7f)).Rest(0.2f).Up().Rest(1);

    [Fact]
    public void ADiscShowsItsFilmAlsoOnTheNextDays()
    {
        Open("LivingRoom", 0.8f);
        var programme = Television.background!.Object;
        TapOn(Television, 0.5f);
        Assert.True(programme.Active);
        Give(Thing("disc-8"), Television.discSocket);
        Assert.Equal(("band", true, true, false), (Television.videoPlayer!.Clip!.Name, Television.IsPlaying, IsBright, programme.Active));
        TapOn(Television, 0.5f);
        var place = Television.videoPlayer.Place;
        stage.Wait(1);
        // Waiting must not move the place of a stopped film, but its screen stays on, unlike after
        // the film's end.
        Assert.Equal((false, true, place), (Television.IsPlaying, IsBright, Television.videoPlayer.Place));
        TapOn(Television, 0.5f);
        Assert.True(Television.IsPlaying);
        // The film goes on from where it stopped: from place 1.5, anything from 1.8 to 2.2 passes,
        // and a start from the beginning does not.
        Assert.InRange(Television.videoPlayer.Place, place + 0.3f, place + 0.7f);

        for (var day = 2; day <= 3; day++)
        {
            Open("LivingRoom", 0.8f);
            Assert.Equal((false, false), (Television.IsPlaying, IsBright));
            TapOn(Television, 0.5f);
            // One tap is enough, because the disc is still in its socket after the room was opened
            // again.
            Assert.Equal((true, true, "band"), (Television.IsPlaying, IsBright, Television.videoPlayer!.Clip!.Name));
        }
        // By now the film has run out by itself. The disc is still inside, so the next tap plays
        // it again.
        stage.Wait(17);
        Assert.Equal((false, false), (Television.IsPlaying, IsBright));
        TapOn(Television, 0.5f);
        Assert.True(Television.IsPlaying);
        Take(Thing("disc-8"));
        Assert.Equal((false, false), (Television.IsPlaying, IsBright));
        TapOn(Television, 0.5f);
        // With the disc gone, a tap brings the programme back, as it did before the first disc.
        Assert.True(Television.background!.Object.Active);
    }

    [Fact]
    public void ADiscThatMakesRoomForTheNextDoesNotGoBehindTheDog()
    {
        Open("LivingRoom", 0.5f);
        var (dog, first, player) = (Thing("dog"), Thing("disc-8"), Television.discSocket!);
        Give(first, player);
        // The dog is put right in front of the player, where the disc that is pushed out could
        // otherwise come to lie unseen.
        dog.WorldPosition = new(player.WorldPositionX, dog.WorldPositionY);
        Give(Thing("disc-7"), player);
        var (seen, hiding) = (first.Physics.SeenBounds, dog.Physics.SeenBounds);
        // Only left and right are compared. With a dog from 2 to 4, the disc must end before 2 or
        // begin after 4; touching edges fail.
        Assert.True(seen.Right < hiding.Left || seen.Left > hiding.Right, $"It lies at {first.WorldPosition}, and the dog stands at {dog.WorldPosition}.");
    }

    [Fact]
    public void TheRemoteControlDoesWhatATapOnTheScreenDoes()
    {
        Open("LivingRoom", 0.8f);
        void Press() => finger.Tap(MiddleOf(Thing("remote"))).Rest(0.8f);
        for (var i = 0; i < 3; i++)
        {
            Press();
            // Presses 0 and 2 turn the programme on and press 1 turns it off, so it is on when the
            // disc goes in.
            Assert.Equal(i % 2 == 0, Television.background!.Object.Active);
        }
        Give(Thing("disc-8"), Television.discSocket);
        for (var i = 0; i < 3; i++)
        {
            // The check comes before the press: the film runs first because the disc was put in,
            // then it is stopped, then it runs again.
            Assert.Equal(i % 2 == 0, Television.IsPlaying);
            Press();
        }
    }

    [Fact]
    public void TheLittlePlayerBeginsAnewWithEachTap()
    {
        Open("LivingRoom", 0.9f);
        TapOn(LittlePlayer, 0.5f);
        Assert.False(LittlePlayer.isPlaying);
        Give(Thing("disc-8"), LittlePlayer.discSocket);
        for (var day = 1; day <= 3; day++)
        {
            // On day 1 the disc has started the player by being put in; on days 2 and 3 the tap at
            // the end of the loop has.
            Assert.Equal((true, true, "band-drum"), (LittlePlayer.isPlaying, LittlePlayer.audioSource!.IsPlaying, LittlePlayer.audioSource.Clip!.Name));
            Assert.Equal(("penguin", true), (LittlePlayer.videoPlayer!.Current().Name, LittlePlayer.videoPlayerSpriteRenderer!.Enabled));
            TapOn(LittlePlayer, 0.5f);
            Assert.Equal((false, false, "default"), (LittlePlayer.isPlaying, LittlePlayer.audioSource.IsPlaying, LittlePlayer.videoPlayer.Current().Name));
            TapOn(LittlePlayer, 0.5f);
            Assert.True(LittlePlayer.isPlaying);
            Open("LivingRoom", 0.9f);
            Assert.False(LittlePlayer.isPlaying);
            TapOn(LittlePlayer, 0.5f);
        }
        Take(Thing("disc-8"));
        TapOn(LittlePlayer, 0.5f);
        Assert.False(LittlePlayer.isPlaying);
    }

    [Fact]
    public void WhicheverDiscIsLetGoOverItsScreenTheLittlePlayerShows()
    {
        Open("LivingRoom", 0.9f);
        foreach (var (disc, film) in (ReadOnlySpan<(string, string)>)[("disc-8", "penguin"), ("disc-7", "balloon")])
        {
            // The disc is let go over the player itself and not at its socket. The second one has
            // to push out the first, which the last check confirms.
            finger.Down(MiddleOf(Thing(disc))).Rest(0.2f).Move(LittlePlayer.WorldPosition + new Vector2(-0.3f, 0.4f)).Rest(0.2f).Up().Rest(1);
            Assert.Equal((true, film), (LittlePlayer.isPlaying, LittlePlayer.videoPlayer!.Current().Name));
        }
        Assert.True(Thing("disc-8").DoNotHaveASocketParent());
    }

    /// <summary>It looks like any other disc.</summary>
    [Theory]
    [InlineData("wedding/party/party-disc-red")]
    [InlineData("dance/dance-hall/dance-disc-pink")]
    [InlineData("fashion/stage/red-disc")]
    public void ADiscFromADanceFloorPlaysAtHomeToo(string template)
    {
        Open("LivingRoom", 0.8f);
        var disc = Resources.Get<Template>(template)!.Copy(new Vector3(WFCameraBounds.Instance!.WorldPositionX, 0.5f, 0)).First<WFDraggableObject>()!;
        stage.Wait(0.5f);
        Give(disc, Television.discSocket);
        Assert.True(Television.IsPlaying);
        // The same copy goes from the television straight to the little player, so taking it out
        // of one must leave it fit for the other.
        Give(disc, LittlePlayer.discSocket);
        Assert.True(LittlePlayer.isPlaying);
    }

    /// <summary>Its drawing has its place in the middle, and would hang through the board.</summary>
    [Theory]
    [InlineData("home/things/disc-3")]
    [InlineData("wedding/party/party-disc-red")]
    [InlineData("fashion/stage/red-disc")]
    public void AnyDiscStandsInTheRackAndInThePlayers(string template)
    {
        Open("LivingRoom", 0.8f);
        var disc = Resources.Get<Template>(template)!.Copy(new Vector3(WFCameraBounds.Instance!.WorldPositionX, 0.5f, 0)).First<WFDraggableObject>()!;
        stage.Wait(0.5f);
        foreach (var place in (WFSocket[])[The<WFSocket>("disc-rack/place-1"), Television.discSocket!, LittlePlayer.discSocket!])
        {
            // The place may already hold a disc, and the one under test needs it empty.
            place.RemoveAll();
            Assert.True(place.Receive(disc));
            stage.Wait(1);
            // The lower edge of the picture may be 0.08 off: at a place of height 1.2, it may lie
            // between 1.12 and 1.28.
            Assert.Equal(place.WorldPositionY, disc.Sprites!.MainSprite!.Bounds.Bottom, 0.08f);
            place.Remove(disc);
        }
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(8)]
    public void ADiscThatNobodyKnowsShowsNothing(int index)
    {
        Open("LivingRoom", 0.8f);
        var disc = Thing("disc-8");
        // The index has to be changed before the disc is given, because putting it in already
        // starts a film.
        disc.Object.First<WFEDisc>()!.clipIndex = index;
        Give(disc, Television.discSocket);
        TapOn(Television, 0.5f);
        Assert.Equal((false, false), (Television.IsPlaying, IsBright));
        Give(disc, LittlePlayer.discSocket);
        TapOn(LittlePlayer, 0.5f);
        Assert.False(LittlePlayer.isPlaying);
    }
}
