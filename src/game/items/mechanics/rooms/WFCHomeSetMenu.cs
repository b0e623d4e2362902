namespace Wrenfold.Custom;

/// <summary>A room that is a close-up: while it shows there are no menus, its fish swim, and the way back lies in the corner of the view.</summary>
public class WFCHomeSetMenu : WFBehaviour
{
    const float Widescreen = 1.7f, Wide = 1.5f, LatestStart = 0.1f;

    public string roomName = "";
    public WFHeartsUI? heartMenu;
    public WFUserInterface? overlayCanvas;

    /// <summary>Plays while the menus are hidden.</summary>
    public ParticleEffect? ps;
    public WFRoomNavigator? backButton;

    /// <summary>Where the way back belongs while the menus show.</summary>
    public Transform? buttonParent;

    /// <summary>How far to the right it lies there and in the view, by the shape of the screen.</summary>
    public float buttonLocalPosition43, buttonLocalPosition1610, buttonLocalPosition169;
    public bool ignoreFishes;
    public List<WFCHomeFish> fishes = [];

    readonly HiddenMenus menus = new();
    InRoom? room;
    bool isHidden;
    float aspect;

    protected override void Started()
    {
        SetupMenuReferences();
        PlaceButton(true);
        // No save looks for the way back at the camera.
        SaveCare.Of(this).Settle(() => PlaceButton(true)).Resume(() => PlaceButton(!isHidden)).Refresh(_ => AfterLoad());
        if (roomName != "") room = new(this, name => name == roomName, shows => SetMenu(!shows));
    }

    protected override void Removed()
    {
        room?.Leave();
        menus.Show();
        // A saved world that takes this one's place has a way back of its own.
        if (isHidden) backButton.Live()?.Object.Remove();
    }

    /// <summary>A window of another shape shows the way back elsewhere.</summary>
    protected override void Frame()
    {
        if (WFCameraBounds.Instance?.GameCamera is { } camera && camera.Aspect != aspect) PlaceButton(!isHidden);
    }

    protected virtual void SetupMenuReferences()
    {
        heartMenu = heartMenu.Live() ?? WFHeartsUI.Instance;
        overlayCanvas = overlayCanvas.Live() ?? WFUserInterface.instances.Find(static one => one.Name == "OverlayCanvas");
    }

    protected virtual void AfterLoad()
    {
        if (ignoreFishes || fishes.Count > 0 && fishes.TrueForAll(static fish => fish.Live() != null)) return;
        fishes = Object.FirstAbove<WFRoom>()?.Object.AllBelow<WFCHomeFish>(inactiveToo: true) ?? [];
    }

    /// <summary>For clips, which know numbers only.</summary>
    public void SetMenuEvent(int value) => SetMenu(value != 0);

    public virtual void SetMenu(bool value)
    {
        isHidden = !value;
        PlaceButton(value);
        if (heartMenu.Live() is { } hearts) hearts.Active = value;
        if (value) menus.Show();
        else menus.Hide();
        if (value) ps.Live()?.Stop();
        else ps.Live()?.Play();
        foreach (var fish in fishes)
        {
            if (value) fish.Deactivate();
            else Run(ActivateSoon(fish));
        }
    }

    static Steps ActivateSoon(WFCHomeFish fish)
    {
        yield return Chance.Float(0, LatestStart);
        fish.Activate();
    }

    void PlaceButton(bool inRoom)
    {
        if (backButton.Live() is not { } button || buttonParent.Live() is not { } home || WFCameraBounds.Instance?.GameCamera is not { } camera) return;
        aspect = camera.Aspect;
        button.Transform.Put(inRoom ? home : camera.Transform);
        button.LocalPositionX = camera.Aspect < Wide ? buttonLocalPosition43 : camera.Aspect < Widescreen ? buttonLocalPosition1610 : buttonLocalPosition169;
    }
}
