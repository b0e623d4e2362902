namespace CrossPromo;

/// <summary>Shows one place after the other. A place is counted once for each time that the banner is switched on.</summary>
public abstract class RotatingBanner : BaseBanner
{
    readonly List<GameInfo> _impressions = [];
    CancellationTokenSource? _tokenSource;

    /// <summary>Which place is shown; none before the first.</summary>
    protected int? _activeGameIndex;

    public event ClickedGameDelegate? ClickedGame;

    protected ResolvedGameInfo? ActiveGame => _activeGameIndex is { } index && index >= 0 && index < ShownGames.Count ? ShownGames[index] : null;

    /// <summary>The key of what it shows of a place.</summary>
    protected abstract string? PictureKeyOf(GameInfo game);

    /// <summary>The picture belongs to the banner from now on.</summary>
    protected abstract void Present(Texture? texture);

    protected abstract Customizer GetCusomizer(GameInfo game);

    protected override void Removed() => CancelIteration();

    protected void Begin()
    {
        _impressions.Clear();
        IterateGame();
    }

    /// <summary>The next picture, and after a while the one after that.</summary>
    protected async void IterateGame()
    {
        CancelIteration();
        var source = _tokenSource = new();
        var next = _activeGameIndex + 1 ?? 0;
        _activeGameIndex ??= 0;
        if (next >= ShownGames.Count) next = 0;
        if (ShownGames.Count == 0) return;
        var game = ShownGames[next].Info;
        try
        {
            var texture = PictureKeyOf(game) is { } key ? await FileClient!.CreateTextureFromKeyAsync(key, nonReadable: true, source.Token) : null;
            if (source.IsCancellationRequested)
            {
                texture?.RemoveNow();
                return;
            }
            _activeGameIndex = next;
            Present(texture);
            if (!_impressions.Contains(game))
            {
                _impressions.Add(game);
                DispatchImpressionGameEvent(game, GetCusomizer(game));
            }
        }
        catch (InternetNotReachableException)
        {
            // The next one may be here.
        }
        catch (OperationCanceledException)
        {
            return;
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
        if (!source.IsCancellationRequested) CallLater(nameof(IterateGame), _changeDisplayedGameDelay);
    }

    protected void CancelIteration()
    {
        _tokenSource?.Cancel();
        _tokenSource = null;
        CancelCalls(nameof(IterateGame));
    }

    protected void Click(ResolvedGameInfo game) => ClickedGame?.Invoke(Group!, game, GetCusomizer(game.Info));
}
