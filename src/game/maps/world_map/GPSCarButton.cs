/*
 * Makes a button switch one GPSMapCar on and off. SetCar has to name the car first; until then a
 * press does nothing. A press hides a visible car, or else hides its visible neighbours and shows
 * it, and both ways go through Pressed, which tells the menus.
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
        // Gathered before the hiding, so ShowCar receives the cars that were visible at the press.
        var others = car.Neighbours.FindAll(static one => one.IsVisible);
        foreach (var other in others) other.HideCar();
        car.ShowCar(others);
    }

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
        // Only calling a car changes the room, and only from another one.
        if (status && first != null && cameras.CurrentRoom?.RoomName != first.RoomName) cameras.GoToRoom(first, WFCameraManager.StayInRoom, 0);
    }
}
