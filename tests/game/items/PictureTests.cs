namespace Wrenfold.Tests;

/// <summary>What a child draws and photographs is there tomorrow.</summary>
public sealed class PictureTests : AtHome
{
    static WFEBlackboard Board => Scenes.All<WFEBlackboard>()[0];

    static WFEChalk Tool(string name) => The<WFEChalk>(name);

    /// <summary>What is on the board at a place, given in units from its middle.</summary>
    static Color Drawn(float x, float y)
    {
        var drawing = (DrawTarget)Board.board!.Texture!;
        var size = Board.Object.First<BoxCollider>()!.Size;
        return drawing.ReadPixel((int)((x / size.X + 0.5f) * drawing.Width), (int)((y / size.Y + 0.5f) * drawing.Height));
    }

    void Draw(Vector2 from, Vector2 to)
    {
        var middle = MiddleOf(Board);
        finger.Down(middle + from).Rest(0.1f);
        for (var i = 1; i <= 10; i++) finger.Move(middle + Vector2.Lerp(from, to, i / 10f));
        finger.Up().Rest(0.4f);
    }

    [Fact]
    public void ADrawingIsThereTomorrowAndTheSpongeWipesIt()
    {
        Open("ChildrenRoom");
        var home = Tool("pink").LocalPosition;
        finger.Tap(MiddleOf(Tool("pink"))).Rest(0.6f);
        Draw(new(-1, 0.4f), new(1, 0.4f));
        Assert.Equal(home, Tool("pink").LocalPosition);
        var pink = Tool("pink").chalk.color;
        Assert.Equal((pink, Color.Clear), (Drawn(0, 0.4f), Drawn(0, 0)));

        // Closed while a finger still draws, beyond the edge.
        finger.Tap(MiddleOf(Tool("sky"))).Rest(0.6f);
        finger.Down(MiddleOf(Board)).Rest(0.1f).Move(MiddleOf(Board) + new Vector2(0.5f, 0)).Move(MiddleOf(Board) + new Vector2(5, 0)).Rest(0.1f);
        for (var day = 2; day <= 3; day++)
        {
            Open("ChildrenRoom");
            Assert.Equal((pink, Tool("sky").chalk.color), (Drawn(0, 0.4f), Drawn(0.3f, 0)));
            Assert.Equal((0, Tool("pink").LocalPositionY), (Tool("sky").LocalRotation, Tool("sky").LocalPositionY));
        }
        finger.Tap(MiddleOf(Tool("sponge"))).Rest(0.6f);
        Draw(new(-0.5f, 0.4f), new(0.5f, 0.4f));
        Assert.Equal((Tool("sponge").chalk.color, pink), (Drawn(0, 0.4f), Drawn(0.9f, 0.4f)));
    }

    [Fact]
    public void ADrawingStaysWhenAnUpdateBringsANewBoard()
    {
        Open("ChildrenRoom");
        finger.Tap(MiddleOf(Tool("pink"))).Rest(0.6f);
        Draw(new(-1, 0.4f), new(1, 0.4f));
        var pink = Tool("pink").chalk.color;
        Days.Renew();
        Open("ChildrenRoom");
        Assert.Equal(pink, Drawn(0, 0.4f));
    }

    [Fact]
    public void AHandThatRestsOnTheBoardStopsNobody()
    {
        Open("ChildrenRoom");
        finger.Tap(MiddleOf(Tool("pink"))).Rest(0.6f);
        var resting = stage.Finger(1).Down(MiddleOf(Board) + new Vector2(-1, -0.4f)).Rest(0.2f);
        Draw(new(-1, 0.4f), new(1, 0.4f));
        Assert.Equal(Tool("pink").chalk.color, Drawn(0, 0.4f));
        resting.Up();
    }

    [Fact]
    public void TheFirstDrawingStaysUntilItIsWiped()
    {
        var belly = new Vector2(-0.024f, -0.2f);
        Open("ChildrenRoom");
        Open("ChildrenRoom");
        Assert.Equal(Tool("sky").chalk.color, Drawn(belly.X, belly.Y));
        finger.Tap(MiddleOf(Tool("sponge"))).Rest(0.6f);
        Draw(belly - new Vector2(0.2f, 0), belly + new Vector2(0.2f, 0));
        Open("ChildrenRoom");
        Assert.Equal(Tool("sponge").chalk.color, Drawn(belly.X, belly.Y));
    }

    [Fact]
    public void AChalkThatIsCarriedOntoTheBoardDraws()
    {
        Open("ChildrenRoom");
        var sky = Tool("sky");
        var home = sky.LocalPosition;
        finger.Down(MiddleOf(sky)).Rest(0.1f).Move(MiddleOf(Board)).Move(MiddleOf(Board) + new Vector2(0.8f, 0.3f)).Up().Rest(0.6f);
        Assert.Equal((sky.chalk.color, home), (Drawn(0.4f, 0.15f), sky.LocalPosition));
        Draw(new(-1, 0.4f), new(-0.5f, 0.4f));
        Assert.Equal(sky.chalk.color, Drawn(-0.75f, 0.4f));
    }

