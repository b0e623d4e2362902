/*
 * Moves a clock of its own through the week of presents and checks when the calendar opens, what
 * it gives and what a save keeps of it. Open starts a day and replaces the clock by start plus
 * hours, so a test lets time pass by raising hours. A ride to another room then gives the calendar
 * an occasion to appear. What is due depends on the saved week day and the saved moment of the
 * last present, which some tests set by hand and save before going on.
 */
namespace Wrenfold.Tests;

/// <summary>The calendar: one present a day, whenever it is collected, and a thing of the home on the last day.</summary>
public sealed class DailyGiftTests : IDisposable
{
    readonly Days days = new();
    Stage stage = null!;
    Finger finger = null!;
    DateTime start;
    /// <summary>
    /// Hours added to the start. Open does not reset it, so what has passed is still counted after
    /// the scene is opened again.
    /// </summary>
    double hours;

    public void Dispose() => days.Dispose();

    static CurrencyType Hearts => Resources.Get<CurrencyType>("hearts")!;
    static DailyGifts Progress => WFSaveManager.Instance!.dailyGifts;
    static WFDayReward Calendar => Scenes.First<WFDayReward>()!;
    /// <summary>
    /// Read from the scale, so a calendar that is still growing or already shrinking does not count
    /// as open.
    /// </summary>
    static bool IsOpen => Calendar.Transform.LocalScale.X > 0.9f;
    static SceneObject Treasure => Scenes.All<WFIdentifier>(inactiveToo: true).Find(static one => one.Name == "carousel-horse")!.Object;

    void Open(string room)
    {
        stage = days.Open(room);
        finger = stage.Finger();
        start = Clock.Date();
        // The clock reads both fields at each call, so a change of hours takes effect at once;
        // between such changes the time stands still.
        Clock.Date = () => start.AddHours(hours);
        CurrencyManager.AutoInitialize();
        stage.Frames(2);
    }

    static void Go(string room) => WFCameraManager.Instance!.GoToRoom(room, 0.5f, 0);

    /// <summary>
    /// Hits the veil below the calendar, not one of its buttons.
    /// </summary>
    void TapBeside() => finger.Tap(Calendar.Transform.Position.Flat() + new Vector2(0, -3.6f));

    void Collect() => finger.Tap(Calendar.collectButton!.Transform.Position.Flat());

    [Fact]
    public void TheCalendarWaitsUntilTheHandIsEmpty()
    {
        Open("Hall");
        // Needs something loose near the middle of the view, where the finger can reach it;
        // creatures are left out.
        var thing = WFDraggableObject.all.Find(static one => one is { IsLoose: true, IsCreature: false } && MathF.Abs(one.WorldPositionX - WFCameraBounds.Instance!.WorldPositionX) < 4)!;
        // Held for 130, longer than the 115 after which the other tests in this room start waiting
        // for the calendar.
        finger.Down(MiddleOf(thing)).Rest(130);
        Assert.Equal((true, false), (thing.IsMoving, IsOpen));
        finger.Up();
        stage.WaitUntil(static () => IsOpen);
    }

    [Fact]
    public void TheVeilCoversTheWholeViewUntilTheCalendarIsGone()
    {
        Open("Hall");
        stage.Wait(115);
        stage.WaitUntil(static () => IsOpen);
        stage.Wait(3);
        Collect();
        // The calendar shrinks as it goes, and the veil is its child. So the left edge of the veil
        // is compared with that of the view in each frame until the scale is zero.
        for (var veil = (LayoutRect)Calendar.Transform.Child("veil")!; Calendar.Transform.LocalScale.X > 0; stage.Frames(1))
            Assert.True(veil.PointAt(new(0, 0.5f)).X <= WFCameraBounds.Instance!.Rect.xMin);
    }

    [Fact]
    public void SevenDaysBringOnePresentEach()
    {
        Open("Hall");
        stage.Wait(115);
        Assert.False(IsOpen);
        stage.WaitUntil(static () => IsOpen);
        for (var day = 0; day < 7; day++)
        {
            // In the middle of the week the scene is opened anew, so the days collected so far
            // must come from the save.
            if (day == 4) Open("Hall");
            if (day > 0)
            {
                // Not at midnight, but when a whole day has passed.
                hours += 23;
                Go("Bathroom");
                stage.Wait(3);
                Assert.False(IsOpen);
                // With the 23 from above this makes 24.1 hours since the last present, just over a
                // day; at 23 the calendar had to stay shut.
                hours += 1.1;
                Go("Hall");
                stage.WaitUntil(static () => IsOpen);
            }
            Assert.False(Treasure.Active);
            if (day == 1)
            {
                // Any tap will do, but not before the present has shown itself.
                TapBeside();
                Assert.True(IsOpen);
                stage.Wait(4);
                TapBeside();
            }
            stage.Wait(1);
            Collect();
            // The week day counts the presents collected, so it goes up by one each time and
            // reaches 7 at the end.
            stage.WaitUntil(() => Progress.currentWeekDay == day + 1);
            stage.Wait(1);
            Assert.False(IsOpen);
        }
        // Six days bring hearts, 14 in all; the seventh brings the treasure instead, and the
        // camera ends in the room where it belongs.
        Assert.Equal(1 + 2 + 2 + 3 + 3 + 3, Hearts.Amount);
        Assert.True(Treasure.Active);
        Assert.Equal("ChildrenRoom", WFCameraManager.Instance!.currentRoom!.RoomName);

        Open("Hall");
        Assert.True(Treasure.Active);
        // After the seventh present no new week begins, however many hours pass.
        hours += 100;
        Go("Bathroom");
        stage.Wait(3);
        Assert.False(IsOpen);
    }

