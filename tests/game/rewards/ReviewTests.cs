/*
 * Counts how often the store is asked for a review while the player walks between rooms on a
 * chosen day. The clock and the remembered day are set before the rating and review objects are
 * made; three rounds of visits follow, and then the requests and the stored day are compared.
 */
namespace Wrenfold.Tests;

/// <summary>The store's question for grown-ups comes on a later day, after ten calm seconds in a room, and once.</summary>
public sealed class ReviewTests
{
    /// <summary>
    /// Answers at once and without error, handing itself over as the review, so that the whole path
    /// from Request to Show can run.
    /// </summary>
    sealed class CountedReviews : IReviews
    {
        public int Requests;

        public Task<(ReviewError Error, object? Review)> Request()
        {
            Requests++;
            return Task.FromResult((ReviewError.None, (object?)this));
        }

        public Task<ReviewError> Show(object review) => Task.FromResult(ReviewError.None);
    }

    [Theory]
    [InlineData(0, false, 0)]
    [InlineData(1, false, 1)]
    [InlineData(1, true, 0)]
    public void GrownUpsAreAskedOnceOnALaterDay(int daysLater, bool leavesAtOnce, int asked)
    {
        using var location = new Location();
        var (stage, cameras) = (location.stage, location.cameras);
        var reviews = new CountedReviews();
        Device.Reviews = reviews;
        var first = new DateTime(2026, 3, 4);
        // Only the day of the month is stored. On day 0 nothing is planted, so the game meets its
        // first day.
        if (daysLater > 0) Preferences.Set("oldDay", first.Day);
        Clock.Date = () => first.AddDays(daysLater);
        new SceneObject("rating").Add<WFNativeInAppRating>();
        new SceneObject("review").Add<WFReview>();
        stage.WaitUntil(() => location.game.gameStarted);
        stage.Frames(3);

        // A full stay lasts 5 + 15 seconds, well over ten, and comes three times, so a repeated
        // question would be counted. Leaving after 5 keeps each stay too short.
        for (var i = 0; i < 3; i++)
        {
            cameras.GoToRoom("Second", 0.5f, 0);
            stage.Wait(5);
            if (leavesAtOnce) cameras.GoToRoom("MainMenu", 0.5f, 0);
            stage.Wait(15);
            cameras.GoToRoom("First", 0.5f, 0);
        }
        Assert.Equal(asked, reviews.Requests);
        // The stored day moves on only with the question: it stays 4 for whoever leaves early and
        // becomes 5 for whoever is asked.
        Assert.Equal(leavesAtOnce ? first.Day : first.AddDays(daysLater).Day, Preferences.Int("oldDay"));
        Assert.True(location.game.listenToFocusUnfocus);
    }
}
