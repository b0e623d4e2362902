/*
 * Rotates through the games of one group that have both icon and banner and are not installed.
 * Initialize loads and orders the list; IterateGame then loads the pictures of the next game,
 * hands them to the next animation entry and books its own next call. Switching off cancels the
 * round and drops the pictures, switching on starts another. Loading the list and loading pictures
 * share _tokenSource, so CancelIteration stops whichever is running. The animation entry and the
 * game index advance separately, since there may be more games than entries.
 */
using CrossPromo.Features;

namespace CrossPromo;

/// <summary>Large pictures of a few places, one after the other. Without anything to show it folds away.</summary>
public sealed class PromotionScreenHeader : WorkingBehaviour
{
    /// <summary>One of the pictures that fade into each other.</summary>
    [Record]
    public sealed class AnimationEntry
    {
        [Stored] string _isVisibleAnimatorKey = "IsVisible";
        public AnimatorComponent? Animator;
        public RawPicture? BannerImage, IconImage;

        public void SetIsVisible(bool visible) => Animator.Live()?.Set(_isVisibleAnimatorKey, visible);

        public void Drop()
        {
            BannerImage.DropTexture();
            IconImage.DropTexture();
        }
    }

    /// <summary>After so many seconds the old words cannot be seen.</summary>
    const float TextFade = 0.27f;

    [Stored] ButtonElement? _button;
    [Stored] float _changeDisplayedGameDelay = 4;
    [Stored] AnimationEntry[] _entries = [];
    [Stored] string _randomizeItemsPropertyKey = "randomize_order", _orderNewGames = "order_new", _titlePropertyKey = "game_name",
        _descriptionPropertyKey = "self_description", _isFreePropertyKey = "is_free", _newGamePropertyKey = "new_game";
    [Stored] AnimatorComponent? _gameInfoAnimator, _isFreeObjectAnimator;
    [Stored] SceneObject? _isFreeObject;
    [Stored] LabelElement? _titleText;
    [Stored] TranslatedText? _translatedDescriptionText;

    /// <summary>
    /// Games already reported since the last Initialize, so that a game coming round again is not
    /// counted twice.
    /// </summary>
    readonly List<GameInfo> _impressions = [];
    List<ResolvedGameInfo> _gameInfos = [];
    int _activeAnimationEntry;
    /// <summary>
    /// The game whose pictures are shown, or null before the first round. It is not reset with a
    /// new list and may then lie past its end, which IterateGame and GetActiveGame both check.
    /// </summary>
    int? _activeGameIndex;
    IFileClient? _fileClient;
    CancellationTokenSource? _tokenSource;
    PromotionScreen? _group;

    public event Action<PromotionScreenHeader, Customizer>? Impression, Clicked;

    public GamesGroup? Group { get; private set; }
    public LayoutRect ViewRect => (LayoutRect)Transform;

    protected override void Created() => _button!.Clicked += Click;

    protected override void SwitchedOn() => IterateGame();

    protected override void SwitchedOff()
    {
        CancelIteration();
        DisposeOldBannerData(destroyCurrent: true);
    }

    /// <summary>
    /// Stops the running round and drops its pictures first, so nothing of the former group stays
    /// while the new list loads.
    /// </summary>
    public async void Initialize(PromotionScreen group, GamesGroup gamesGroup, IFileClient fileClient)
    {
        _group = group;
        SetIsWorking(true);
        CancelIteration();
        DisposeOldBannerData(destroyCurrent: true);
        _impressions.Clear();
        (Group, _fileClient) = (gamesGroup, fileClient);
        var source = _tokenSource = new();
        try
        {
            var games = FilterGames(await gamesGroup.Items.LoadInfosAsync(fileClient, source.Token, trySync: true));
            if (IsRemoved) return;
            gamesGroup.CheckRandomize(games, _randomizeItemsPropertyKey);
            gamesGroup.CheckOrder(games, _orderNewGames, game => game.IsNew(_newGamePropertyKey));
            _gameInfos = games;
            // While switched off no round starts here; SwitchedOn begins it later from the stored
            // list.
            if (games.Count == 0) FoldAway();
            else if (IsOn) IterateGame();
        }
        catch (Exception error) when (error is InternetNotReachableException or OperationCanceledException)
        {
            // It goes on waiting.
        }
    }

    static List<ResolvedGameInfo> FilterGames(ResolvedGameInfo[] games) =>
        [.. games.Where(static game => game.Info.TryGetIcon().Found && game.Info.TryGetGameBanner().Found && !game.Info.IsAppInstalled())];

    /// <summary>
    /// The screen is told last, so that its layout is computed with the header already gone.
    /// </summary>
    void FoldAway()
    {
        Transform.LocalScale = Vector3.Zero;
        Object.Active = false;
        SetIsWorking(false);
        _group.Live()?.UpdateLayout();
    }

