/*
 * Checks the row of stars that fills with glimmers, the presents behind it, the toys won and the
 * nine days it lasts. Open begins a day in the living room, starts the unlock and currency
 * managers, sets glimmers if asked, and clicks the star until the row is there. Other tests skip
 * the row and unlock a toy's tag directly to see where the toy lands. Opening again through the
 * same Days goes on with what was saved, which is how a test sees that something lasts.
 */
using System.Globalization;

namespace Wrenfold.Tests;

/// <summary>The lanterns over a room of the home, and what they give.</summary>
public sealed class StarPassTests : IDisposable
{
    readonly Days days = new();
    Stage stage = null!;

    public void Dispose() => days.Dispose();

    static CurrencyType Hearts => Resources.Get<CurrencyType>("hearts")!;
    static CurrencyType Glimmers => Resources.Get<CurrencyType>("glimmers")!;
    static RevovUvozLevelUpBehaviour Row => Scenes.First<RevovUvozLevelUpBehaviour>()!;
    /// <summary>
    /// The wand is inactive until it is won, so the search has to include inactive objects.
    /// </summary>
    static WFDraggableObject Wand => Scenes.All<WFDraggableObject>(inactiveToo: true).Find(static thing => thing.Name == "won-wand")!;

    void Open(int? glimmers = null)
    {
        stage = days.Open("LivingRoom");
        PersistentUnlockTagsBehaviour.AutoInitialize();
        CurrencyManager.AutoInitialize();
        stage.Frames(2);
        // The amount is set before the click, so the row opens with it. Null leaves the saved
        // amount, which matters when a test opens a second time.
        if (glimmers is { } amount) Glimmers.Amount = amount;
        Scenes.All<ButtonElement>().Find(static button => button.Name == "star")!.Click();
        stage.WaitUntil(static () => Scenes.First<RevovUvozLevelUpBehaviour>() != null);
        stage.Frames(2);
    }

    [Fact]
    public void StarsFillEvenlyAndTheLastStaysHalfFull()
    {
        Open();
        // These values fit 6 for the first half star and 3 for each half after it: 30 is 6 + 8 ×
        // 3, which gives 0.5 + 4 = 4.5. More than that adds nothing, so 500 gives 4.5 as well.
        foreach (var (total, value) in new[] { (0, 0f), (3, 0.25f), (6, 0.5f), (9, 1f), (12, 1.5f), (30, 4.5f), (500, 4.5f) })
            Assert.Equal(value, Row.CalculateMaxValue(total), 3);
    }

    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void EachPlaceHasThreeToysOfItsOwn(string place)
    {
        // The place must be chosen before the day is opened, since the toys differ by place.
        days.Place = place;
        stage = days.Open("MainMenu");
        PersistentUnlockTagsBehaviour.AutoInitialize();
        WFCameraManager.Instance!.GoToRoom(WFGeneralGameManager.Instance!.FirstPlayRoom!, 0.5f, 0);
        stage.Wait(1);
        var toys = Scenes.All<RevovUvozUnlockedItemBehaviour>(inactiveToo: true);
        // Three toys, three tags and three pictures: a tag used twice would open two toys with one
        // present.
        Assert.Equal((3, 3, 3), (toys.Count, toys.Select(static toy => toy.objectTag).Distinct().Count(), toys.Select(static toy => toy.Picture).Distinct().Count()));
        // Nobody steps onto a board, or fills a basket, that is not there yet.
        Assert.All(toys, static toy => Assert.DoesNotContain(toy.Object.AllBelow<Collider>(inactiveToo: true), static one => one.Works));
        // What was opened at home is not open elsewhere.
        Assert.All(toys, toy => Assert.Equal(place == "home", toy.objectTag!.GUID == toy.objectTag._GUID));
        PersistentUnlockTagsBehaviour.Instance.Unlock(toys[0].objectTag!);
        stage.Wait(1);
        // Unlocking the first tag ends the waiting of that toy alone.
        Assert.Equal([false, true, true], toys.ConvertAll(static toy => toy.isWaiting));
    }

    [Fact]
    public void APresentIsGivenOnceAndFallsIntoTheRoom()
    {
        // Seven glimmers are enough for the first star and not for the second, whose button is
        // still unusable below.
        Open(7);
        Assert.Equal("HIDDEN", Wand.Object.First<RevovUvozUnlockedItemBehaviour>()!.GetGroupString());
        Assert.True(BottomMenu.Instance!.ContainsObject("HIDDEN", Wand.Object));
        // The row needs time to fill before its first buttons can be clicked.
        stage.Wait(8);
        var first = Row.totalStars[0];
        var hearts = Hearts.Amount;
        first.freeSide!.rewardButton!.Click();
        first.bonusSide!.rewardButton!.Click();
        // Both sides of the star were clicked, and together they raise the hearts by exactly one.
        Assert.Equal(hearts + 1, Hearts.Amount);
        Assert.False(Row.totalStars[1].freeSide!.rewardButton!.Usable);

        // Closed in the very moment of the tap.
        days.Close();
        // No frame has passed since the clicks, so the present must have been saved within the
        // click itself. No amount is passed, so the saved glimmers count.
        Open();
        stage.Wait(3);
        Assert.Equal(hearts + 1, Hearts.Amount);
        // The side was emptied the day before, so this click must not pay again.
        Row.totalStars[0].freeSide!.rewardButton!.Click();
        Assert.Equal(hearts + 1, Hearts.Amount);
        // The wand has moved from the hidden group of the menu to below the room, and the slower
        // search confirms that the menu no longer holds it.
        Assert.Equal("LivingRoom", Wand.Object.FirstAbove<WFRoom>()!.RoomTag.RoomName);
        Assert.False(BottomMenu.Instance!.ContainsObjectSlowCheck(Wand.Object));
    }

