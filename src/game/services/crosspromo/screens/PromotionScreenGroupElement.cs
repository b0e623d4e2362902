/*
 * Builds one titled group of the promotion screen. Initialize sets the title, makes a tile for
 * each game of the group and sizes the grid, without waiting for the translation or for the tiles
 * to load. The tiles share one slicer, and their clicks and impressions are passed on with this
 * group added, so a listener needs to subscribe only here.
 */
namespace CrossPromo;

/// <summary>A group of places with its title.</summary>
public sealed class PromotionScreenGroupElement : Behaviour
{
    [Stored] LayoutRect? _itemsParent;
    [Stored] string _randomizeItemsPropertyKey = "randomize_order", _titleTranslationProperty = "translationKey", _iconSizeProperty = "isLarge";
    [Stored] LabelElement? _titleText;
    [Stored] PromotionScreenGameElement? _viewGameElement;

    /// <summary>The tiles fill one after the other.</summary>
    readonly TimeSlicer _slicer = new(100);
    CancellationTokenSource? _cancellationTokenSource;

    public event Action<PromotionScreenGroupElement, PromotionScreenGameElement, Customizer>? Clicked, Impression;

    public GamesGroup? Group { get; private set; }
    public LayoutRect ViewRect => (LayoutRect)Transform;

    protected override void Removed() => _cancellationTokenSource?.Cancel();

    public void Initialize(GamesGroup gamesGroup, IFileClient fileClient)
    {
        Group = gamesGroup;
        UpdateTitle(gamesGroup);
        // A list of its own, so that shuffling leaves the order in the group as it was.
        var items = gamesGroup.Items.ToList();
        gamesGroup.CheckRandomize(items, _randomizeItemsPropertyKey);
        foreach (var item in items) CreateInstance(gamesGroup, item, fileClient);
        AdjustGrid(gamesGroup);
    }

    async void UpdateTitle(GamesGroup group)
    {
        // Without a title label there is nothing to translate, and the tiles are made all the
        // same.
        if (_titleText.Live() is not { } title) return;
        if (!group.TryGetProperty<StringDynamicProperty>(_titleTranslationProperty, out var key))
        {
            title.Text = "MISSING_TRANSLATION_KEY";
            return;
        }
        title.Text = "";
        var source = _cancellationTokenSource = new();
        try
        {
            // Without a translation system the text is null, and the title stays blank.
            var text = TranslationSystem.Instance is { } translations ? await translations.Translator.GetTranslationAsync(TranslationManager.Language, key.Value ?? "", source.Token) : null;
            // The label may have been removed while the translation was awaited.
            if (!title.IsRemoved) title.Text = text ?? "";
        }
        catch (Exception error) when (error is InternetNotReachableException or OperationCanceledException)
        {
            // Pictures say it too.
        }
    }

    void CreateInstance(GamesGroup group, GameInfoReference reference, IFileClient fileClient)
    {
        var tile = _viewGameElement!.Object.Copy(_itemsParent!.Object).First<PromotionScreenGameElement>()!;
        // Subscribed before Initialize, so that nothing the tile reports can be missed.
        tile.Clicked += HandleClick;
        tile.Impression += HandleImpression;
        tile.Initialize(_slicer, group, reference, fileClient);
    }

    void AdjustGrid(GamesGroup group)
    {
        if (_itemsParent!.Object.FirstBelow<GridLayout>(inactiveToo: true) is not { } grid) return;
        // Large cells take 4 * 230 + 3 * 60 = 1100 across, small ones 5 * 185 + 4 * 50 = 1125, so
        // both fill nearly the same width.
        var isLarge = group.IsOn(_iconSizeProperty);
        (grid.Columns, grid.CellSize, grid.Spacing) = isLarge ? (4, new Vector2(230), new Vector2(60)) : (5, new Vector2(185), new Vector2(50));
        // Only Y and W are replaced; the other two sides keep what the template gave them.
        grid.Padding = grid.Padding with { Y = isLarge ? 40 : 25, W = 40 };
    }

    void HandleClick(PromotionScreenGameElement tile, Customizer customizer) => Clicked?.Invoke(this, tile, customizer);

    void HandleImpression(PromotionScreenGameElement tile, Customizer customizer) => Impression?.Invoke(this, tile, customizer);
}
