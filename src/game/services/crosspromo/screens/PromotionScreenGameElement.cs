/*
 * Fills one tile with a game's icon, texts and badges, then reports when it is seen or clicked.
 * The owner subscribes to the events and calls Initialize, which waits for its turn on the slicer,
 * loads the game info, then the icon, and last starts a routine that watches for the tile on the
 * canvas. GameData links the steps: it is empty until the info has come, and both Click and the
 * impression read it.
 */
using CrossPromo.Features;

namespace CrossPromo;

/// <summary>The tile of one place, which fetches by itself what it shows.</summary>
public sealed class PromotionScreenGameElement : WorkingBehaviour
{
    /// <summary>Between two looks whether it can be seen, in seconds.</summary>
    const float LookPause = 0.5f;

    [Stored] RawPicture? _rawImage;
    [Stored] ButtonElement? _button;
    [Stored] SceneObject? _isFreeObject, _isInstalledObject, _noInternetObject;
    [Stored] string _isFreePropertyKey = "is_free", _gameNamePropertyKey = "game_name", _gameDescriptionPropertyKey = "game_description";
    [Stored] LabelElement? _titleText, _descriptionText;

    CancellationTokenSource? _loadSource;

    public event Action<PromotionScreenGameElement, Customizer>? Impression, Clicked;

    public ResolvedGameInfo? GameData { get; private set; }
    public LayoutRect ViewRect => (LayoutRect)Transform;

    protected override void Created() => _button!.Clicked += Click;

    protected override void Removed()
    {
        ReleaseLoadedAssets();
        _loadSource?.Cancel();
    }

    /// <summary>
    /// May be called again on the same tile: the old picture goes and the previous load is
    /// cancelled before the new one starts. Being async void it can hand no exception to its
    /// caller, so failures end in the catch blocks here.
    /// </summary>
    public async void Initialize(TimeSlicer slicer, GamesGroup gamesGroup, GameInfoReference gameReference, IFileClient fileClient)
    {
        GameData = null;
        ReleaseLoadedAssets();
        _noInternetObject.Live()?.Active = false;
        _isFreeObject.Live()?.Active = false;
        _isInstalledObject.Live()?.Active = false;
        SetIsWorking(true);
        _loadSource?.Cancel();
        // The local keeps this call's own token, since a later call puts another source into the
        // field.
        var source = _loadSource = new();
        try
        {
            await slicer.WaitDrifting(source.Token);
            var info = await fileClient.LoadObjectFromJsonAsync<GameInfo>(gameReference.GameInfoKey, source.Token) ?? throw new InvalidDataException("Could not get game info! " + gameReference.GameInfoKey);
            // A cancel may come just as the load returns; without this check an older call could
            // overwrite the GameData of a newer one.
            source.Token.ThrowIfCancellationRequested();
            // Set before the icon is loaded, so a click counts while the picture is still on its
            // way.
            GameData = new(gameReference, info);
            if (info.BundleIdentifier == Device.Facts.AppIdentifier)
            {
                LeaveGap(info);
                return;
            }
            var icon = await fileClient.CreateTextureFromKeyAsync(info.TryGetIcon().Value ?? throw new ArgumentException($"{info.PublicName} has no icon"), nonReadable: true, source.Token);
            // After a cancel nobody will show this texture, so it is removed here.
            if (source.IsCancellationRequested)
            {
                icon?.RemoveNow();
                return;
            }
            _rawImage!.ShowTexture(icon);
            if (_titleText.Live() != null && _descriptionText.Live() != null) UpdateTitle(info);
            _isInstalledObject.Live()?.Active = info.IsAppInstalled();
            _isFreeObject.Live()?.Active = info.IsOn(_isFreePropertyKey);
            SetIsWorking(false);
            Run(SendImpressionWhenVisible());
        }
        catch (InternetNotReachableException)
        {
            if (!IsRemoved) _noInternetObject.Live()?.Active = true;
        }
        catch (OperationCanceledException)
        {
            // The screen is closed.
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    /// <summary>Nobody is invited to where he is. The last tile takes this place.</summary>
    void LeaveGap(GameInfo info)
    {
        if (Transform.Parent!.Children[^1] is LayoutRect last) last.Place = ViewRect.Place;
        Object.Remove();
        Log.Error($"You have this game {info.BundleIdentifier} in promotion screen, please remove it!");
    }

    void UpdateTitle(GameInfo info)
    {
        // A missing property shows the marker text; one that is there without a value shows
        // nothing.
        _titleText!.Text = info.TryGetProperty<StringDynamicProperty>(_gameNamePropertyKey, out var name) ? name.Value ?? "" : "MISSING_TITLE_KEY";
        _descriptionText!.Text = info.TryGetProperty<StringDynamicProperty>(_gameDescriptionPropertyKey, out var description) ? description.Value ?? "" : "MISSING_DESCRIPTION_KEY";
    }

    /// <summary>
    /// Ends after one impression. It is started only once GameData is set, which the forced read
    /// below relies on.
    /// </summary>
    Steps SendImpressionWhenVisible()
    {
        var canvas = Object.FirstAbove<Canvas>()!.Layout;
        while (!canvas.WorldSpaceOverlaps(ViewRect)) yield return LookPause;
        Impression?.Invoke(this, GetCustomizer(GameData!.Value.Info));
    }

    public void Click()
    {
        if (GameData is { } game) Clicked?.Invoke(this, GetCustomizer(game.Info));
    }

    static Customizer GetCustomizer(GameInfo info) => new Customizer("gridelement").With("game_icon", info.TryGetIcon());

    void ReleaseLoadedAssets() => _rawImage.DropTexture();
}