    [Fact]
    public void WhoeverIsQuickerThanTheLockHearsOnlyThePresent()
    {
        Open(7);
        var slot = Row.totalStars[0].bonusSide!;
        // The click comes at the first moment the button allows it, while other sounds of the slot
        // may still be due. Four seconds later its source must still hold the sound of the
        // present.
        stage.WaitUntil(() => slot.rewardButton!.Usable);
        slot.rewardButton!.Click();
        stage.Wait(4);
        Assert.Equal("gift-open", slot.audioSource!.Clip!.Name);

        Scenes.First<RevovUvozRewardCollectedPopUp>()!.rewardButton!.Click();
        stage.Wait(0.3f);
        Assert.Null(Scenes.First<RevovUvozRewardCollectedPopUp>());
        // The pop-up is gone after 0.3 seconds, but the sound plays on.
        Assert.Contains(Scenes.All<WFAudioController>(), static one => one is { IsPlaying: true, Source.Clip.Name: "gift-open" });
    }

    [Fact]
    public void ToysThatAreWonTogetherLieSideBySide()
    {
        stage = days.Open("LivingRoom");
        PersistentUnlockTagsBehaviour.AutoInitialize();
        stage.Wait(1);
        var toys = Scenes.All<RevovUvozUnlockedItemBehaviour>(inactiveToo: true);
        // All the tags open without a frame between them, so the toys look for their places at the
        // same time.
        foreach (var toy in toys) PersistentUnlockTagsBehaviour.Instance.Unlock(toy.objectTag!);
        stage.Wait(2);
        // Sorted by X, it is enough to compare neighbours: both gaps must be wider than 1.
        var places = toys.ConvertAll(static toy => toy.Transform.Position.X).Order().ToList();
        Assert.True(places[1] - places[0] > 1 && places[2] - places[1] > 1);
    }

    [Fact]
    public void AToyThatIsWonLandsBesideWhatLiesInTheMiddle()
    {
        stage = days.Open("ChildrenRoom");
        PersistentUnlockTagsBehaviour.AutoInitialize();
        stage.Wait(1);
        var wand = Wand;
        PersistentUnlockTagsBehaviour.Instance.Unlock(wand.Object.First<RevovUvozUnlockedItemBehaviour>()!.objectTag!);
        stage.Wait(2);
        // Only loose things count, and the wand itself is left out, as it would overlap with its
        // own bounds.
        Assert.DoesNotContain(Scenes.All<WFDraggableObject>(), other => other != wand && other.IsLoose && other.Physics.SeenBounds.Overlaps2D(wand.Physics.SeenBounds));
    }

    /// <summary>
    /// A date 2 days ahead is kept. One that has passed, or lies further off than nine days could
    /// reach, starts the count again at nine.
    /// </summary>
    [Theory]
    [InlineData(2, "2d:0h:0m")]
    [InlineData(-1, "9d:0h:0m")]
    [InlineData(400, "9d:0h:0m")]
    public void NineDaysBeginAnewWhenTheyAreOverOrWereCountedByAWrongClock(int daysLeft, string shown)
    {
        days.Open("LivingRoom");
        // The first opening lets the game write its own date, this line replaces it, and the
        // second opening reads it. The invariant culture keeps the text the same on machines of
        // any language.
        Preferences.Set("RevovUvozExpireDate", Clock.Date().AddDays(daysLeft).ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture));
        days.Open("LivingRoom");
        Assert.Equal(shown, Scenes.First<RevovUvozStateBehaviour>()!.revovUvozTimer!.Text);
    }

    [Fact]
    public void WhoPlaysOnWhenTheNineDaysEndFindsTheStarsAgainInTheNextRoom()
    {
        stage = days.Open("LivingRoom");
        var button = Scenes.First<RevovUvozStateBehaviour>()!;
        // The end is worked out before the clock is replaced; a lambda that asked Clock.Date
        // itself would call itself without end.
        var end = Clock.Date().AddDays(9);
        Clock.Date = () => end;
        stage.Wait(1);
        // When time runs out the button shrinks to nothing but stays in the scene, so the same
        // object can be checked in the next room.
        Assert.Equal(0, button.Transform.LocalScale.X);
        WFCameraManager.Instance!.GoToRoom("Hall", 0.5f, 0);
        stage.Wait(1);
        Assert.Equal((1, "9d:0h:0m"), (button.Transform.LocalScale.X, button.revovUvozTimer!.Text));
    }

    [Fact]
    public void WhatNobodyHasWonWaitsForDays()
    {
        for (var day = 0; day < 3; day++)
        {
            stage = days.Open("LivingRoom");
            // The wand was never won, so each new day must put it back into the hidden group.
            Assert.True(BottomMenu.Instance!.ContainsObject("HIDDEN", Wand.Object));
        }
    }
}
