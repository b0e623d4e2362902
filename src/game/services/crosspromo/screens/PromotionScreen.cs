/*
 * Builds a header or a section for each group that is switched on, and passes their clicks and
 * impressions on as its own events. Show makes the copies in the order of the configuration, hooks
 * up the handlers and then initializes each part. Each customizer is wrapped in one with the name
 * of this screen, so a listener can tell where the event came from. Layout is held back while the
 * groups are built and done once at the end.
 */
namespace CrossPromo;

/// <summary>All places: some featured at the top, the others in groups below.</summary>
public sealed class PromotionScreen : Behaviour, ICrossPromoScreen
{
    const string CustomizerName = "promotionscreen";

    [Stored] string _headerGroupKey = "PromotionScreenHeader";
    [Stored] PromotionScreenGroupElement? _groupElementTemplate;
    [Stored] PromotionScreenHeader? _groupElementHeader;

    /// <summary>Only groups with this switch on are shown.</summary>
    [Stored] string _showPropertyKey = "show_in_promotion_screen";
    [Stored] LayoutRect? _groupsParent;
    [Stored] ButtonElement? _closeButton;

    /// <summary>
    /// True while Show builds the groups; UpdateLayout does nothing meanwhile.
    /// </summary>
    bool _isShowing;

    public event ClickedGameDelegate? ClickedGame;
    public event ImpressionDelegate? Impression;

    protected override void Created() => _closeButton!.Clicked += Close;

    public void Show(IFileClient fileClient, CrossPromoConfiguration? configuration)
    {
        _isShowing = true;
        try
        {
            // Without a configuration the screen stays empty but is still laid out.
            foreach (var group in configuration?.Groups ?? [])
            {
                if (!group.IsOn(_showPropertyKey)) continue;
                // The key alone decides, so the header stands wherever its group comes in the
                // configuration.
                if (group.GroupKey == _headerGroupKey) CreateHeaderGroup(group, fileClient);
                else CreateGroup(group, fileClient);
            }
        }
        finally
        {
            // Has to be reset before the call below, which would return at once otherwise. In the
            // finally block, so that an error in one group does not block the layout for good.
            _isShowing = false;
            UpdateLayout();
        }
    }

    public void Close() => Object.Remove();

    public void UpdateLayout()
    {
        // Parts may ask for this at any time; ten groups asking during Show still cost one pass.
        if (!_isShowing) UIUtils.UpdateNestedLayoutOnce(_groupsParent!, width: false, height: true);
    }

    void CreateHeaderGroup(GamesGroup group, IFileClient fileClient)
    {
        var header = _groupElementHeader!.Object.Copy(_groupsParent!.Object).First<PromotionScreenHeader>()!;
        // Hooked up before Initialize, so that an impression raised within it is not lost.
        header.Clicked += ClickedHeader;
        header.Impression += ImpressionHeader;
        header.Initialize(this, group, fileClient);
    }

    LayoutRect CreateGroup(GamesGroup group, IFileClient fileClient)
    {
        var section = _groupElementTemplate!.Object.Copy(_groupsParent!.Object).First<PromotionScreenGroupElement>()!;
        section.Clicked += HandleClickedOnGame;
        section.Impression += HandleGameImpression;
        section.Initialize(group, fileClient);
        return section.ViewRect;
    }

    /// <summary>
    /// The inner customizer keeps the details of the part; this only adds the screen around it.
    /// </summary>
    static Customizer Wrap(Customizer inner) => new(CustomizerName, inner);

    void ClickedHeader(PromotionScreenHeader header, Customizer customizer)
    {
        // A click while the header has no active game is dropped.
        if (header.GetActiveGame(out var game)) ClickedGame?.Invoke(header.Group!, game, Wrap(customizer));
    }

    void ImpressionHeader(PromotionScreenHeader header, Customizer customizer)
    {
        if (header.GetActiveGame(out var game)) Impression?.Invoke(header.Group!, game.Info, Wrap(customizer));
        else Log.Error("This should never happen!");
    }

    /// <summary>
    /// Relies on the tile having its game before it raises the event, since Value throws on null.
    /// </summary>
    void HandleClickedOnGame(PromotionScreenGroupElement section, PromotionScreenGameElement tile, Customizer customizer) =>
        ClickedGame?.Invoke(section.Group!, tile.GameData!.Value, Wrap(customizer));

    void HandleGameImpression(PromotionScreenGroupElement section, PromotionScreenGameElement tile, Customizer customizer) =>
        Impression?.Invoke(section.Group!, tile.GameData!.Value.Info, Wrap(customizer));
}
