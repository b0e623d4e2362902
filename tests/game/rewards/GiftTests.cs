/*
 * Follows hearts from waking to the bar and gifts from bubble to room, and checks that counts and
 * gifts agree whenever a day ends. Open starts a day, in this test's folder or in a copied one,
 * and prepares the finger and the currencies. Seven hearts pay for a gift: a first tap on a bubble
 * only shows it, a second tap on the same bubble takes it, and the gift then flies to its place
 * and becomes an ordinary toy. Other tests hand out a gift directly through AllocateGift, after
 * making it active, to see where it lands and how it behaves.
 */
namespace Wrenfold.Tests;

/// <summary>Hearts that wake, fill the bar and open gifts, whenever the app ends.</summary>
public sealed class GiftTests : IDisposable
{
    readonly Days days = new();
    Stage stage = null!;
    Finger finger = null!;

    public void Dispose() => days.Dispose();

    static CurrencyType Hearts => Resources.Get<CurrencyType>("hearts")!;
    /// <summary>
    /// Gifts not yet won or shown. The search has to include inactive objects, or it would miss
    /// them; showing a gift shortens the list by one.
    /// </summary>
    static List<WFGiftItem> Hidden => Scenes.All<WFGiftItem>(inactiveToo: true).FindAll(static gift => !gift.Active);
    static WFHeartsUI Bar => WFHeartsUI.Instance!;

    /// <summary>
    /// With others given, the day is opened from that folder instead of the test's own, which lets
    /// a test look into a copy.
    /// </summary>
    void Open(string room, float share = 0.5f, Days? others = null)
    {
        stage = (others ?? days).Open(room, share);
        finger = stage.Finger();
        CurrencyManager.AutoInitialize();
        stage.Frames(2);
    }

    /// <summary>
    /// Enables a heart within 6 of the middle of the view, so that the finger can tap it without a
    /// ride. It fails if the room has no heart there.
    /// </summary>
    static WFEHeart Wake()
    {
        var view = Cameras.Main!.View;
        var heart = Scenes.All<WFEHeart>().Find(one => MathF.Abs(one.WorldPositionX - view.Centre.X) < 6)!;
        heart.EnableMe();
        return heart;
    }

    void TapBar() => finger.Tap(Bar.WorldPosition + new Vector2(-0.7f, -0.65f)).Rest(0.5f);

    [Fact]
    public void ATappedHeartFliesToTheBarOfAllPlaces()
    {
        Open("LivingRoom");
        var heart = Wake();
        var home = heart.WorldPosition;
        // The second tap goes to the spot the heart has just left, and must not count it twice:
        // both amounts end at 1.
        finger.Tap(heart).Tap(home).Rest(3);
        Assert.Equal((1, 1), (Hearts.Amount, Resources.Get<CurrencyType>("hearts-here")!.Amount));
        Assert.Single(Bar.Hearts, static slot => slot.Enabled);
        // A heart that is woken again must start from its home and not from the bar where it
        // ended.
        heart.EnableMe();
        Assert.Equal(home, heart.WorldPosition);

        // It is counted although the day ends while it flies.
        finger.Tap(heart).Rest(0.2f);
        days.Place = "museum";
        Open("DinoHall");
        Assert.Equal(2, Hearts.Amount);
    }

    [Fact]
    public void HeartsWakeAFewAtATimeAndOnlyForGifts()
    {
        // A heart is awake when its collider is enabled, that is, when it can be tapped.
        static int Awake() => Scenes.All<WFEHeart>().Count(static heart => heart.Object.First<Collider>()!.Enabled);

        Open("LivingRoom");
        WFEHeart.GenereateHearts();
        // One call wakes three; two further calls reach only five, the most that are awake at a
        // time.
        Assert.Equal(3, Awake());
        WFEHeart.GenereateHearts();
        WFEHeart.GenereateHearts();
        Assert.Equal(5, Awake());
        // With no gift left to win, hearts have no use: a change of the amount puts the waking
        // ones to sleep, and generating wakes none.
        foreach (var gift in Hidden) gift.Active = true;
        Hearts.Amount = 1;
        Assert.Equal(0, Awake());
        WFEHeart.GenereateHearts();
        Assert.Equal(0, Awake());
    }

    [Fact]
    public void WhenTheBarIsOutOfViewAHeartWaitsForAnotherTime()
    {
        Open("LivingRoom");
        var heart = Wake();
        WFCameraManager.Instance!.GoToRoom("MainMenu", 0.5f, 0);
        stage.Frames(2);
        // Sent off while the bar cannot be seen, the heart must not be counted.
        heart.SendToMenu();
        stage.Wait(2);
        Assert.Equal(0, Hearts.Amount);
        // Enough calls to reach the limit. Five awake shows that the heart that was sent away does
        // not take up one of the places.
        for (var i = 0; i < 20; i++) WFEHeart.GenereateHearts();
        Assert.Equal(5, Scenes.All<WFEHeart>().Count(static one => one.Object.First<Collider>()!.Enabled));
    }

