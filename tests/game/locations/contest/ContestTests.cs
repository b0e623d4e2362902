/*
 * Plays contests on the Stage from outside: a third person is dropped on podium 2, the glass
 * curtain shows that a contest is running, and the boards, podium pictures and guests' clothes
 * show how it went. The static helpers look their objects up again at each call, so they stay
 * usable after a reopened scene or a change of room. Scores and Guests share one order, left,
 * middle, right being podiums 1, 2, 3, so an index found in one serves the other. AssertAtRest
 * describes a stage without a contest, both after a full run and after one that was cut off.
 */
using Wrenfold.Custom.BeautyContest;

namespace Wrenfold.Tests;

/// <summary>Three podiums, their judges and their winner.</summary>
public sealed class ContestTests() : InPlace("contest")
{
    static WFSocket Podium(int number) => The<WFSocket>($"podium-{number}/drum/stand");

    static string Top(int number) => The<SpriteDisplay>($"podium-{number}/drum").Sprite!.Name;

    /// <summary>
    /// Text that is not a whole number, such as an empty board, counts as 0, so a 0 here means that
    /// no score can be read yet.
    /// </summary>
    static int[] Scores => [.. new[] { "left", "middle", "right" }.Select(static board => int.TryParse(The<WorldText>($"boards/{board}/text").Text, out var score) ? score : 0)];

    static bool IsRunning => The<Transform>("curtain-of-glass").Object.Active;

    /// <summary>
    /// An empty podium yields null in spite of the exclamation mark, which is why the tests check
    /// the guests with Assert.NotNull. The array is built anew at each use.
    /// </summary>
    static WFECharacterController[] Guests => [.. new[] { 1, 2, 3 }.Select(static number => Podium(number).FirstChild?.Object.First<WFECharacterController>()!)];

    /// <summary>
    /// The tests put nobody on podiums 1 and 3 and still expect three guests, so those two have to
    /// be occupied when the stage opens.
    /// </summary>
    void PutUpTheThird() => Carry(Person("smallest-contestant"), Podium(2).WorldPosition);

    static void AssertAtRest()
    {
        Assert.False(IsRunning);
        Assert.False(The<Transform>("jury/boards").Object.Active);
        // Compared without a tolerance: a drum that stops a hair above or below 0 fails.
        Assert.All(new[] { 1, 2, 3 }, static number => Assert.Equal(0, The<Transform>($"podium-{number}/drum").LocalPosition.Y));
        Assert.All(new[] { 1, 2, 3 }, static number => Assert.False(The<Transform>($"podium-{number}/beam").Object.Active));
        Assert.True(The<Transform>("way-left").Object.Active);
        // A menu without a Canvas passes as well, since null does not match the pattern; what
        // fails is a Canvas that is present and disabled.
        Assert.All(WFUserInterface.instances, static menu => Assert.True(menu.Object.First<Canvas>() is not { Enabled: false }));
    }

    /// <summary>
    /// Follows one contest from its start to the crowning, then the podiums from silver to gold,
    /// and finally the start of the next contest.
    /// </summary>
    [Fact]
    public void OneOfThreeIsCrownedAndAllOfThemRest()
    {
        Open("Stage");
        stage.Wait(2);
        PutUpTheThird();
        stage.Wait(2);
        Assert.True(IsRunning);
        // Nobody can be pulled off now.
        Carry(Guests[0], Guests[0].WorldPosition + new Vector2(-3, -2));
        Assert.All(Guests, Assert.NotNull);
        // A "best" picture on one of the boards marks the end of the judging, so the scores are
        // read after it and not while they may still change.
        stage.WaitUntil(static () => Array.Exists(["left", "middle", "right"], static board => The<SpriteDisplay>($"boards/{board}").Sprite!.Name.Contains("best")));
        // Kept in a local because the boards are hidden again once the contest is over, while the
        // winner's index is still needed further down.
        var scores = Scores;
        // Without a tie the maximum belongs to one board. With 310, 95 and 540, IndexOf gives 2,
        // and Guests[2] is whoever stands on podium 3.
        Assert.Equal(3, scores.Distinct().Count());
        Assert.All(scores, static score => Assert.InRange(score, 1, 999));
        var winner = Guests[Array.IndexOf(scores, scores.Max())];
        var places = winner.socketData;
        Assert.All(new[] { places.leftHand, places.rightHand, places.hat, places.accesory }, static place => Assert.Single(place!.DraggablesList));
        stage.Wait(9);
        AssertAtRest();
        Assert.All(new[] { 1, 2, 3 }, static number => Assert.EndsWith("silver", Top(number)));

        // Whoever comes back too early waits; a rested one begins the next contest.
        Carry(winner, new(309, 0.8f));
        // Podiums count from 1 and the scores from 0, hence the + 1.
        Carry(winner, Podium(Array.IndexOf(scores, scores.Max()) + 1).WorldPosition);
        Assert.All(Guests, Assert.NotNull);
        stage.Wait(4);
        Assert.False(IsRunning);
        stage.Wait(30);
        Assert.All(new[] { 1, 2, 3 }, static number => Assert.EndsWith("gold", Top(number)));
        Assert.False(IsRunning);
        // Three gold podiums do not start a contest while the stage stays in view; leaving the
        // room and coming back does.
        Go("PropRoom");
        Go("Stage");
        stage.Wait(3);
        Assert.True(IsRunning);
    }

