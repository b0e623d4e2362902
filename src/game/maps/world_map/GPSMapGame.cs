namespace Wrenfold.Custom;

/// <summary>The pin of one place on the map.</summary>
public sealed class GPSMapGame : Behaviour
{
    /// <summary>The little car waits before the name of this place.</summary>
    const float BelowCar = 0.3f;

    public event Action<GPSMapGame>? onPressed;

    public string androidIdentifier = "";
    public string iosIdentifier = "";

    /// <summary>As the catalogue of all places has it.</summary>
    public string gameName = "";
    public WFClickableObject? button;

    /// <summary>Its name, for those who can read.</summary>
    public SceneObject? textObject;
    [Unsaved] public MapDataItem? mapDataItem;

    /// <summary>Where the road passes it; without one, the nearest point is found.</summary>
    public GPSPathPoint? closestPoint;

    public GPSPathPoint? ClosestPoint =>
        closestPoint.Live() ?? (closestPoint = Object.FirstAbove<GPSPathFinder>()?.Points.MinBy(point => Vector2.Distance(point.Transform.Position.Flat(), Transform.Position.Flat())));

    public bool IsThisGame() => androidIdentifier == Device.Facts.AppIdentifier;

    public bool IsGameInstalled() => IsThisGame() || GPSAppHandler.CheckIfGameIsInstalled(androidIdentifier);

    /// <summary>Whether it can be had at all.</summary>
    public bool IsGameLaunched() => IsThisGame() || mapDataItem is { is_published_googleplay: true };

    public bool CanBeVisited => !IsThisGame() && (IsGameInstalled() || IsGameLaunched());

    /// <summary>What it looks like from above.</summary>
    public Sprite? House => Object.FirstAbove<GPSMapGameHandler>()?.gameButton.Live()?.Object.First<SpriteDisplay>()?.Sprite;

    protected override void Started() => Run(Start());

    Steps Start()
    {
        if (textObject.Live() is { } template) Label(template.Copy(Object));
        Touches.Hear(this, button, down: ClickedOnButton);
        yield return Wait.Until(static () => WFGameManager.HasStarted);
        if (MapDataManager.Instance.Live() is { MapDataLoaded: true } catalogue)
            mapDataItem = Array.Find(catalogue.GetMapDataItems, one => one.game_name == gameName);
    }

    void Label(SceneObject label)
    {
        label.NeverSaved = true;
        if (IsThisGame()) label.Transform.LocalPosition += new Vector3(0, -BelowCar, 0);
        if (label.FirstBelow<WorldText>(inactiveToo: true) is not { } text) return;
        text.Text = gameName;
        if (text.Object.First<UserInterfaceTranslatorRichText>() is { } translator) translator.key = gameName;
        if (Object.FirstBelow<SortGroup>() is not { } group) return;
        text.SortingLayer = group.SortingLayer;
        text.SortingOrder = group.SortingOrder + 1;
    }

    void ClickedOnButton(object sender, Vector2 position) => onPressed?.Invoke(this);

    /// <summary>Everything is saved, then the other place opens. One that is not here is for grown-ups to fetch.</summary>
    public void GoToThisGame()
    {
        if (IsGameInstalled()) Open();
        else Offer();
    }

    void Open()
    {
        WFCDebugLogDisplayer.OwnPrinter($"Going to installed game:{androidIdentifier}");
        GPSAppHandler.LeaveFor(androidIdentifier);
    }

    void Offer()
    {
        WFCDebugLogDisplayer.OwnPrinter($"Game not installed:{androidIdentifier}");
        if (UICanvasMainScene.Instance.Live() is not { } canvas) return;
        if (Device.Facts.Reachability == Reachability.None || mapDataItem == null) canvas.ConnectionError();
        else canvas.screenParentalControl.Live()?.Show(mapDataItem.OpenStoreLink);
    }

    public void ActivateText() => ShowText(true);

    public void DisableText() => ShowText(false);

    /// <summary>Without its name there is no pin: nobody can go there.</summary>
    void ShowText(bool shown)
    {
        foreach (var part in Object.AllBelow<Display>(inactiveToo: true)) part.Enabled = shown;
    }

    public static bool IsApplicationInstalled(string package) => Device.Apps.Installed.Any(name => name.Contains(package));

    public static bool OpenApplication(string bundleId) => Device.Apps.Launch(bundleId);
}