    [Fact]
    public void SevenHeartsOpenAGiftThatFliesToItsPlace()
    {
        Open("LivingRoom");
        var hidden = Hidden.Count;
        Assert.True(hidden >= 9);
        Hearts.Amount = 7;
        TapBar();
        Assert.True(WFGiftSystem.Instance!.IsVisible);
        var bubbles = Scenes.All<GiftBubble>();
        Assert.Equal(3, bubbles.Count);

        // Looking into two of them takes none.
        foreach (var bubble in bubbles[..2]) finger.Tap(bubble.Transform.Position.Flat()).Rest(0.3f);
        // Both gifts are shown now, so two fewer are hidden, but the seven hearts are still there.
        Assert.Equal((hidden - 2, 7), (Hidden.Count, Hearts.Amount));
        // A ride goes on to another room.
        WFCameraManager.Instance!.GoToRoom("Kitchen", 0.5f, 0);
        stage.Frames(2);
        // Two gifts are on show, so the nearest to the first bubble is the one that its second tap
        // will take.
        var gift = Scenes.All<WFGiftItem>().MinBy(one => Vector2.Distance(one.WorldPosition, bubbles[0].Transform.Position.Flat()))!;
        // Kept before the tap, because the gift component is removed when the gift arrives, and
        // its place could not be asked for afterwards.
        var (thing, place) = (gift.Object, gift.startPositon);
        finger.Tap(bubbles[0].Transform.Position.Flat());
        stage.WaitUntil(() => thing.First<WFGiftItem>() == null);
        // The second gift was only looked at and is hidden again, so one fewer than at the start
        // remains, paid for with all seven hearts.
        Assert.Equal((hidden - 1, 0), (Hidden.Count, Hearts.Amount));
        Assert.Equal(7, Resources.Get<CurrencyType>("hearts-given")!.Amount);
        Assert.Equal(place.X, thing.Transform.Position.X, 0.02f);
        Assert.False(WFGiftSystem.Instance.IsVisible);

        // From now on it is a toy like any other.
        finger.Drag(thing.First<WFDraggableObject>()!, thing.Transform.Position.Flat() + new Vector2(0.5f, 1)).Rest(2);
        // The last number is a tolerance: the toy must lie more than 0.2 from its place, so it was
        // not drawn back there.
        Assert.NotEqual(place.X, thing.Transform.Position.X, 0.2f);
    }

    /// <summary>The folder as it is at several moments, as if the app were killed right then.</summary>
    [Fact]
    public void WheneverTheAppIsKilledNeitherHeartsNorGiftAreLost()
    {
        var killed = new List<Days>();
        // Copies the folder file by file into a new one while the day is still running, so the
        // copy holds just what had been written by then.
        void Kill()
        {
            var copy = new Days();
            foreach (var file in Directory.EnumerateFiles(days.Folder, "*", SearchOption.AllDirectories))
            {
                var target = Path.Combine(copy.Folder, Path.GetRelativePath(days.Folder, file));
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.Copy(file, target);
            }
            killed.Add(copy);
        }

        Open("LivingRoom");
        Open("LivingRoom");
        var hidden = Hidden.Count;
        Hearts.Amount = 7;
        TapBar();
        var bubble = Scenes.All<GiftBubble>()[0].Transform.Position.Flat();
        finger.Tap(bubble);
        // First moment: the gift is only looked at. The second comes straight after the tap that
        // takes it, with the gift still in flight, and the third when it has had time to land.
        Kill();
        finger.Tap(bubble);
        Kill();
        stage.Wait(5);
        Kill();
        // The running day is closed before the copies are opened one after the other.
        days.Close();

        var found = new List<(int, int)>();
        foreach (var copy in killed)
        {
            Open("LivingRoom", others: copy);
            found.Add((Hidden.Count, Hearts.Amount));
            copy.Dispose();
        }
        // Hearts and gift must change together: either nothing was taken and there are 7, or the
        // gift is won and there are 0. A mixed pair would mean that one of them was lost.
        Assert.Equal([(hidden, 7), (hidden - 1, 0), (hidden - 1, 0)], found);
    }

    [Fact]
    public void AGiftThatIsLookedAtWhenTheDayEndsHidesAgain()
    {
        Open("LivingRoom");
        var hidden = Hidden.Count;
        Hearts.Amount = 7;
        TapBar();
        finger.Tap(Scenes.All<GiftBubble>()[0].Transform.Position.Flat());
        // While it is looked at, the gift no longer counts as hidden; opening the day again has to
        // undo that without touching the hearts.
        Assert.Equal(hidden - 1, Hidden.Count);
        Open("LivingRoom");
        Assert.Equal((hidden, 7), (Hidden.Count, Hearts.Amount));
    }