    /// <summary>Else the next press on their button would show one row and hide the other.</summary>
    [Fact]
    public void NothingBesideTheStageShowsInAVeryWideWindow()
    {
        Open("Stage");
        // A height of 900 becomes a width of 3200.
        Screen.Width = Screen.Height * 32 / 9;
        stage.Wait(2);
        PutUpTheThird();
        stage.Wait(4);
        Assert.True(IsRunning);
        // The right edge of the camera may not pass the right limit of the room, apart from 0.01
        // for rounding; beyond it the space beside the stage would be seen.
        Assert.InRange(WFCameraBounds.Instance!.Rect.xMax, 0, Cameras.currentRoom!.rightLimit + 0.01f);
    }

    [Fact]
    public void BothRowsOfFacesFoldInWhenSomebodyFromTheTrayBeginsTheContest()
    {
        Open("Stage");
        stage.Wait(2);
        var third = Person("smallest-contestant");
        third.ForceAddToMenu(false, true, false);
        var rows = Scenes.All<WFButtonListPopup>().FindAll(static row => row.Object.Has<TrayButtons>());
        // A click on the button of one row brings out both, which the next check relies on;
        // otherwise their folding in later would prove nothing.
        rows[0]._button!.Clicked(default);
        stage.Wait(2);
        Assert.All(rows, static row => Assert.True(row.IsVisible));
        TakeOut(third, Podium(2).WorldPosition);
        stage.Wait(3);
        Assert.True(IsRunning);
        Assert.All(rows, static row => Assert.False(row.IsVisible));
    }

    /// <summary>
    /// Puts a crown on the coming winner before the prize is handed out, then checks that the prize
    /// replaces it and that the old crown goes back to its spawner.
    /// </summary>
    [Fact]
    public void WhatAWinnerHadWonBeforeIsNotLeftAtThePodium()
    {
        Open("Stage");
        stage.Wait(2);
        PutUpTheThird();
        var scores = Scores;
        // The condition itself moves the stage on by two frames and accepts the scores when none
        // is 0 and both readings agree. Numbers that are still counting up would otherwise name
        // the wrong winner.
        stage.WaitUntil(() =>
        {
            scores = Scores;
            stage.Frames(2);
            return !scores.Contains(0) && scores.SequenceEqual(Scores);
        });
        var hat = Guests[Array.IndexOf(scores, scores.Max())].socketData.hat!;
        var crowns = The<WFClickSpawner>("honours/crowns");
        // Emptied first, so that the crown received below is the sole item in the place.
        hat.DiscardAll();
        crowns.GenerateNewItem();
        var earlier = crowns.SpawnedDraggable!;
        hat.Receive(earlier);
        stage.Wait(3);
        Assert.NotSame(earlier, hat.FirstChild);
        // The replaced crown is still to be seen shortly after the crowning; twelve seconds later
        // it has gone, and the spawner has three to give again.
        Assert.True(earlier.Object.IsShown);
        stage.Wait(12);
        Assert.False(earlier.Object.IsShown);
        Assert.Equal(3, crowns.AvailItemsCount);
    }

    /// <param name="cut">What comes between.</param>
    [Theory]
    [InlineData("night")]
    [InlineData("background")]
    [InlineData("back")]
    [InlineData("leaving")]
    public void AContestThatIsCutOffAnywhereLeavesNothingBehind(string cut)
    {
        Open("Stage");
        stage.Wait(2);
        PutUpTheThird();
        foreach (var moment in new[] { 0.6f, 1.9f, 3, 5, 7.4f, 8.7f, 9.6f, 12, 14.8f })
        {
            // A contest starts on entering the stage, so after a cut the room has to be left
            // first. In the first round the contest may already be running, and nothing needs to
            // be left.
            if (!IsRunning) Go("PropRoom");
            Go("Stage");
            stage.WaitUntil(() => IsRunning);
            stage.Wait(moment);
            // Guards the list of moments: a contest that had ended by itself before the cut would
            // make the checks below meaningless.
            Assert.True(IsRunning, $"at {moment}");
            if (cut == "night") Open("PropRoom");
            else if (cut == "background")
            {
                World.Pause(true);
                World.Pause(false);
                Go("PropRoom");
            }
            else if (cut == "back") stage.Press(Key.Back);
            else Go("PropRoom");
            stage.Wait(0.5f);
            AssertAtRest();
            Assert.All(new[] { "applause", "win", "drum-roll", "steam", "cheer" }, static sound => Assert.Null(Heard(sound)));
            Assert.All(Guests, Assert.NotNull);
            // Dressed as a winner or not at all, and nothing hangs beside its place.
            foreach (var guest in Guests)
                foreach (var slot in new[] { guest.socketData.leftHand, guest.socketData.rightHand, guest.socketData.hat, guest.socketData.accesory })
                    Assert.True(slot!.Count <= 1 && slot.Object.AllBelow<WFDraggableObject>().Count == slot.Count);
            // The last number is a tolerance, so 0.1 to 1.9 passes: the background sound has to be
            // back, but need not have reached full volume.
            Assert.Equal(1, The<WFRoom>("Stage").backgroundAudioInterpolation.Volume, 0.9f);
        }
        // What was won comes off again.
        Go("PropRoom");
        // First throws when nobody wears a hat, so at least one of the contests above must have
        // got as far as the crowning.
        var crowned = Guests.First(static guest => guest.socketData.hat!.FirstChild != null);
        Go("Stage");
        var hat = crowned.socketData.hat!.FirstChild!;
        Carry(hat, new(309, 0.8f));
        Assert.Empty(crowned.socketData.hat.DraggablesList);
    }
}