    [Fact]
    public void AHandOnTheBoardDoesNotDisturbACarriedChalk()
    {
        Open("ChildrenRoom");
        var (sky, middle) = (Tool("sky"), MiddleOf(Board));
        finger.Down(MiddleOf(sky)).Rest(0.1f).Move(middle + new Vector2(-1, 0.4f)).Rest(0.1f);
        var resting = stage.Finger(1).Down(middle + new Vector2(1, -0.4f)).Rest(0.1f);
        finger.Move(middle + new Vector2(-0.5f, 0.4f));
        resting.Up();
        finger.Move(middle + new Vector2(0, 0.4f)).Up().Rest(0.6f);
        Assert.Equal((sky.chalk.color, Color.Clear), (Drawn(-0.25f, 0.4f), Drawn(0, 0)));
    }

    [Fact]
    public void APhotographHangsOnTheWallAndIsThereTomorrow()
    {
        Open("LivingRoom", 0.8f);
        BringIn(Person("father"), new(WFCameraBounds.Instance!.WorldPositionX, 0.5f));
        var camera = Thing("instant-camera");
        finger.Down(MiddleOf(camera)).Rest(0.4f).Move(Person("father").socketData.hat!.WorldPosition).Rest(1.2f);
        var print = Assert.Single(Scenes.All<WFETextureSaver>());
        Assert.NotNull(print.Object.First<WFDraggableObject>()!.Sprites!.MainSprite!.Sprite);
        finger.Move(new Vector2(WFCameraBounds.Instance!.WorldPositionX - 3, 1)).Rest(0.2f).Up().Rest(1);

        finger.Down(MiddleOf(print)).Rest(0.3f).Move(new Vector2(print.WorldPositionX, 6.4f)).Rest(0.2f).Up().Rest(1);
        var place = print.WorldPosition;
        Assert.InRange(place.Y, 5.5f, 7);
        byte[]? bytes = null;
        for (var day = 2; day <= 3; day++)
        {
            Open("LivingRoom", 0.8f);
            print = Assert.Single(Scenes.All<WFETextureSaver>());
            Assert.Equal(0, Vector2.Distance(place, print.WorldPosition), 0.02f);
            var shown = print.Object.First<WFDraggableObject>()!.Sprites!.MainSprite!.Sprite!;
            Assert.Equal((240, 280), (shown.Texture.Width, shown.Texture.Height));
            // It does not fade from day to day.
            Assert.Equal(bytes ??= print.textureBytes, print.textureBytes);
        }
    }

    [Fact]
    public void ThereIsAlwaysPaperAndNobodyLosesAPrintOutOfAHand()
    {
        Open("LivingRoom", 0.8f);
        BringIn(Person("father"), new(WFCameraBounds.Instance!.WorldPositionX, 0.5f));
        var (camera, father) = (Scenes.All<WFEPhotoCamera>()[0], Person("father").socketData);
        void Shoot() => camera.ForceOnOverSocketEnter(this, father.hat!, true);
        WFDraggableObject Oldest() => Scenes.All<WFETextureSaver>().Find(print => (int)print == camera._generated[0])!.Object.First<WFDraggableObject>()!;

        Shoot();
        var first = Oldest();
        first.WorldPosition += new Vector2(0, 3);
        var place = first.WorldPositionY;
        for (var shot = 0; shot < 12; shot++) Shoot();
        // The thirteenth print is the first one again.
        Assert.Equal(12, Scenes.All<WFETextureSaver>().Count);
        Assert.NotInRange(first.WorldPositionY, place - 0.1f, place + 0.1f);

        var (hand, given) = (father.Hands.First(), Oldest());
        Assert.True(hand.Receive(given));
        Shoot();
        Assert.Equal(hand, given.CurrentSocketParent);
    }