    /// <summary>Its shelf is put away with a page of the counter.</summary>
    [Fact]
    public void AWonSweetStandsOnItsShelfAlsoWhenTheAppWasKilled()
    {
        days.Place = "school";
        for (var day = 1; day <= 2; day++)
        {
            Open("Cafeteria", 0);
            stage.Wait(1.5f);
        }
        var gift = Hidden.Find(static one => one.Name == "won-strawberry")!;
        // Both are read before the gift is freed from its parent, since its local position means
        // something only on that shelf.
        var (place, shelf) = (gift.Transform.LocalPosition, gift.Object.Parent);
        gift.Active = true;
        WFUtilities.FreeTransform(gift.Object);
        gift.AllocateGift(0, shelf);
        days.BreakOff();
        Open("Cafeteria", 0);
        var sweets = Scenes.All<WFConstantSpawner>().Find(static one => one.Name == "won-strawberry")!;
        // Compared in the shelf's own measure: a sweet that had lost its shelf in the save would
        // stand at another height.
        Assert.Equal(place.Y, sweets.Transform.LocalPosition.Y, 0.01f);
    }

    [Theory]
    [InlineData("carousel-horse")]
    [InlineData("unicorn")]
    public void AGiftLiesBesideWhatAChildHasLeftInItsPlace(string name)
    {
        Open("ChildrenRoom");
        var gift = Scenes.All<HiddenGift>(inactiveToo: true).Find(one => one.Name == name)!;
        // Turns the gift's position into a share of its room, so that the view goes to the stretch
        // where the gift will land.
        Places.Go(stage, "ChildrenRoom", WFGeneralGameManager.Instance!.ReturnReferencedRoom(gift.RoomTag)!.ShareOf(gift.startPositon.X));
        var left = Scenes.All<WFDraggableObject>().Find(static thing => thing.Name == "dancing-penguin")!;
        finger.Drag(left, gift.startPositon.Flat() + new Vector2(0, 0.1f)).Rest(1);
        // Makes sure that the toy really lies in the way; otherwise the check for overlap at the
        // end would prove nothing.
        Assert.Equal(gift.startPositon.X, left.WorldPositionX, 0.6f);
        gift.Active = true;
        // The two kinds of gift are handed out differently: one flies and needs a parent to land
        // under, the other, from the calendar, needs neither.
        if (gift is WFGiftItem flying) flying.AllocateGift(0, gift.Object.Parent);
        else ((WFDayGiftItem)gift).AllocateGift();
        var thing = gift.Object.First<WFDraggableObject>()!;
        stage.Wait(2);
        // Compares what is seen of the two things, so the gift has to make room for the toy that
        // was there first.
        Assert.False(left.Physics.SeenBounds.Overlaps2D(thing.Physics.SeenBounds));
    }

    [Fact]
    public void AHatThatWasWonIsWorn()
    {
        days.Place = "cinema";
        Open("CinemaHall");
        var gift = Hidden.Find(static one => one.Name == "won-top-hat")!;
        var hat = gift.Object.First<WFDraggableObject>()!;
        gift.Active = true;
        gift.AllocateGift(0, gift.Object.Parent);
        stage.Wait(2);
        // The hat is tried on the person nearest to where it landed.
        var head = Scenes.All<WFECharacterController>().MinBy(person => Vector2.Distance(person.WorldPosition, hat.WorldPosition))!.socketData.hat!;
        Assert.NotNull(hat.ContainsSocketTag(head.socketTag));
        // Knowing the right socket tag is not enough; the head must also accept the hat.
        Assert.True(head.Receive(hat));
    }

    /// <summary>A spanner clanks and a candy crumbles in red, whoever brought it.</summary>
    [Fact]
    public void WhatIsWonLandsAndCrumblesLikeItsLikeElsewhere()
    {
        Open("LivingRoom");
        // What content no longer places lives on in saves alone.
        var alike = Resources.All<Template>().Except(Resources.All<Template>("former/")).SelectMany(static template => template.Root.AllBelow<WFDraggableObject>(inactiveToo: true)).ToLookup(LookAndSkills);
        // Each group of things that look and act alike is split into won and ordinary ones. Groups
        // without an ordinary one are left out, as there is nothing to compare with. What remains
        // are won things whose sound or crumbs match no ordinary one of their group, such as a won
        // spanner with a drop sound that no other spanner has.
        var odd = alike.Select(static group => group.ToLookup(static thing => thing.Object.Has<HiddenGift>(), LandingAndCrumbs))
            .Where(static both => both[false].Any()).SelectMany(static both => both[true].Except(both[false]));
        Assert.Empty(odd);

        // The key for likeness. HiddenGift is left out, or a won thing could never share a group
        // with an ordinary one, and the names are sorted so that the order of the components does
        // not matter.
        static (string?, string) LookAndSkills(WFDraggableObject thing) =>
            (thing.Object.FirstBelow<SpriteDisplay>(inactiveToo: true)?.Sprite?.Name, string.Join(" ", thing.Object.All<WFBehaviour>().Where(static part => part is not HiddenGift).Select(static part => part.GetType().Name).Order()));

        // The colour is null for things that are not food, so these differ only by their sound.
        static (string?, WFSoundManager.GeneralDropSoundClipsType, Color?) LandingAndCrumbs(WFDraggableObject thing) =>
            (thing.Object.FirstBelow<SpriteDisplay>(inactiveToo: true)?.Sprite?.Name, thing.dropSound, thing.Object.First<WFEFoodItem>()?.eatParticleColor);
    }
}