    /// <summary>
    /// Reached from the timer, from SwitchedOn and from Initialize. It cancels what is pending
    /// first, so two rounds never compete for the entries.
    /// </summary>
    async void IterateGame()
    {
        CancelIteration();
        if (_gameInfos.Count == 0) return;
        // Null plus one is null, so the first round takes game 0. With three games, index 2 gives
        // 3, which wraps to 0 below.
        var next = _activeGameIndex + 1 ?? 0;
        _activeGameIndex ??= 0;
        if (next >= _gameInfos.Count) next = 0;
        var source = _tokenSource = new();
        var game = _gameInfos[next].Info;
        ShowFree(game);
        if (_gameInfoAnimator.Live() != null) Run(WaitForInvisibleText(game));
        Texture? icon = null, banner = null;
        try
        {
            // The banner load is started but not yet awaited, so that it runs alongside the icon
            // load.
            var bannerLoad = _fileClient!.CreateTextureFromKeyAsync(game.TryGetGameBanner().Value!, nonReadable: true, source.Token);
            icon = await _fileClient!.CreateTextureFromKeyAsync(game.TryGetIcon().Value!, nonReadable: true, source.Token);
            banner = await bannerLoad;
            // Pictures that arrive after a cancel go to the catch block and are removed there
            // instead of being shown.
            source.Token.ThrowIfCancellationRequested();
            // Moved only now, so that until the new pictures are here a click still leads to the
            // game in the old ones.
            _activeGameIndex = next;
            // Must come before ProgressEntry: the entry still on view is spared, as it has yet to
            // fade out, while the one about to be filled is emptied.
            DisposeOldBannerData(destroyCurrent: false);
            ProgressEntry(banner, icon);
            if (!_impressions.Contains(game))
            {
                _impressions.Add(game);
                Impression?.Invoke(this, GetCustomizer(game));
            }
            // Booked by name, which is how CancelCalls finds it again.
            CallLater(nameof(IterateGame), _changeDisplayedGameDelay);
        }
        catch (OperationCanceledException)
        {
            icon?.RemoveNow();
            banner?.RemoveNow();
        }
        catch (InternetNotReachableException)
        {
            icon?.RemoveNow();
            if (!IsRemoved) FoldAway();
        }
        catch (Exception error)
        {
            icon?.RemoveNow();
            Log.Exception(error);
            // Other failures cost only this round; the next try comes after the usual delay.
            CallLater(nameof(IterateGame), _changeDisplayedGameDelay);
        }
        SetIsWorking(false);
    }

    void ShowFree(GameInfo game)
    {
        if (_isFreeObject.Live() is not { } badge) return;
        // The badge is switched on as soon as the property exists, even with the value false; the
        // animator then decides whether it is seen.
        badge.Active = game.TryGetProperty<BooleanDynamicProperty>(_isFreePropertyKey, out var isFree);
        if (isFree != null) _isFreeObjectAnimator!.Set("IsVisible", isFree.Value);
    }

    /// <summary>
    /// The words are swapped only after the fade, so the change itself is not noticed.
    /// </summary>
    Steps WaitForInvisibleText(GameInfo game)
    {
        _gameInfoAnimator!.Trigger("Execute");
        yield return TextFade;
        if (_titleText.Live() != null) UpdateGameInfoText(game);
    }

    void UpdateGameInfoText(GameInfo game)
    {
        _titleText!.Text = game.TryGetProperty<StringDynamicProperty>(_titlePropertyKey, out var title) ? title.Value ?? "" : "MISSING_TITLE_KEY";
        if (_translatedDescriptionText.Live() is { } description && game.TryGetProperty<StringDynamicProperty>(_descriptionPropertyKey, out var key)) description.UpdateKey(key.Value);
    }

    void ProgressEntry(Texture? banner, Texture? icon)
    {
        _entries[_activeAnimationEntry].SetIsVisible(false);
        // Goes round the entries: with two of them, 0 leads to 1 and 1 back to 0.
        _activeAnimationEntry = (_activeAnimationEntry + 1) % _entries.Length;
        var entry = _entries[_activeAnimationEntry];
        entry.BannerImage!.ShowTexture(banner);
        entry.IconImage!.ShowTexture(icon);
        entry.SetIsVisible(true);
    }

    void DisposeOldBannerData(bool destroyCurrent)
    {
        for (var i = 0; i < _entries.Length; i++)
            if (destroyCurrent || i != _activeAnimationEntry) _entries[i].Drop();
    }

    void CancelIteration()
    {
        _tokenSource?.Cancel();
        _tokenSource = null;
        CancelCalls(nameof(IterateGame));
    }

    /// <summary>
    /// Comparing a null index gives false, so before the first round the answer is no and game is
    /// default. Likewise index 3 in a list of two gives false.
    /// </summary>
    public bool GetActiveGame(out ResolvedGameInfo game)
    {
        var isThere = _activeGameIndex < _gameInfos.Count;
        game = isThere ? _gameInfos[_activeGameIndex!.Value] : default;
        return isThere;
    }

    public void Click()
    {
        if (Group != null && GetActiveGame(out var game)) Clicked?.Invoke(this, GetCustomizer(game.Info));
    }

    static Customizer GetCustomizer(GameInfo game) =>
        new Customizer("header").With("game_icon", game.TryGetIcon(), isMain: false).With("game_banner", game.TryGetGameBanner());
}
