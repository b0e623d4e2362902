/*
 * Fills a popup with a button for each GPSMapCar in the map room. Started hides the panel and
 * waits for WFSharing.onAfterLoad; each load then replaces the buttons and decides whether the
 * panel and gpsButton are on. carButtonParent must be set by then, and the template needs a
 * GPSCarButton below it.
 */
namespace Wrenfold.Custom;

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
        // Paired with the line above, since a static event would keep hold of a removed behaviour.
        AtEnd(() => WFSharing.onAfterLoad -= AfterLoad);
        SetActive(false);
    }

    void AfterLoad()
    {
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
        carButtonParent!.elements = carButtonParent.Object.AllBelow<LayoutSize>();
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
        // Inactive buttons are included, so one that is switched off still sends its car away.
        foreach (var button in Object.AllBelow<GPSCarButton>(inactiveToo: true)) button.HideCar();
    }
}
