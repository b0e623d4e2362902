using Wrenfold.Custom.Cinema;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

/// <summary>From the ticket machine before the house to the big screen.</summary>
public sealed class FilmTests() : InPlace("cinema")
{
    static FilmPlayer Film => The<FilmPlayer>("film-stage");

    static Vector2 StartButton => At("film-stage") + new Vector2(-1.5f, 2);

    [Fact]
    public void TheMachineChoosesWhatTheScreenShowsAlsoTomorrow()
    {
        Open("CinemaFront", 1);
        finger.Tap(At("film-tickets/left")).Rest(0.3f);
        Open("CinemaHall", 0.2f);
        Begin();
        Assert.Equal("cinema-whale", Film.Clip!.Name);
        Go("CinemaFront", 1);
        finger.Tap(At("film-tickets/right")).Rest(0.3f);
        Go("CinemaHall", 0.2f);
        Begin();
        Assert.Equal("cinema-bear", Film.Clip!.Name);
        Assert.InRange(Film.Place, 0, 2);
    }

    [Fact]
    public void WhoeverComesBackSeesTheRestOfTheFilm()
    {
        Open("CinemaHall", 0.2f);
        Begin();
        stage.Wait(3);
        finger.Tap(The<WFCCinemaTvButton>("film-stage/wide").WorldPosition).Rest(0.3f);
        Assert.True(The<WFCCinemaVideoScreenController>("film-stage").FullScreen);
        Go("Foyer");
        Assert.False(The<WFCCinemaVideoScreenController>("film-stage").FullScreen);
        Assert.False(Film.IsPlaying);
        var place = Film.Place;
        Go("CinemaHall", 0.2f);
        finger.Tap(StartButton).Rest(0.3f);
        Assert.True(Film.IsPlaying);
        Assert.InRange(Film.Place, place, place + 0.5f);
        finger.Tap(The<WFCCinemaTvButton>("film-stage/pause").WorldPosition).Rest(0.3f);
        Assert.False(Film.IsPlaying);
        // One that was paused before somebody went keeps its place as well.
        place = Film.Place;
        Go("Foyer");
        Go("CinemaHall", 0.2f);
        finger.Tap(StartButton).Rest(0.3f);
        Assert.InRange(Film.Place, place, place + 0.5f);
    }

    [Fact]
    public void InAWindowOfAnotherShapeTheMoonIsStillRound()
    {
        Open("CinemaHall", 0.2f);
        Begin();
        finger.Tap(The<WFCCinemaTvButton>("film-stage/wide").WorldPosition).Rest(0.3f);
        Screen.Height = 960;
        stage.Frames(2);
        var film = The<RawPicture>("whole-film/picture").Layout.Size;
        Assert.Equal(16 / 9f, film.X / film.Y, 0.01f);
    }

    [Theory]
    [InlineData(1)] // while it counts down
    [InlineData(6)]
    public void AFilmThatTheEveningEndsBeginsAnew(float seconds)
    {
        Open("CinemaHall", 0.2f);
        finger.Tap(StartButton).Rest(seconds);
        Open("CinemaHall", 0.2f);
        stage.Wait(4);
        Assert.False(Film.IsPlaying);
        Begin();
        Assert.InRange(Film.Place, 0, 2);
    }

    [Fact]
    public void WhoLeavesDuringTheCountdownHearsNoFilm()
    {
        Open("CinemaHall", 0.2f);
        finger.Tap(StartButton).Rest(1);
        Go("Foyer");
        stage.Wait(4);
        Assert.False(Film.IsPlaying);
    }

    [Fact]
    public void ConfettiFliesAtTheEndAndTheNextTapBeginsAgain()
    {
        Open("CinemaHall", 0.2f);
        for (var time = 0; time < 2; time++)
        {
            Begin();
            Film.Place = Film.Clip!.Seconds - 1;
            stage.Wait(1.5f);
            Assert.False(Film.IsPlaying);
            var machines = Scenes.All<WFCCinemaConfettiMachine>();
            Assert.NotEmpty(machines);
            Assert.All(machines, static machine => Assert.True(machine.Object.FirstBelow<ParticleEffect>()!.Count > 0));
            stage.Wait(3);
        }
    }

