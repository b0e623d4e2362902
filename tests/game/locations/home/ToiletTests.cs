/*
 * Checks the lid, the seat, the bowl and the paper rolls of the bathroom by what a player can
 * touch, see and hear. The small properties at the top sum up the toilet: which frame of the lid
 * is shown, and whether the seat and the lid answer to the finger. Tests change something, often
 * call Open again in the middle of it, and then compare these states. Objects fetched before an
 * Open belong to the old scene, so they are fetched again after it.
 */
namespace Wrenfold.Tests;

/// <summary>The toilet and the board with its rolls, also when the game is closed in the middle of something.</summary>
public sealed class ToiletTests : AtHome
{
    static WFCToilet Toilet => Scenes.All<WFCToilet>()[0];

    static bool TakesPeople => Toilet.sitSocket!.Collider!.Works;

    static bool LidAnswers => Toilet.seatButton!.EventCollider!.Works;

    /// <summary>
    /// Index of the first frame that is active: 0 with the lid open, 3 with it shut, and -1 if none
    /// is shown.
    /// </summary>
    static int LidFrame => Array.FindIndex(Toilet.seat, static frame => frame.Target!.Active);

    void Open() => Open("Bathroom", 0.65f);

    void TapLid() => finger.Tap(Toilet.seatButton!.WorldPosition + new Vector2(0, 1.4f));

    /// <summary>
    /// Returns whoever sits, after making sure that it is the seat's socket that holds them.
    /// </summary>
    WFECharacterController SitDown()
    {
        var person = Person("big-brother");
        BringIn(person, Toilet.sitSocket!.WorldPosition + new Vector2(0, 0.1f));
        Assert.Same(Toilet.sitSocket, person.DraggableObject.CurrentSocketParent);
        return person;
    }

    [Fact]
    public void TheLidIsAsItWasTheNextDayAlsoWhenItWasMoving()
    {
        Open();
        Assert.Equal((0, true, true), (LidFrame, TakesPeople, LidAnswers));
        TapLid();
        stage.Wait(0.2f);
        // In the middle of its movement the lid takes no further tap. Closing the game then must
        // not leave it there: the reload shows the end of the movement, frame 3 here and frame 0
        // after the second tap.
        Assert.False(LidAnswers);
        Open();
        Assert.Equal((3, false, true), (LidFrame, TakesPeople, LidAnswers));
        TapLid();
        stage.Wait(0.2f);
        Open();
        Assert.Equal((0, true, true), (LidFrame, TakesPeople, LidAnswers));
        // Hidden while it answered to the tap, it is not squeezed for good.
        Assert.Equal(Vector3.One, Toilet.seat[0].Target!.Transform.LocalScale);
    }

    [Fact]
    public void OnlyWhoeverStandsUpFlushes()
    {
        Open();
        var body = SitDown().DraggableObject.Physics.DraggableCollider!.Bounds;
        // A point low on the sitting body, 0.3 above its lower edge, so the finger meets the
        // person and not the lid.
        var knees = new Vector2(body.Centre.X, body.Bottom + 0.3f);
        finger.Tap(knees).Rest(0.3f);
        Assert.Equal((1, null), (Toilet.sitSocket!.Count, Heard("flush")));
        // The finger isn't released, so the flush must come from leaving the seat and not from
        // being put down elsewhere.
        finger.Down(knees).Rest(0.3f).Move(knees + new Vector2(2, 0));
        Assert.Equal(0, Toilet.sitSocket.Count);
        Assert.NotNull(Heard("flush"));
    }

    [Fact]
    public void WhoSitsKeepsTheLidOpenUntilTheyStandUpAlsoTheNextDay()
    {
        Open();
        var person = SitDown();
        TapLid();
        Assert.False(Toilet.isClosed);
        Open();
        // The reload made a new object for him; comparing the old one with the seat's child would
        // fail.
        person = Person("big-brother");
        Assert.Same(person.DraggableObject, Toilet.sitSocket!.FirstChild);
        Assert.False(LidAnswers);
        Carry(person, Toilet.WorldPosition + new Vector2(2, -1.4f));
        Assert.True(LidAnswers);
        TapLid();
        stage.Wait(1);
        Assert.Equal((true, 3), (Toilet.isClosed, LidFrame));
    }

