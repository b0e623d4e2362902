/*
 * Builds one page and one tab for each game and glides the content so that one page comes to rest
 * in the middle. Setup has to come before Show, which reads the games and the first index from it;
 * listeners must be attached before Show too, as it already reports the first impression. From
 * then on Frame does the moving: buttons, tabs and swipes only set the forced index, and Frame
 * steps towards it or, without one, towards the nearest page. Whenever the nearest page changes,
 * UpdateActiveIndex brings tabs and arrows into line.
 */
namespace CrossPromo;

/// <summary>Large pictures side by side, one page for each place. It moves only when a child does it.</summary>
public sealed class CarouselScreen : Behaviour, ICrossPromoScreen
{
    /// <summary>A finger that lets go faster than this turns the page, in units in a second.</summary>
    const float SwipeSpeed = 400;

    [Stored] ButtonElement? _closeButton, _previous, _next;
    [Stored] CarouselScreenElement? _elementTemplate;
    [Stored] ScrollView? _scrollView;
    [Stored] LayoutRect? _tabsParentTransform;
    [Stored] CarouselTabItem? _tabTemplate;

    /// <summary>Units in a second.</summary>
    [Stored] float _snapSpeed = 1500;

    /// <summary>
    /// Games already reported, so that paging back and forth counts each of them once for this
    /// screen.
    /// </summary>
    readonly List<GameInfo> _impressions = [];
    readonly List<CarouselTabItem> _tabInstances = [];
    readonly List<CarouselScreenElement> _elements = [];
    int _activeIndex;
    /// <summary>
    /// The width of all pages together, and that of a single one, which equals the visible width.
    /// Both are set in Show.
    /// </summary>
    float _containedWidth, _containerWidth;

    /// <summary>Where a button or a tab wants it; none while a finger decides.</summary>
    int? _forcedIndex;

    public event ClickedGameDelegate? ClickedGame;
    public event ImpressionDelegate? Impression;

    public List<ResolvedGameInfo> ShownGames { get; private set; } = [];
    public GameInfo? TargetGame { get; private set; }
    public GamesGroup? Group { get; private set; }
    public IFileClient? FileClient { get; private set; }

    LayoutRect Content => _scrollView!.Content;

    protected override void Created()
    {
        _closeButton!.Clicked += Close;
        _previous!.Clicked += PreviousClicked;
        _next!.Clicked += NextClicked;
    }

    /// <summary>Before it is shown: the pages, and the one to begin with.</summary>
    public void Setup(IFileClient fileClient, GamesGroup group, List<ResolvedGameInfo> games, GameInfo target)
    {
        (FileClient, Group, ShownGames, TargetGame) = (fileClient, group, games, target);
        // FindIndex gives -1 for a target that is not among the games; the first page is taken
        // then.
        _activeIndex = Math.Max(0, games.FindIndex(game => game.Info == target));
        _forcedIndex = _activeIndex;
    }

    public void Show(IFileClient fileClient, CrossPromoConfiguration? configuration)
    {
        _containerWidth = _scrollView!.Layout.Size.X;
        _containedWidth = _containerWidth * ShownGames.Count;
        Centre(Content, _containedWidth);
        for (var i = 0; i < ShownGames.Count; i++)
        {
            var page = _elementTemplate!.Object.Copy(Content.Object).First<CarouselScreenElement>()!;
            page.Object.Active = true;
            Centre(page.Layout, _containerWidth);
            page.Layout.Place = new(GetPositionFromIndex(i), 0);
            page.DownloadClicked += DownloadClicked;
            // Only the page to begin with loads at once.
            page.Setup(fileClient, ShownGames[i], syncLoad: i == _forcedIndex);
            _elements.Add(page);
            var tab = _tabTemplate!.Object.Copy(_tabsParentTransform!.Object).First<CarouselTabItem>()!;
            tab.Object.Active = true;
            tab.Clicked += ClickedTab;
            _tabInstances.Add(tab);
        }
        // Put there directly, without a glide.
        if (_forcedIndex is { } first) SetPlace(-GetPositionFromIndex(first));
        // Has to follow the loop, since it reaches into the finished tabs and pages.
        UpdateActiveIndex(_activeIndex);
    }

    /// <summary>In the middle of its parent, and as high as that.</summary>
    static void Centre(LayoutRect rect, float width)
    {
        (rect.LowAnchor, rect.HighAnchor, rect.Pivot) = (new(0.5f, 0), new(0.5f, 1), new(0.5f));
        rect.ExtraSize = new(width, 0);
        rect.Place = Vector2.Zero;
    }