    [Fact]
    public void WhoeverFiresTheConfettiTwiceLeavesTheCurtainBehindItOpen()
    {
        Open("CinemaHall", 0.2f);
        var muzzle = The<BoxCollider>("popper").Bounds.Centre.Flat();
        finger.Tap(muzzle).Rest(0.3f).Tap(muzzle).Rest(1.5f);
        Assert.True(The<WFCCinemaCinemaRoomCurtains>("curtains").isOpen);
    }

    [Fact]
    public void EachTouchOfTheMouthBringsATicketForever()
    {
        Open("CinemaFront", 1);
        var mouth = At("film-tickets") + new Vector2(0.5f, 0.5f);
        for (var ticket = 0; ticket < 8; ticket++)
        {
            finger.Tap(mouth).Rest(1.5f);
            Assert.Equal(1, The<Transform>("mouth/slot").Children.Count);
        }
        // The game closes while one comes out.
        finger.Tap(mouth).Rest(0.4f);
        Open("CinemaFront", 1);
        stage.Wait(0.5f);
        var waiting = The<Transform>("mouth/slot").Object.FirstBelow<WFDraggableObject>()!;
        Carry(waiting, At("film-tickets") + new Vector2(-2, -1));
        Assert.Equal(0, The<Transform>("mouth/slot").Children.Count);
        Assert.Equal(1, waiting.Sprites!.Transform.LocalScale.Y);
    }

    [Fact]
    public void AnotherTouchDropsTheTicketThatStillComesOut()
    {
        Open("CinemaFront", 1);
        var mouth = At("film-tickets") + new Vector2(0.5f, 0.5f);
        finger.Tap(mouth).Rest(0.4f);
        var first = The<Transform>("mouth/slot").Object.FirstBelow<WFDraggableObject>()!;
        var height = first.WorldPositionY;
        finger.Tap(mouth).Rest(0.4f);
        Assert.True(first.WorldPositionY < height - 0.3f, $"{height} {first.WorldPositionY}");
    }

    [Fact]
    public void SpectatorsAreLightAgainWhereverTheyGo()
    {
        Open("CinemaHall");
        var granny = Person("granny-in-the-front-row");
        var seat = granny.DraggableObject.CurrentSocketParent!;
        stage.Wait(0.5f);
        Assert.True(IsDark(granny));
        // Into another seat, out of it, and over the night.
        Carry(granny, At("front-bear-seat/seat"));
        Assert.NotSame(seat, granny.DraggableObject.CurrentSocketParent);
        Assert.True(IsDark(granny));
        Open("CinemaHall");
        stage.Wait(0.5f);
        granny = Person("granny-in-the-front-row");
        Assert.True(IsDark(granny));
        Go("Foyer");
        Assert.False(granny.IsInMenu() && IsDark(granny));
        Go("CinemaHall");
        Carry(granny, At("CinemaHall") + new Vector2(11, 0.6f));
        Assert.False(IsDark(granny));
        Assert.True(granny.socketData.Hands.All(static hand => hand.Works));
    }

    static bool IsDark(Creature one) => one.Object.AllBelow<SpriteDisplay>().Exists(static display => display.SharedMaterial?.Name.EndsWith("dark-hall", StringComparison.Ordinal) == true);

    void Begin()
    {
        finger.Tap(StartButton).Rest(4);
        Assert.True(Film.IsPlaying);
    }

    [Fact]
    public void ATapOnOneCurtainDrawsBothAndNobodyStartsAFilmThroughThem()
    {
        Open("CinemaHall", 0.2f);
        finger.Tap(At("curtains/curtain-left") + new Vector2(0.4f, -2)).Rest(0.4f).Tap(At("curtains/curtain-left") + new Vector2(0.4f, -2)).Rest(1);
        Assert.All(["left", "right"], static side => Assert.Equal(0.88f, The<Transform>("curtains/curtain-" + side).LocalScale.X, 0.01f));
        Open("CinemaHall", 0.2f);
        finger.Tap(StartButton).Rest(1.2f);
        Assert.All(["left", "right"], static side => Assert.Equal(0.17f, The<Transform>("curtains/curtain-" + side).LocalScale.X, 0.01f));
        stage.Wait(3);
        Assert.False(Film.IsPlaying);
        Begin();
    }
}
