/*
 * Makes one start button for each entry of minigames, and opens and closes their panel by scaling
 * it between 0 and 1. The panel's button and the back key both toggle it through
 * ShowMiniGamePanel, with an animation. A pause, a room change or the settings list becoming
 * visible closes it at once through DeactivateMiniGamePanel. Both ways keep panelIsActive,
 * animationStarted and the back key in step, since the next toggle relies on them.
 */
namespace Wrenfold.Core;

/// <summary>A button that opens a panel with one picture for each close-up game.</summary>
public sealed class MiniGameUIManager : Behaviour
{
    const float Swing = 0.3f;

    [Record]
    public sealed class MiniGameSettings
    {
        public MinigameData? minigameData;
        public Sprite? miniGameBackground, miniGameImage;
        public string miniGameName = "";
    }

    public static MiniGameUIManager? instance;

    public List<MiniGameSettings> minigames = [];
    public SceneObject? minigameTemplate;
    public Transform? minigamesPanelLocation, minigamesSpawnLocation;
    public ButtonElement? minigamePanelButton;

    /// <summary>When this opens, the panel closes.</summary>
    public WFButtonListPopup? settingsGroup;
    [Unsaved] public bool panelIsActive, animationStarted;

    /// <summary>Scenes without close-up games.</summary>
    public string[] ignoredScenes = [];

    readonly BackKey backKey;

    public MiniGameUIManager() => backKey = new(this, ShowMiniGamePanel);

    protected override void Created()
    {
        instance = this;
        SetPanel(0);
        minigamePanelButton!.Clicked += ShowMiniGamePanel;
        AtEnd(() => minigamePanelButton!.Clicked -= ShowMiniGamePanel);
        foreach (var settings in minigames)
        {
            var button = minigameTemplate!.Copy(minigamesSpawnLocation!.Object);
            button.Name = settings.miniGameName;
            button.First<MinigameStartButton>()!.Initialize(settings);
        }
        RoomChange.Hear(this, HandleRoomChange);
    }

    protected override void Started()
    {
        if (settingsGroup.Live() is { } list)
        {
            list.onBecameVisible += DeactivateMiniGamePanel;
            AtEnd(() => list.onBecameVisible -= DeactivateMiniGamePanel);
        }
    }

    protected override void AppPaused(bool paused)
    {
        if (paused) DeactivateMiniGamePanel();
    }

    public void ShowMiniGamePanel()
    {
        // A press during the animation is dropped, not kept for later. panelIsActive still tells
        // the state before the press, so an open panel goes from 1 to 0.
        if (!animationStarted) Run(AnimateMiniGamePanel(panelIsActive ? 1 : 0, panelIsActive ? 0 : 1, Swing));
    }

    public Steps AnimateMiniGamePanel(float scaleFrom, float scaleTo, float seconds)
    {
        animationStarted = true;
        for (var elapsed = 0f; elapsed < seconds; elapsed += Clock.FrameTime)
        {
            SetPanel(Maths.Blend(scaleFrom, scaleTo, elapsed / seconds));
            yield return Wait.EndOfFrame;
        }
        // The last pass of the loop still has elapsed below seconds, so the exact end is set here.
        SetPanel(scaleTo);
        animationStarted = false;
        // Flips only when the animation is through, so the back key is taken just while the panel
        // counts as open.
        backKey.IsTaken = panelIsActive = !panelIsActive;
    }

    public void DeactivateMiniGamePanel()
    {
        SetPanel(0);
        // Otherwise a running animation would scale the panel up again and flip panelIsActive at
        // its end.
        StopAll();
        backKey.IsTaken = panelIsActive = animationStarted = false;
    }

    void SetPanel(float scale) => minigamesPanelLocation!.LocalScale = new(scale);

    public void HideMinigameUI()
    {
        // The default vector is a scale of zero, which hides the button along with the panel while
        // the object itself stays active.
        Transform.LocalScale = default;
        DeactivateMiniGamePanel();
    }

    public void ShowMinigameUI() => Transform.LocalScale = Vector3.One;

    public void HandleRoomChange(WFGeneralGameManager.RoomInformations room)
    {
        // The room that is handed in isn't read: the active scene and the camera manager's current
        // room decide.
        if (ShouldBeIgnored(Scenes.Active.Name) || WFCameraManager.Instance?.CurrentRoom?.RoomName == "MainMenu") HideMinigameUI();
        else
        {
            DeactivateMiniGamePanel();
            ShowMinigameUI();
        }
    }

    public bool ShouldBeIgnored(string sceneName) => ignoredScenes.Contains(sceneName);
}
