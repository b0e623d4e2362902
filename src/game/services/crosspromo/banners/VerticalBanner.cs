using CrossPromo.Features;

namespace CrossPromo;

/// <summary>A column of places at the side. Its top tile leads to all of them.</summary>
public sealed class VerticalBanner : BaseBanner
{
    /// <summary>Between two tiles that pop in, in seconds.</summary>
    const float TilePause = 0.15f;

    /// <summary>So much of its height beyond its end, while it opens.</summary>
    const float Overshoot = 1 / 15f;

    [Stored] VerticalBannerElement? _elementTemplate;
    [Stored] LayoutRect? _parent;
    [Stored] VerticalBannerWebViewElement? _webViewElementTemplate;
    [Stored] string _webViewTextureKey = "web_icon";
    public float BottomSpace = 30, Spacing = 20, TopSpace = 30;

    readonly Queue<VerticalBannerElement> _unusedElements = [];
    readonly List<VerticalBannerElement> _usedElements = [];
    Texture? _webViewTexture;
    VerticalBannerWebViewElement? _webViewElementInstance;
    Routine? _animateRoutine;

    public event Action<VerticalBanner>? ClickedOnWebViewElement;
    public event ClickedGameDelegate? ClickedGame;

    protected override void Started()
    {
        _parent!.Object.Active = false;
        base.Started();
    }

    protected override void Removed() => _webViewTexture.Live()?.RemoveNow();

    protected override bool ShouldShow(GamesGroup group)
    {
        if (group.TryGetProperty<TextureAssetDynamicProperty>(_webViewTextureKey, out _)) return true;
        Log.Error($"You should define {_webViewTextureKey} on your side banner!");
        return false;
    }

    protected override bool ShouldShowGame(GameInfoReference reference, GameInfo info)
    {
        if (info.TryGetIcon().Found) return base.ShouldShowGame(reference, info);
        Log.Warning($"Game {info.PublicName} have no GameIconKey");
        return false;
    }

    protected override async Task PrepareAsync(GamesGroup group, IReadOnlyList<ResolvedGameInfo> games, CancellationToken token)
    {
        try
        {
            if (_webViewTexture.Live() == null && group.TryGetProperty<TextureAssetDynamicProperty>(_webViewTextureKey, out var picture) && picture.Value is { } key)
                _webViewTexture = await FileClient!.CreateTextureFromKeyAsync(key, nonReadable: true, token);
            foreach (var game in games) await FileClient!.GetFileAsync(new(game.Info.TryGetIcon().Value!), token);
        }
        catch (InternetNotReachableException)
        {
            // Tiles without a picture stay empty.
        }
    }

    protected override void Activate()
    {
        SendDisplayEvent(ShownGames.Count > 0);
        _parent!.Object.Active = true;
        _webViewElementInstance = _webViewElementInstance.Live() ?? CreateWebViewInstance();
        _webViewElementInstance.Texture = _webViewTexture;
        _webViewElementInstance.ViewRect.Place = new(0, -TopSpace);
        _webViewElementInstance.SetVisible(false);
        var height = TopSpace + _webViewElementInstance.ViewRect.Size.Y + Spacing;
        for (var i = 0; i < ShownGames.Count; i++)
        {
            var tile = GetElementInstance();
            tile.Setup(ShownGames[i], FileClient!);
            tile.ViewRect.Place = new(0, -height);
            height += tile.ViewRect.Size.Y + (i < ShownGames.Count - 1 ? Spacing : 0);
            _usedElements.Add(tile);
        }
        _animateRoutine = Run(AnimateSizeDelta(height + BottomSpace));
    }

    protected override void Deactivate()
    {
        _parent!.Object.Active = false;
        _animateRoutine?.Stop();
        foreach (var tile in _usedElements)
        {
            tile.UnSetup();
            tile.Object.Active = false;
            _unusedElements.Enqueue(tile);
        }
        _usedElements.Clear();
    }

    VerticalBannerWebViewElement CreateWebViewInstance()
    {
        var tile = _webViewElementTemplate!.Object.Copy(_parent!.Object).First<VerticalBannerWebViewElement>()!;
        tile.Clicked += _ => ClickedOnWebViewElement?.Invoke(this);
        return tile;
    }

    VerticalBannerElement GetElementInstance()
    {
        if (_unusedElements.TryDequeue(out var used))
        {
            used.Object.Active = true;
            return used;
        }
        var tile = _elementTemplate!.Object.Copy(_parent!.Object).First<VerticalBannerElement>()!;
        tile.Clicked += Clicked;
        tile.Impression += OnImpression;
        return tile;
    }

    Steps AnimateSizeDelta(float desiredHeight)
    {
        var most = desiredHeight * (1 + Overshoot);
        for (var height = 0f; height < most;)
        {
            SetHeight(height);
            yield return Wait.Frame;
            height = Math.Min(most, height + desiredHeight * 4 * Clock.FrameTime);
        }
        for (var height = most; height > desiredHeight;)
        {
            height = Math.Max(desiredHeight, height - desiredHeight * 0.5f * Clock.FrameTime);
            SetHeight(height);
            yield return Wait.Frame;
        }
        _webViewElementInstance!.SetVisible(true);
        foreach (var tile in _usedElements)
        {
            tile.SetVisible(true);
            yield return TilePause;
        }
    }

    void SetHeight(float height) => _parent!.Size = _parent.Size with { Y = height };

    void Clicked(VerticalBannerElement tile, Customizer customizer) => ClickedGame?.Invoke(Group!, tile.ResolvedGameInfo!.Value, Wrap(customizer));

    void OnImpression(VerticalBannerElement tile, Customizer customizer) => DispatchImpressionGameEvent(tile.ResolvedGameInfo!.Value.Info, Wrap(customizer));

    static Customizer Wrap(Customizer tile) => new("verticalbanner", tile);
}
