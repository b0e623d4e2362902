namespace Wrenfold.Custom;

/// <summary>Whoever sits in a car wants to go: a button above its roof leads to the map, and so does a pull at the car itself.</summary>
public sealed class GPSMapCarStart : WFInteractive
{
    const float Pull = 0.8f;

    /// <summary>Nearer to the button of the signpost, this one would stand twice side by side.</summary>
    const float Beside = 3;

    public WFClickableObject? go;
    GPSMapCar? car;
    ShowGPSGoToRoomBehaviour? signpost;

    /// <summary>Where the finger landed.</summary>
    float landed;

    bool CanGo => car.Live() is { IsVisible: true, IsDriving: false, HasPassengers: true };

    /// <summary>Both lead to the map.</summary>
    bool IsAtSignpost => signpost.Live() is { IsShown: true } sign && MathF.Abs(sign.Transform.Position.X - WorldPositionX) < Beside;

    protected override void Started()
    {
        car = Object.FirstAbove<GPSMapCar>();
        signpost = Scenes.First<ShowGPSGoToRoomBehaviour>(inactiveToo: true);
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
        var isNeeded = CanGo && !IsAtSignpost;
        if (go.Live()?.Object is { } button && button.Active != isNeeded) button.Active = isNeeded;
    }
}
