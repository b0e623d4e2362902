/*
 * Plays through the levers and star pulls that raise and lower the stages of the dance auditorium,
 * and checks where people, records and darkness end up. A test opens the room at a share of its
 * width, taps or carries with the finger, rests so that the movement can run, and reads the
 * positions back. Opening the same room again stands for the next day, so a short rest before it
 * cuts a movement off halfway. A local height of 0 is a stage let down, and 6.7 is one out of
 * sight.
 */
namespace Wrenfold.Tests;

/// <summary>The stages of the auditorium, which hang low or out of sight.</summary>
public sealed class StageTests() : InPlace("dance")
{
    WFClickableObject Lever(string name) => The<WFClickableObject>($"Auditorium/things/{name}");

    static float HeightOf(string stage) => The<Transform>($"{stage}/stage").LocalPosition.Y;

    [Fact]
    public void WhoeverStandsOnAStageStepsOffBeforeItRisesAlsoWhenTheDayEndsOnTheWay()
    {
        Open("Auditorium", 0.4f);
        Carry(Thing("216_others_record"), At("table/record-place"));
        Assert.True(The<Transform>("dj-stage/stage/ball").Object.IsShown);
        // The rest is too short for the stage to arrive, so the day ends on the way and the next
        // one has to show the finished movement.
        finger.Tap(Lever("dj-lever")).Rest(0.3f);
        Open("Auditorium", 0.4f);
        Assert.Equal(6.7f, HeightOf("dj-stage"));
        Assert.False(The<Transform>("dj-stage/stage/ball").Object.IsShown);
        Assert.Empty(The<WFSocket>("dj-stage/stage/behind").DraggablesList);

        finger.Tap(Lever("dj-lever")).Rest(0.3f);
        Open("Auditorium", 0.4f);
        Assert.Equal(0, HeightOf("dj-stage"));
        Carry(Person("dance-disc-jockey"), At("dj-stage/stage/behind"));
        Assert.Single(The<WFSocket>("dj-stage/stage/behind").DraggablesList);
    }

    [Fact]
    public void WhatLiesOnAStageIsThereTheNextDayAndNotTakenOutOfSight()
    {
        Open("Auditorium", 0.6f);
        Carry(Thing("214_others_record"), At("show-stage/stage/right-spot") + new Vector2(0, 0.5f));
        Open("Auditorium", 0.6f);
        // Looked up only after the second Open, so that the checks are about the record of the new
        // day.
        var record = Thing("214_others_record");
        Assert.True(record.Transform.IsWithin(The<Transform>("show-stage/stage")));
        finger.Tap(Lever("show-lever")).Rest(2);
        Assert.Equal(6.7f, HeightOf("show-stage"));
        Assert.False(record.Transform.IsWithin(The<Transform>("show-stage/stage")));
        Assert.InRange(record.WorldPositionY, 0, 2);
    }

    [Fact]
    public void WhoeverIsOutOfViewStepsOffAsWell()
    {
        Open("Auditorium", 0.4f);
        var jockey = Person("dance-disc-jockey");
        Go("Auditorium", 0.7f);
        // Makes sure that the jockey has really gone out of view; otherwise the test would only
        // repeat the case of somebody in sight.
        Assert.True(jockey.IsInMenu());
        finger.Tap(Lever("dj-lever")).Rest(2.5f);
        Go("Auditorium", 0.4f);
        Assert.False(jockey.IsInMenu());
        Assert.False(jockey.Transform.IsWithin(The<Transform>("dj-stage/stage")));
        Assert.InRange(jockey.WorldPositionY, 0, 2);
    }

    [Fact]
    public void WhoeverStepsOffHidesNobodyBelow()
    {
        Open("Auditorium", 0.5f);
        var jockey = Person("dance-disc-jockey");
        Carry(jockey, At("show-stage") - new Vector2(0, 1));
        finger.Tap(Lever("show-lever")).Rest(2);
        // At least 1 apart, so that neither covers the other, and at most 2, so that the jockey
        // steps aside no further than needed.
        Assert.InRange(MathF.Abs(Person("dancer-with-red-hair").WorldPositionX - jockey.WorldPositionX), 1, 2);
    }

    [Fact]
    public void ARecordIsNotLostInAHandBehindTheDesk()
    {
        Open("Auditorium", 0.4f);
        var record = Thing("216_others_record");
        Carry(record, Person("dance-disc-jockey").socketData.leftHand!.WorldPosition);
        Assert.Null(record.Object.FirstAbove<WFECharacterController>());
    }

    [Fact]
    public void TheLeverCanSendAnEntranceBackThatBeganWhileTheStageMoved()
    {
        Open("Auditorium", 0.4f);
        finger.Tap(Lever("dj-lever")).Rest(0.3f).Tap(At("sun-pull") - new Vector2(0, 2.6f)).Rest(3);
        finger.Tap(Lever("dj-lever")).Rest(2);
        Assert.Equal(6.7f, HeightOf("dj-stage"));
    }

    [Theory]
    [InlineData("sun-pull", "dj-stage", "dj-lever")]
    [InlineData("moon-pull", "moon-harp", "stage-lever")]
    public void AGreatEntranceEndsLikeAnyOther(string star, string stage, string lever)
    {
        Open("Auditorium", 0.3f);
        var place = At(star) - new Vector2(0, 2.6f);
        finger.Tap(place).Rest(4);
        // Between 3 and 6 the stage is neither down nor away, so the lever meets an entrance that
        // is still going on.
        Assert.InRange(HeightOf(stage), 3, 6);
        // The lever sends it back in the middle of it, and the dark goes.
        finger.Tap(Lever(lever)).Rest(2.2f);
        Assert.Equal(6.7f, HeightOf(stage));
        IsBright();

        // This entrance is broken off by the end of the day and not by the lever, so the stage has
        // to be down at 0.
        finger.Tap(place).Rest(3);
        Open("Auditorium", 0.3f);
        Assert.Equal(0, HeightOf(stage));
        IsBright();

        static void IsBright()
        {
            var nights = Scenes.All<SpriteDisplay>().FindAll(static one => one.Name.EndsWith("-dark"));
            // Without this, Assert.All would pass on an empty list and prove nothing about the
            // dark.
            Assert.NotEmpty(nights);
            Assert.All(nights, static one => Assert.Equal(0, one.Color.A));
        }
    }

    [Fact]
    public void TwoEntrancesAtOnceMakeNoNight()
    {
        Open("Auditorium", 0.4f);
        foreach (var star in (string[])["moon-pull", "sun-pull"]) finger.Tap(At(star) - new Vector2(0, 2.6f)).Rest(1.5f);
        Assert.All((string[])["moon-harp", "dj-stage"], static stage => Assert.InRange(HeightOf(stage), 3, 7.9f));
        // The alphas are added up, so both entrances share one darkness: 0.7 for each of them
        // would give 1.4 and fail.
        Assert.Equal(0.7f, Scenes.All<SpriteDisplay>().FindAll(static one => one.Name.EndsWith("-dark")).Sum(static one => one.Color.A), 0.01f);
    }

    [Fact]
    public void LampsThatWereTappedStillShineIntoTheDark()
    {
        Open("Auditorium", 0.4f);
        finger.Tap(At("right-lamps") - new Vector2(0, 0.5f)).Rest(1.5f);
        // A group of their own would keep the beams behind it.
        Assert.False(The<Transform>("right-lamps").Object.First<SortGroup>() is { Enabled: true });
    }
}
