namespace Wrenfold.Custom.FireStation;

/// <summary>Two arrows that leaf through the missions on a board.</summary>
public sealed class WFCFireStationMissionChange : WFBehaviour
{
    public RComponent LeftButton = new(), RightButton = new(), PicturesRenderer = new();

    /// <summary>The pictures of the missions, and the dots that count them.</summary>
    public Sprite[] missions = [], dots = [];
    public SpriteDisplay? dotsRenderer;

    /// <summary>The same pictures for the garage.</summary>
    public Sprite[] missionsGarage = [];

    /// <summary>Where each mission begins.</summary>
    public WFGeneralGameManager.RoomInformations[] missionRooms = [];

    /// <summary>The one that shows.</summary>
    public int numerator;

    /// <summary>Shows in the garage what was confirmed last.</summary>
    public RComponent GaragePanel = new();
    public int garagePanelNumerator;

    protected override void Started() => RefWait.When(this, Join, LeftButton, RightButton, PicturesRenderer, GaragePanel);

    void Join()
    {
        var pages = new Ring(missions.Length);
        Taps.Hear(this, LeftButton.GetTarget<WFClickableObject>(), () => Show(pages.Previous(numerator)));
        Taps.Hear(this, RightButton.GetTarget<WFClickableObject>(), () => Show(pages.Next(numerator)));
        Show(pages.Keep(numerator));
        ShowInGarage();
    }

    void Show(int page)
    {
        numerator = page;
        PicturesRenderer.GetTarget<SpriteDisplay>()?.Sprite = missions[numerator];
        if (numerator < dots.Length) dotsRenderer.Live()?.Sprite = dots[numerator];
    }

    /// <summary>The mission that shows is the one to go on.</summary>
    public void Confirm()
    {
        garagePanelNumerator = numerator;
        ShowInGarage();
    }

    void ShowInGarage() => GaragePanel.GetTarget<SpriteDisplay>()?.Sprite = missionsGarage[garagePanelNumerator];
}