    [Fact]
    public void APresentThatIsLeftHalfwayGoesOnWhereItStopped()
    {
        Open("Hall");
        (Progress.currentWeekDay, Progress.lastYearDay) = (3, start.AddDays(-2).ToBinary());
        // Three presents taken and the last one two days ago, so the fourth is due. Saving
        // matters, as the next Open reads this state back.
        WFSaveManager.Instance!.Save();
        Open("Hall");
        Go("Bathroom");
        stage.WaitUntil(static () => IsOpen);
        stage.Wait(1);
        Collect();
        stage.WaitUntil(static () => Hearts.Amount == 1);

        // Ended in the middle, and the next day it is there again.
        Open("Hall");
        // The heart that has arrived is kept, but the day is not yet counted as collected.
        Assert.Equal((3, 1), (Progress.currentWeekDay, Hearts.Amount));
        stage.WaitUntil(static () => IsOpen);
        stage.Wait(1);
        Collect();
        stage.WaitUntil(static () => Progress.currentWeekDay == 4);
        // The fourth present holds three hearts: one came before the break, and only the other two
        // follow now.
        Assert.Equal(3, Hearts.Amount);
    }

    [Fact]
    public void ACountdownLeadsToTheCalendarWhileNothingIsDue()
    {
        Open("Hall");
        (Progress.currentWeekDay, Progress.lastYearDay) = (2, start.AddHours(-21.5).AddSeconds(-51).ToBinary());
        WFSaveManager.Instance!.Save();
        var timer = Scenes.First<DailyGiftTimerManager>()!;
        // Despite its name the method counts to a full day after the last present: 24:00:00 less
        // 21:30:51 leaves 02:29:09. The sum is exact because the test's clock stands still.
        Assert.Equal("02:29:09", timer.GetTimeUntilMidnight());
        Go("Bathroom");
        stage.Wait(1);
        finger.Tap(timer.Transform.Position.Flat() + new Vector2(-0.08f, -1.5f));
        stage.Wait(1);
        Assert.True(IsOpen);
        // The calendar may be looked at before a present is due, but then there is nothing to
        // collect.
        Assert.False(Calendar.collectButton!.Object.Active);
        finger.Tap(Calendar.closeButton!.Transform.Position.Flat());
        stage.Wait(1);
        Assert.False(IsOpen);
        finger.Tap(timer.Transform.Position.Flat() + new Vector2(-0.08f, -1.5f)).Rest(1);
        Assert.True(IsOpen);
        TapBeside();
        Assert.False(IsOpen);
        Scenes.All<MinigameStartButton>().Find(static one => one.Object.Name == "bear")!.minigameStarter!.Click();
        stage.Wait(1);
        // The timer hides while a close-up game is running and comes back when it stops.
        Assert.False(timer.giftTimer.Target!.Active);
        MinigameStarter.Instance!.StopMinigame();
        stage.Wait(1);
        Assert.True(timer.giftTimer.Target!.Active);
        // Three hours are more than the 02:29:09 that were left, so a present is due and the
        // countdown has to go.
        hours = 3;
        stage.Wait(2);
        Assert.False(timer.giftTimer.Target!.Active);
    }

    [Fact]
    public void NothingIsTakenOutOfTheHandsInACloseUpGame()
    {
        Open("LivingRoom");
        stage.Wait(100);
        Scenes.All<MinigameStartButton>().Find(static one => one.Object.Name == "bear")!.minigameStarter!.Click();
        stage.WaitUntil(static () => Scenes.First<MinigameScreen>()?.playButton != null);
        stage.Wait(0.5f);
        Scenes.First<MinigameScreen>()!.playButton!.SimulatePointerUp(default);
        stage.Wait(0.2f);
        var shower = Scenes.First<ShowerController>()!.GetObject<WFDraggableObject>()!;
        // With the 100 from before, the shower is held until well past the time at which the
        // calendar would open in a room.
        finger.Down(shower).Rest(0.1f).Move(shower.WorldPosition - Vector2.UnitX, 0.3f).Rest(25);
        // No socket parent means that the shower is still in the hand and was not put back.
        Assert.Equal((null, false), (shower.CurrentSocketParent, IsOpen));
        finger.Up();
        MinigameStarter.Instance!.StopMinigame();
        stage.Wait(1);
        Go("Hall");
        stage.WaitUntil(static () => IsOpen);
    }
}
