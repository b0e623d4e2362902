namespace Wrenfold.Custom;

/// <summary>Whoever sits in a car wants to go: a button above its roof leads to the map, and so does a pull at the car itself.</summary>
public sealed class GPSMapCarStart : WFInteractive
{
    const float Pull = 0.8f;

    public WFClickableObject? go;
    GPSMapCar? car;

    /// <summary>Where the finger landed.</summary>
    float landed;

    bool CanGo => car.Live() is { IsVisible: true, IsDriving: false, HasPassengers: true };

    protected override void Started()
    {
        car = Object.FirstAbove<GPSMapCar>();
        go.Live()?.OnPointerDown += Pressed;
    }

    protected override void Removed()
    {
        base.Removed();
        go.Live()?.OnPointerDown -= Pressed;
    }

    protected override void OnPointerDown(object sender, Vector2 position) => landed = position.X;

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        if (MathF.Abs(position.X - landed) >= Pull && CanGo) OpenMap();
    }

    void Pressed(object sender, Vector2 position) => OpenMap();

    static void OpenMap() => WFCameraManager.Instance!.GoToRoom(GPSMap.RoomName, 0.5f, 0);

    protected override void Frame()
    {
        if (go.Live()?.Object is { } button && button.Active != CanGo) button.Active = CanGo;
    }
}
