/*
 * Switches the cross-promotion banners by room: corner, vertical and horizontal ones in the title
 * room, the carousel in the others. Begin waits for the game to start and then subscribes to room
 * changes, focus, reset and the banners' display events. Each room change is compared with
 * oldRoom, so that banners switch only on entering or leaving the title room. Leaving it also
 * reports which banners were displayed, and the three display states then start afresh.
 */
namespace CrossPromo;

/// <summary>Shows banners on the title page, and another one in the rooms behind it.</summary>
public sealed class CrossPromoEnabler : Behaviour
{
    const string TitleRoom = "MainMenu", NotShown = "error_not_shown";

    /// <summary>Scenes without any.</summary>
    public string[] ignoredScenes = [];

    /// <summary>
    /// The pending wait of EnableCrossPromo, kept so that losing focus can cancel it; null when
    /// none is running.
    /// </summary>
    Routine? crossPromoRoutine;
    /// <summary>
    /// NotShown stands until a banner's Display event arrives, which tells a banner that never
    /// reported from one that reported itself hidden.
    /// </summary>
    string crossPromoCornerDisplayed = NotShown, crossPromoVerticalDisplayed = NotShown, crossPromoHorizontalDisplayed = NotShown, internetState = "internet_is_working";
    /// <summary>
    /// Null until the first room is handled, so a start in the title room counts as entering it.
    /// </summary>
    string? oldRoom;

    protected override void Started() => Run(Begin());

    Steps Begin()
    {
        // The instances below are used without a null check, so they are read only after the
        // start.
        yield return Wait.Until(static () => WFGameManager.HasStarted);
        var (game, cameras) = (WFGameManager.Instance!, WFCameraManager.Instance!);
        // With sharing on, the first look at the room waits for the load event; otherwise it
        // happens at once.
        if (game.enableSharing) WFSharing.onAfterLoad += OnInstanceOnAfterLoad;
        else HandleRoomChange();
        cameras.onRoomChanged += HandleRoomChange;
        game.onBeforeReset += DisableCrossPromo;
        game.unfocused += DisableCrossPromo;
        game.focused += EnableCrossPromoWrapper;
        var systems = CrossPromoSystem.Instance;
        systems.CornerBannerSystem.Display += CrossPromoCornerShown;
        systems.VerticalBannerSystem.Display += CrossPromoVerticalShown;
        if (systems.HorizontalBannerSystem is { } horizontal) horizontal.Display += CrossPromoHorizontalShown;
        // The captured game, cameras and systems are the ones subscribed to above, so the handlers
        // come off the same objects.
        AtEnd(() =>
        {
            WFSharing.onAfterLoad -= OnInstanceOnAfterLoad;
            cameras.onRoomChanged -= HandleRoomChange;
            game.onBeforeReset -= DisableCrossPromo;
            game.unfocused -= DisableCrossPromo;
            game.focused -= EnableCrossPromoWrapper;
            systems.CornerBannerSystem.Display -= CrossPromoCornerShown;
            systems.VerticalBannerSystem.Display -= CrossPromoVerticalShown;
            if (systems.HorizontalBannerSystem is { } strip) strip.Display -= CrossPromoHorizontalShown;
            // They would lie over the next scene.
            if (oldRoom == TitleRoom) SetCrosspromoEnabled(false);
            if (systems.CarouselBannerSystem is { } carousel) carousel.Show = false;
        });
    }

    void OnInstanceOnAfterLoad() => HandleRoomChange();

    void HandleRoomChange(WFGeneralGameManager.RoomInformations info) => HandleRoomChange();

    void HandleRoomChange()
    {
        // Null without a camera manager or a current room, and null counts as a room other than
        // the title.
        var room = WFCameraManager.Instance?.CurrentRoom?.RoomName;
        var isIgnored = ShouldBeIgnored(Scenes.Active.Name);
        if (room == TitleRoom && !isIgnored)
        {
            // From null to "MainMenu" switches the banners on; "MainMenu" told again does nothing.
            if (oldRoom != TitleRoom) SetCrosspromoEnabled(true);
        }
        else if (room != TitleRoom && oldRoom == TitleRoom)
        {
            SetCrosspromoEnabled(false);
            PlayButtonPressed();
        }
        // Set on every call, unlike the banners above, because it depends only on the present room
        // and scene.
        if (CrossPromoSystem.Instance.CarouselBannerSystem is { } carousel) carousel.Show = !isIgnored && room != TitleRoom;
        oldRoom = room;
    }

    bool ShouldBeIgnored(string sceneName) => ignoredScenes.Contains(sceneName);

    static void SetCrosspromoEnabled(bool state)
    {
        var systems = CrossPromoSystem.Instance;
        systems.CornerBannerSystem.Show = state;
        systems.VerticalBannerSystem.Show = state;
        if (systems.HorizontalBannerSystem is { } horizontal) horizontal.Show = state;
    }

    void DisableCrossPromo(object sender)
    {
        crossPromoRoutine?.Stop();
        crossPromoRoutine = null;
        // Room changes are not followed while the banners are off; EnableCrossPromo subscribes
        // again.
        if (WFCameraManager.Instance is { } cameras) cameras.onRoomChanged -= HandleRoomChange;
        SetCrosspromoEnabled(false);
    }

    void EnableCrossPromoWrapper(object sender)
    {
        // A second focus event replaces a wait that is still running, so only one is pending.
        crossPromoRoutine?.Stop();
        crossPromoRoutine = Run(EnableCrossPromo());
    }

    Steps EnableCrossPromo()
    {
        yield return Wait.Until(static () => WFGameManager.HasStarted);
        var cameras = WFCameraManager.Instance!;
        // Focus can come without an earlier loss of it, when Begin's subscription still stands.
        // Removing first keeps it to one; removing a handler that is absent does nothing.
        cameras.onRoomChanged -= HandleRoomChange;
        cameras.onRoomChanged += HandleRoomChange;
        // Restores the banners by the last handled room: on for "MainMenu", off for any other.
        SetCrosspromoEnabled(oldRoom == TitleRoom);
        crossPromoRoutine = null;
    }

    /// <summary>Tells which banners were seen on the title page.</summary>
    void PlayButtonPressed()
    {
        // Must come before the event, which carries the field that this sets.
        InternetState();
        AnalyticEventPipe.MainPipe.InvokeCustomEvent("crosspromo_state",
            new("crosspromo_corner_shown", crossPromoCornerDisplayed),
            new("crosspromo_vertical_shown", crossPromoVerticalDisplayed),
            new("crosspromo_horizontal_shown", crossPromoHorizontalDisplayed),
            new("internet_state", internetState));
        // Cleared only after the event has taken the values, so that the next visit to the title
        // room reports its own.
        crossPromoCornerDisplayed = crossPromoVerticalDisplayed = crossPromoHorizontalDisplayed = NotShown;
    }

    void InternetState() => internetState = Device.Facts.Reachability == Reachability.None ? "internet_is_not_working" : "internet_is_working";

    static string StateOf(bool shown) => shown ? "is_shown" : "hidden";

    /// <summary>
    /// The last call before the report wins: shown and then hidden is reported as "hidden".
    /// </summary>
    void CrossPromoCornerShown(bool shown) => crossPromoCornerDisplayed = StateOf(shown);

    void CrossPromoVerticalShown(bool shown) => crossPromoVerticalDisplayed = StateOf(shown);

    void CrossPromoHorizontalShown(bool shown) => crossPromoHorizontalDisplayed = StateOf(shown);
}
