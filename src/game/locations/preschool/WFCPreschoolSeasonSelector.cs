namespace Wrenfold.Custom;

/// <summary>
/// A window with a season behind its shutters, and the dial that chooses another one. Each season has several views, which a
/// <see cref="WFCPreschoolControlBoard"/> steps through. Every day begins with the same season.
/// </summary>
public sealed class WFCPreschoolSeasonSelector : WFBehaviour
{
    const float ShownHeight = 3.583f, ParkedHeight = 15;
    const float ArrowTime = 0.3f, Dark = 0.2f, Volume = 0.6f, PageSpeed = 10;

    public Transform? arrow;

    /// <summary>In the order of the buttons. The views hang below them.</summary>
    public Transform[] seasons = [];
    public SoundClip?[] seasonSounds = [];
    [Unsaved] public int selectedSeason;
    public RComponent doorAnimScript = new();

    /// <summary>Which view of the season shows.</summary>
    [Unsaved] public int selectedSet;

    /// <summary>Season or view are changing, and nobody asks for another one meanwhile.</summary>
    [Unsaved] public bool inProgress;
    readonly OneRun change;
    readonly WorkLock paging;
    Action? swap;

    public WFCPreschoolSeasonSelector() => (change, paging) = (new(this), new(this));

    /// <summary>The season that was last stepped through. It begins with its first view again when another one has had its turn.</summary>
    public Transform? SteppedSeason { get; private set; }

    WFEClickObjectAnimation? Door => doorAnimScript.GetTarget<WFEClickObjectAnimation>();

    Transform Season => seasons[selectedSeason];

    protected override void Started()
    {
        foreach (var season in seasons) ShowSet(season, 0);
        ShowSeason();
        SteppedSeason = Season;
        if (arrow.Live() is { } hand && Transform.Children[selectedSeason].Object.First<WFCPreschoolSeasonButton>() is { } button)
            hand.LocalAngles = hand.LocalAngles with { Z = button.angleFromArrow };
        SaveCare.Of(this).Settle(Finish);
    }

    /// <param name="angle">Where the arrow points to it.</param>
    public void SelectSeason(int index, float angle)
    {
        if (index == selectedSeason)
        {
            if (Door.IsOpen()) Door!.PlayAnimation(true);
            return;
        }
        if (ListOf(Season) is { } list) paging.Take(list.leftButton, list.rightButton);
        WFSoundManager.Instance?.Play(seasonSounds.ElementAtOrDefault(index), Volume);
        selectedSeason = index;
        Begin(() =>
        {
            ShowSeason();
            if (ListOf(Season) is not { } friends) return;
            // Also when the game is closed right after a finger has turned its page.
            friends.timer = -1;
            friends.ShowPage(0, PageSpeed, false, false);
        }, angle);
    }

    /// <summary>The next view of the season, or the one before.</summary>
    public void ChangeSet(bool forwards)
    {
        if (SteppedSeason != Season)
        {
            ShowSet(SteppedSeason!, 0);
            SteppedSeason = Season;
            selectedSet = 0;
        }
        var ring = new Ring(SetsOf(Season).Count);
        selectedSet = forwards ? ring.Next(selectedSet) : ring.Previous(selectedSet);
        Begin(() => ShowSet(Season, selectedSet));
    }

    void Begin(Action swap, float? angle = null)
    {
        inProgress = true;
        this.swap = swap;
        change.Start(Change(angle));
    }

    /// <summary>Nobody sees how the season changes.</summary>
    Steps Change(float? angle)
    {
        yield return Wait.Inner(Door.Turn(open: false));
        if (angle is { } there && arrow.Live() is { } hand)
        {
            Glide.Angle(this, hand.Object, there, ArrowTime, Ease.Linear);
            yield return ArrowTime;
        }
        swap!();
        if (angle == null) yield return Dark;
        yield return Wait.Inner(Door.Turn(open: true));
        End();
    }

    void Finish()
    {
        if (!inProgress) return;
        change.Stop();
        swap!();
        Door.Put(open: true);
        End();
    }

    void End()
    {
        paging.Release();
        inProgress = false;
    }

    void ShowSeason()
    {
        foreach (var season in seasons) season.LocalPosition = new(season.LocalPosition.X, season == Season ? ShownHeight : ParkedHeight, 0);
    }

    static void ShowSet(Transform season, int index) => new OneShown(SetsOf(season)).Index = index;

    static WFEScrollableObjectList? ListOf(Transform season) => season.Object.First<WFEScrollableObjectList>();

    /// <summary>The views of a season; what its list holds is none.</summary>
    static List<SceneObject> SetsOf(Transform season)
    {
        var pages = ListOf(season)?.container;
        var sets = new List<SceneObject>();
        foreach (var below in season.Children)
            if (below.Object != pages) sets.Add(below.Object);
        return sets;
    }
}