    protected override void Frame()
    {
        if (IsDragging(_scrollView!))
        {
            // A finger overrules an earlier tap; after letting go, the nearest page or the swipe
            // decides.
            _forcedIndex = null;
            return;
        }
        // Without pages the clamp in TakeSwipe would have -1 as its upper end and throw.
        if (ShownGames.Count == 0) return;
        if (_scrollView!.Speed.X != 0) TakeSwipe(_scrollView.Speed.X);
        var nearest = GetClosestIndex();
        // A long glide can make the pages in between the nearest for a while, and they are then
        // reported as seen too.
        if (nearest != _activeIndex) UpdateActiveIndex(_activeIndex = nearest);
        var from = Content.Place.X;
        var speed = _snapSpeed;
        if (_forcedIndex == null)
        {
            // Falls from 1 with the page in the middle to 0.5 further out, and is squared below.
            // With pages 400 wide and 50 units to go it is 0.75, so 1500 becomes about 844 units
            // in a second; the slowest is a quarter of the full pace.
            var closeness = Math.Clamp(1 - Math.Abs((from + GetPositionFromIndex(nearest)) / (_containerWidth / 2)), 0.5f, 1);
            speed *= closeness * closeness;
        }
        var way = -GetPositionFromIndex(_forcedIndex ?? nearest) - from;
        if (way == 0) return;
        // Never further than what is left, so the content does not overshoot and swing back.
        var step = Math.Clamp(way, -speed * Clock.FrameTime, speed * Clock.FrameTime);
        // So small a step counts as arrival, and the nearest page holds the place from here on.
        if (Math.Abs(step) < 0.5f) _forcedIndex = null;
        SetPlace(from + step);
    }

    /// <summary>Small hands swipe quickly, but seldom across half the screen.</summary>
    void TakeSwipe(float speed)
    {
        // Pages glide at a pace of their own.
        _scrollView!.Speed = default;
        if (Math.Abs(speed) < SwipeSpeed) return;
        // The place counted in pages, with fractions: 0 at the first, 1.2 a little past the
        // second. A negative speed moves the content left and so rounds up to page 2, a positive
        // one rounds down to page 1.
        var page = -(Content.Place.X + GetPositionFromIndex(0)) / _containerWidth;
        _forcedIndex = (int)Math.Clamp(speed < 0 ? MathF.Ceiling(page) : MathF.Floor(page), 0, ShownGames.Count - 1);
    }

    static bool IsDragging(ScrollView view) => view.IsPulled;

    void SetPlace(float x) => Content.Place = Content.Place with { X = x };

    /// <summary>
    /// Pages lie evenly around the middle of the content: three of 400 units stand at -400, 0 and
    /// 400. To show a page, the content goes to the negative of its position, so page 0 needs 400.
    /// </summary>
    public float GetPositionFromIndex(int index) => _containerWidth * index - (_containedWidth - _containerWidth) / 2;

    public int GetClosestIndex()
    {
        var (closest, least) = (0, float.MaxValue);
        for (var i = 0; i < ShownGames.Count; i++)
        {
            var distance = Math.Abs(-GetPositionFromIndex(i) - Content.Place.X);
            // Of two equally near pages the earlier one wins.
            if (distance < least) (closest, least) = (i, distance);
        }
        return closest;
    }

    public void NextClicked()
    {
        // Counts from the page already aimed at, so two quick taps go two pages on even while the
        // first glide still runs.
        var current = _forcedIndex ?? GetClosestIndex();
        if (current < ShownGames.Count - 1) _forcedIndex = current + 1;
    }

    public void PreviousClicked()
    {
        var current = _forcedIndex ?? GetClosestIndex();
        if (current >= 1) _forcedIndex = current - 1;
    }

    void ClickedTab(CarouselTabItem tab)
    {
        // A tab that is not in the list gives -1 and changes nothing.
        if (_tabInstances.IndexOf(tab) is >= 0 and var index) _forcedIndex = index;
    }

    void UpdateActiveIndex(int active)
    {
        for (var i = 0; i < _tabInstances.Count; i++) _tabInstances[i].SetEnabled(i == active);
        _previous!.Usable = active != 0;
        _next!.Usable = active + 1 < ShownGames.Count;
        // The first check also covers an empty carousel, where Show passes 0 and there is no page
        // to report.
        if (active >= ShownGames.Count || _impressions.Contains(ShownGames[active].Info)) return;
        var game = ShownGames[active].Info;
        _impressions.Add(game);
        Impression?.Invoke(Group!, game, _elements[active].GetCusomizer(game));
    }

    void DownloadClicked(CarouselScreenElement page, Customizer customizer) => ClickedGame?.Invoke(Group!, page.TargetGame!.Value, customizer);

    public void Close() => Object.Remove();
}