    [Fact]
    public void WhatFellInIsBelowTheLidUntilItOpens()
    {
        Open();
        var duck = Thing("duck");
        Assert.True(Toilet.toiletSocket!.Receive(duck));
        stage.Wait(0.5f);
        TapLid();
        stage.Wait(1);
        Open();
        // The duck is still in the bowl after the night but must not be drawn through the shut
        // lid.
        Assert.False(Toilet.toiletSocket!.FirstChild!.Object.IsShown);
        TapLid();
        stage.Wait(1);
        duck = Toilet.toiletSocket!.FirstChild!;
        finger.Down(MiddleOf(duck)).Rest(0.3f).Move(Toilet.WorldPosition + new Vector2(-2, -1.3f)).Rest(0.2f).Up().Rest(1);
        Assert.Equal((0, true), (Toilet.toiletSocket.Count, duck.Object.IsShown));
    }

    [Fact]
    public void ATissueIsFlushedAwayAndIsFreshOnItsShelfAgain()
    {
        Open();
        var tissue = Thing("tissue");
        var shelf = tissue.WorldPosition;
        Assert.True(Toilet.toiletSocket!.Receive(tissue));
        stage.Wait(0.5f);
        finger.Tap(Toilet.button!).Rest(3);
        Assert.Equal(0, Toilet.toiletSocket.Count);
        // The name is matched by its beginning and the place within 0.1, so a fresh tissue counts
        // even if its name has something added.
        Assert.Contains(Scenes.All<WFDraggableObject>(), thing => thing.Name.StartsWith("tissue", StringComparison.Ordinal) && Vector2.Distance(thing.WorldPosition, shelf) < 0.1f);
    }

    [Fact]
    public void EmptyRollsComeBackFullAndEachDayAllStandInTheirPlaces()
    {
        for (var day = 1; day <= 3; day++)
        {
            Open();
            stage.Wait(1);
            var places = Scenes.All<WFCToiletPaperDisplay>()[0].positions;
            var rolls = places.Select(static place => place.Target!.FirstBelow<WFEToiletPaper>()!).ToList();
            Assert.DoesNotContain(null, rolls);
            // Exactly zero: each roll sits right on its place, with no shift left over from the
            // day before.
            Assert.All(rolls, static roll => Assert.Equal(Vector2.Zero, roll.LocalPosition));
            rolls[1].ChangeToEmpty();
            rolls[1].GetObject<WFDraggableObject>()!.DestroyMe();
            stage.Wait(1);
            // The place is still empty after 1, and a full roll is due by 3.5. The second day ends
            // in this gap, so the checks at the start of the third prove that the reload fills it.
            Assert.Null(places[1].Target!.FirstBelow<WFEToiletPaper>());
            // On the second evening the game is closed before it is back.
            if (day == 2) continue;
            stage.Wait(2.5f);
            Assert.False(places[1].Target!.FirstBelow<WFEToiletPaper>()!.isEmpty);
        }
    }

    [Fact]
    public void WhatIsLeftOfARollLiesOnItsOwnEdgeAndAFullOneAgainOnIts()
    {
        Open();
        stage.Wait(1);
        var holder = Scenes.All<WFEToiletPaperHolder>()[0];
        var roll = holder.paper_socket!.FirstChild!;
        float Foot() => roll.Physics.SupportCollider!.Offset.Y;
        var whole = Foot();
        // One tap for each sheet: a maxPiece of 3 would give three taps, for 3, 2 and 1, and leave
        // the roll empty.
        for (var sheet = holder.maxPiece; sheet > 0; sheet--) finger.Tap(holder.WorldPosition).Rest(1);
        Assert.True(roll.Object.First<WFEToiletPaper>()!.isEmpty);
        // The lower edge that is drawn and the one it stands on must agree within 0.02, or the
        // leftover would float or sink in.
        Assert.InRange(WFUtilities.CalculateBoundsFromRenderers(roll.Object).yMin - roll.Physics.SupportCollider!.Bounds.Bottom, -0.02f, 0.02f);
        roll.DestroyMe();
        stage.Wait(3.5f);
        // The same object is used again after DestroyMe, so it must have been filled up and have
        // got its old foot back.
        Assert.False(roll.Object.First<WFEToiletPaper>()!.isEmpty);
        Assert.Equal(whole, Foot(), 0.02f);
    }
}
