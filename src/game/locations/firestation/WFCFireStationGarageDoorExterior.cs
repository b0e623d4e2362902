namespace Wrenfold.Custom.FireStation;

/// <summary>The big gate as seen from the street, with a button of its own. A touch raises it, too.</summary>
public sealed class WFCFireStationGarageDoorExterior : WFBehaviour
{
    const float Time = 1, Down = 3.62f, Up = 7.72f;

    /// <summary>It has come down.</summary>
    public event Delegate? OnDown;

    public Transform? garageDoor;
    public WFClickableObject? buttonUp;

    /// <summary>What a finger finds of the shut gate.</summary>
    public WFClickableObject? shutGate;

    /// <summary>The way in.</summary>
    public SceneObject? navigator;
    public RComponent InteriorDoor = new();
    public bool isUp;

    TwoPlaces? door;

    public WFCFireStationInteriorDoor? interiorDoor => InteriorDoor.GetTarget<WFCFireStationInteriorDoor>();

    protected override void Started()
    {
        if (garageDoor.Live() is not { } panel) return;
        door = new TwoPlaces(this, isUp, Time, turned: up => ShowWay(isUp = up), reached: up =>
        {
            if (!up) OnDown?.Invoke(this);
        }).Slide(panel, new Vector2(panel.LocalPosition.X, Down), new Vector2(panel.LocalPosition.X, Up)).Locks(buttonUp.Live()?.EventCollider);
        ShowWay(isUp);
        Taps.Hear(this, buttonUp, Turn);
        Taps.Hear(this, shutGate, Turn);
    }

    void Turn()
    {
        door!.Toggle();
        ShowGate();
        if (interiorDoor is not { } inside) return;
        if (isUp) inside.MoveUp();
        else inside.MoveDown();
        inside.SetLever(isUp);
    }

    /// <summary>A narrow screen may show the button without the gate. Then the camera moves to where both can be seen.</summary>
    void ShowGate()
    {
        if (WFCameraManager.Instance is not { CameraTransform: { } camera, currentRoom: var room } cameras) return;
        var (from, gate) = (camera.Position.X, garageDoor!.Position.X);
        if (MathF.Abs(gate - from) < cameras.HalfCameraWidth) return;
        Glide.Value(this, from, (gate + buttonUp!.WorldPositionX) / 2, x =>
        {
            if (cameras.currentRoom == room) cameras.SetCameraXPosition(x);
        }, Time, Ease.InOutSine);
    }

    void ShowWay(bool isOpen)
    {
        if (navigator.Live() is { } way) way.Active = isOpen;
        if (shutGate.Live() is { } gate) gate.Object.Active = !isOpen;
    }

    public void MoveUp() => door?.Open();

    public void MoveDown() => door?.Shut();
}