    [Fact]
    public void AFilmFillsTheWindowAndATapLeadsBack()
    {
        Open("Bedroom", 0.1f);
        var screen = Scenes.All<WFEVideoPlayer>()[0];
        var film = screen.Object.First<FilmPlayer>()!;
        var music = screen.Object.FirstAbove<WFRoom>()!;
        var buttons = WFUserInterface.instances.Select(static root => root.Object.First<Canvas>()).OfType<Canvas>().ToList();
        finger.Tap(MiddleOf(screen)).Rest(0.3f);
        Assert.Equal((true, false), (film.IsPlaying, screen.IsFullScreen));
        finger.Tap(MiddleOf(screen)).Rest(0.3f);
        Assert.Equal((true, true), (film.IsPlaying, screen.IsFullScreen));
        Assert.All(buttons, static canvas => Assert.False(canvas.Enabled));
        Assert.True(music.Mute);
        Assert.True(screen.exitFullscreenButton!.Object.AllBelow<PictureElement>()[^1].IsSeen);
        screen.exitFullscreenButton.Click();
        Assert.Equal((true, false), (film.IsPlaying, screen.IsFullScreen));
        Assert.All(buttons, static canvas => Assert.True(canvas.Enabled));
        Assert.False(music.Mute);
        stage.Wait(1.5f);
        var (clip, place) = (film.Clip, film.Place);
        finger.Tap(MiddleOf(screen)).Rest(0.3f);
        Assert.False(film.IsPlaying);
        finger.Tap(MiddleOf(screen)).Rest(0.3f);
        Assert.Equal((true, true, clip), (film.IsPlaying, screen.IsFullScreen, film.Clip));
        Assert.True(film.Place > place);
        finger.Tap(MiddleOf(screen));

        // So does the back key, and the child stays in the room.
        finger.Rest(1).Tap(MiddleOf(screen)).Rest(0.2f).Tap(MiddleOf(screen)).Rest(0.3f);
        Assert.True(screen.IsFullScreen);
        stage.Press(Key.Back);
        stage.Wait(0.3f);
        Assert.Equal((false, "Bedroom"), (screen.IsFullScreen, WFCameraManager.Instance!.currentRoom!.RoomName));

        // The end of a film leads back as well.
        finger.Rest(1).Tap(MiddleOf(screen)).Rest(0.2f).Tap(MiddleOf(screen)).Rest(film.Clip!.Seconds + 1);
        Assert.Equal((false, false), (film.IsPlaying, screen.IsFullScreen));
    }

    [Fact]
    public void TheGiftButtonIsAsLargeAfterAFilmAsBefore()
    {
        Open("Bedroom", 0.1f);
        (Screen.Width, Screen.Height) = (1024, 768);
        Go("Bedroom", 0.1f);
        var (screen, gifts) = (Scenes.All<WFEVideoPlayer>()[0], WFHeartsUI.Instance!);
        var size = gifts.Scale;
        finger.Tap(MiddleOf(screen)).Rest(0.3f).Tap(MiddleOf(screen)).Rest(0.3f);
        Assert.True(screen.IsFullScreen);
        screen.exitFullscreenButton!.Click();
        stage.Wait(0.3f);
        Assert.Equal((true, size), (gifts.Active, gifts.Scale));
    }

    [Fact]
    public void TheCalendarWaitsForTheEndOfALargeFilm()
    {
        Open("Bedroom", 0.1f);
        var (screen, calendar) = (Scenes.All<WFEVideoPlayer>()[0], Scenes.First<WFDayReward>()!);
        calendar.BeginDailyGift();
        finger.Tap(MiddleOf(screen)).Rest(0.3f).Tap(MiddleOf(screen)).Rest(5);
        Assert.Equal((true, 0), (screen.IsFullScreen, calendar.Transform.LocalScale.X));
        screen.exitFullscreenButton!.Click();
        stage.Wait(5);
        Assert.Equal((false, 1), (screen.IsFullScreen, MathF.Round(calendar.Transform.LocalScale.X)));
    }

    [Fact]
    public void AClockBeginsWithTheTimeOfDayAndATapSpinsItOn()
    {
        Open("LivingRoom", 0.1f);
        Clock.Date = static () => new(2026, 5, 4, 22, 15, 0);
        var wall = Scenes.All<WFEClock>()[0];
        var clock = wall.Object.Copy(wall.Object.Parent).First<WFEClock>()!;
        wall.Object.Active = false;
        stage.Frames(2);
        Assert.Equal((-307.5f, -90), Hands());
        stage.Wait(1);
        Assert.Equal((-308, -97), Hands());
        finger.Tap(MiddleOf(clock)).Rest(0.1f).Tap(MiddleOf(clock)).Rest(clock.sound!.Seconds);
        Assert.InRange(Hands().Hour, -70, -67);

        (float Hour, float Minute) Hands() => (Shown(clock.arm1!), Shown(clock.arm2!));
        static float Shown(Transform hand) => -((360 - hand.LocalAngles.Z) % 360);
    }

    [Fact]
    public void APrintIsTakenOffTheCameraOnlyWhenItIsOut()
    {
        Open("LivingRoom", 0.8f);
        BringIn(Person("father"), new(WFCameraBounds.Instance!.WorldPositionX, 0.5f));
        var (camera, second) = (Thing("instant-camera"), stage.Finger(1));
        finger.Down(MiddleOf(camera)).Rest(0.4f).Move(Person("father").socketData.hat!.WorldPosition).Rest(0.1f);
        var print = Assert.Single(Scenes.All<WFETextureSaver>()).Object.First<WFDraggableObject>()!;
        second.Down(MiddleOf(print)).Rest(0.2f).Up();
        Assert.True(print.Transform.IsWithin(camera.Transform));
        stage.Wait(1);
        second.Down(MiddleOf(print)).Rest(0.2f);
        Assert.True(print.IsMoving);
    }
}
