/*
 * Passes the working state of another behaviour on to an animator flag. Started subscribes and
 * then shows the present state at once, because a change before that was not heard.
 */
namespace CrossPromo;

/// <summary>Turns the wheel of a view that is loading.</summary>
public sealed class AnimateWork : Behaviour
{
    [Stored] WorkingBehaviour? _workingBehaviour;
    [Stored] AnimatorComponent? _loadingAnimator;
    [Stored] string _isWorkingAnimatorKey = "IsLoading";

    protected override void Started()
    {
        var working = _workingBehaviour!;
        working.StateChanged += Show;
        AtEnd(() => working.StateChanged -= Show);
        Show(working, working.IsWorking);
    }

    void Show(WorkingBehaviour sender, bool working) => _loadingAnimator!.Set(_isWorkingAnimatorKey, working);
}
