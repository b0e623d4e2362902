namespace Wrenfold.Engine;

/// <summary>Why the store showed no rating window.</summary>
public enum ReviewError { None, NoStore, Refused }

/// <summary>The store's own rating window, in two steps. The store decides whether it really shows.</summary>
public interface IReviews
{
    /// <summary>Asks for what the window needs; the result is handed to <see cref="Show"/>.</summary>
    Task<(ReviewError Error, object? Review)> Request();

    Task<ReviewError> Show(object review);
}

/// <summary>A desktop has no store: both steps go well, and no window comes.</summary>
public sealed class DesktopReviews : IReviews
{
    public Task<(ReviewError Error, object? Review)> Request() => Task.FromResult((ReviewError.None, (object?)this));

    public Task<ReviewError> Show(object review) => Task.FromResult(ReviewError.None);
}
