/*
 * Shows one parental gate at a time and gives back its answer. Show makes a token source, runs
 * ShowInternal to load, copy and present the gate, and cleans up whatever the outcome. Dispose
 * with cancel ends an open question from outside, which Show turns into false. After that a new
 * question can be asked.
 */
namespace CrossPromo;

/// <summary>Asks for a grown-up, before something leads out of the game.</summary>
public sealed class ParentalViewSystem(IFileClient fileClient, TemplateProvider? templateProvider)
{
    Task<bool>? _showTask;
    CancellationTokenSource? _cancellationTokenSource;

    public bool IsVisible => _showTask is { IsCompleted: false };

    /// <summary>Whether the question was answered right.</summary>
    public async Task<bool> Show()
    {
        if (IsVisible) throw new InvalidOperationException("Already visible!");
        _cancellationTokenSource = new();
        try
        {
            // The task is kept in the field so that IsVisible holds until the answer is there.
            return await (_showTask = ShowInternal(_cancellationTokenSource.Token));
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        catch (Exception error)
        {
            Log.Info(error.StackTrace ?? error.Message);
            // Other errors are logged and still reach the caller.
            throw;
        }
        finally
        {
            // Runs after an answer, a cancel or an error alike, so the template does not stay
            // loaded between questions.
            templateProvider?.Unload();
            Dispose(cancel: false);
        }
    }

    public async Task<bool> ShowInternal(CancellationToken cancellation)
    {
        var template = templateProvider == null ? null : await templateProvider.LoadTemplateAsync(fileClient, cancellation);
        // No provider and no template both count as not passed, so nothing leads out without a
        // gate.
        if (template == null)
        {
            Log.Error("Could not load parental gate prefab!");
            return false;
        }
        Log.Info($"Loaded from bundle {templateProvider!.LoadedFromBundle}");
        var made = template.Copy();
        // Searches inactive objects too, as the gate may be switched off in the template.
        if (made.FirstBelow<ParentalGate>(inactiveToo: true) is not { } gate)
        {
            Log.Error($"Game object {made} does not have a {nameof(ParentalGate)} on it!");
            made.Remove();
            return false;
        }
        // Keeps the gate through a change of scene while the question is open.
        Scenes.KeepAlive(made);
        Input.IgnoreSecondTap();
        var isPassed = await gate.ShowAsync(cancellation);
        Input.IgnoreSecondTap();
        return isPassed;
    }

    /// <summary>A cancelled question counts as not answered.</summary>
    public void Dispose(bool cancel)
    {
        if (_cancellationTokenSource is not { } source) return;
        // Cleared before cancelling: Cancel can run the rest of Show on the spot, whose own call
        // to Dispose then finds nothing and returns.
        _cancellationTokenSource = null;
        if (cancel) source.Cancel();
        source.Dispose();
    }
}
