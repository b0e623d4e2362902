/*
 * Builds the buttons for the cars of the map room and lets each call or dismiss its car. After
 * each load, GPSCreateCarButtonsBehaviour removes its old buttons, copies the template once for
 * each GPSMapCar and ties the copy to its car through SetCar. From then on a press is handled by
 * the GPSCarButton alone, while HideActiveCar sends cars away through the same HideCar.
 */
namespace Wrenfold.Custom;

/// <summary>Calls one car, or sends it away.</summary>
public sealed class GPSCarButton : Behaviour
{
    [Unsaved] public GPSMapCar? MapCar { get; private set; }

    protected override void Started()
    {
        if (Object.First<WFInterfaceButton>() is { } button) button.pointerClick += ButtonPressed;
    }

    public void SetCar(GPSMapCar mapCar)
    {
        MapCar = mapCar;
        if (Object.First<PictureElement>() is { } picture) picture.Sprite = mapCar.uiSprite;
    }

    void ButtonPressed()
    {
        if (MapCar.Live() is not { } car) return;
        if (car.IsVisible)
        {
            HideCar();
            return;
        }
        Pressed(true);
        // The list is made before the hiding, so it still holds these cars when ShowCar takes it.
        var others = car.Neighbours.FindAll(static one => one.IsVisible);
        foreach (var other in others) other.HideCar();
        car.ShowCar(others);
    }

    /// <summary>
    /// Does nothing for a car already hidden, so HideActiveCar can call it on all buttons without
    /// disturbing the menus for those.
    /// </summary>
    public void HideCar()
    {
        if (MapCar.Live() is not { IsVisible: true } car) return;
        Pressed(false);
        car.HideCar();
    }

    void Pressed(bool status)
    {
        Object.FirstAbove<WFButtonListPopup>()?.ChildPressed();
        BottomMenu.Instance?.HideMenu(false);
        var (cameras, first) = (WFCameraManager.Instance!, WFGeneralGameManager.Instance?.FirstPlayRoom);
        if (status && first != null && cameras.CurrentRoom?.RoomName != first.RoomName) cameras.GoToRoom(first, WFCameraManager.StayInRoom, 0);
    }
}

/// <summary>One button for each car of the map.</summary>
public sealed class GPSCreateCarButtonsBehaviour : Behaviour
{
    public SceneObject? carTemplate;
    public WFButtonListPopup? carButtonParent;
    public WFInterfaceButton? gpsButton;
    [Stored] ShowParentalNoGPS? _showParentalNoGps;
    readonly List<GPSCarButton> _carButtons = [];

    protected override void Started()
    {
        WFSharing.onAfterLoad += AfterLoad;
        SetActive(false);
    }

    /// <summary>
    /// The event is static and would otherwise go on calling a removed behaviour.
    /// </summary>
    protected override void Removed() => WFSharing.onAfterLoad -= AfterLoad;

    void AfterLoad()
    {
        // Without this a second load would add a second button for each car.
        DestroyCarButtons();
        if (WFRoom.TryGet(out var map, static room => room.RoomTag.RoomName == GPSMap.RoomName))
            foreach (var car in map!.Object.AllBelow<GPSMapCar>())
            {
                var button = carTemplate!.Copy(carButtonParent!.Object);
                button.Transform.LocalPosition = default;
                var caller = button.FirstBelow<GPSCarButton>()!;
                caller.SetCar(car);
                _carButtons.Add(caller);
            }
        // Taken after the copying, so the popup knows the new buttons.
        carButtonParent!.elements = carButtonParent.Object.AllBelow<LayoutSize>();
        // Without cars the panel shows only if ShouldShowButton says so; a missing
        // _showParentalNoGps counts as no.
        SetActive(_carButtons.Count > 0 || _showParentalNoGps.Live()?.ShouldShowButton() == true);
    }

    public void SetActive(bool active)
    {
        Object.Active = active;
        if (gpsButton.Live() is { } button) button.Enabled = active;
    }

    public void DestroyCarButtons()
    {
        foreach (var button in _carButtons) button.Live()?.Object.RemoveNow();
        _carButtons.Clear();
    }

    public void HideActiveCar()
    {
        foreach (var button in Object.AllBelow<GPSCarButton>(inactiveToo: true)) button.HideCar();
    }
}
