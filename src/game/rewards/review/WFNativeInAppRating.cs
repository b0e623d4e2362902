namespace Wrenfold;

/// <summary>Asks the store for its own rating window, at a calm moment that others choose. The store decides whether it comes.</summary>
public sealed class WFNativeInAppRating : SceneSingleton<WFNativeInAppRating>
{
    const float WaitForRatingAPI = 5;

    /// <summary>The moment is right.</summary>
    [Unsaved] public bool CanShowWindow;

    public void Request()
    {
        CanShowWindow = false;
        Run(RequestWindow());
    }

    Steps RequestWindow()
    {
        yield return new WFTimedWait(1);
        Log.Info("[NativeAppRating] Started flow!");
        var request = Device.Reviews.Request();
        yield return Wait.Until(request);
        var (error, review) = Answer(request);
        if (error != ReviewError.None)
        {
            Log.Warning($"[NativeAppRating] Could not show rating window. (${error}).");
            yield break;
        }
        yield return WaitForRatingAPI;

        // The window takes the focus, and is no reason to leave the rooms.
        if (WFGameManager.Instance is { } game) game.listenToFocusUnfocus = false;
        var show = Device.Reviews.Show(review!);
        yield return Wait.Until(show);
        if (WFGameManager.Instance is { } again) again.listenToFocusUnfocus = true;
        if ((show.IsCompletedSuccessfully ? show.Result : ReviewError.Refused) is not ReviewError.None and var refused)
            Log.Warning($"[NativeAppRating] Could not show rating window. (${refused})");
    }

    static (ReviewError Error, object? Review) Answer(Task<(ReviewError, object?)> request) =>
        request.IsCompletedSuccessfully ? request.Result : (ReviewError.Refused, null);
}
