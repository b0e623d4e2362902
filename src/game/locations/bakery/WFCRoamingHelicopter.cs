using Wrenfold.Extensions;

namespace Wrenfold.Custom.Bakery;

/// <summary>
/// A toy helicopter that flies to and fro outdoors and rests in between. A tap, and it hovers and obeys a remote control that stays
/// on the screen; another tap, and it roams again.
/// </summary>
public sealed class WFCRoamingHelicopter : WFInteractive
{
    const string Home = "Playground";
    const float FrameTime = 0.1f, MoveTime = 3, Far = 10, Volume = 0.8f;
    static readonly Vector3 remotePlace = new(2.5f, -2.15f, 32000);

    public event Delegate? OnPointerTap;

    /// <summary>The pictures of its rotor.</summary>
    public List<SceneObject?> states = [];

    /// <summary>Seconds from one end of its way to the other.</summary>
    public float time = 8;

    /// <summary>Rests before each flight.</summary>
    public bool randomStartInterval = true;
    public SoundClip? sound;

    /// <summary>The ends of its way; without a mirror it looks to the second one.</summary>
    public Vector2 roamFrom, roamTo;

    /// <summary>How it leans when it flies sideways.</summary>
    public Vector3 rotation;
    public RComponent remote = new();

    /// <summary>How far it flies in three seconds.</summary>
    public float moveBy = 5;
    public float roomLeftLimit, roomRightLimit, roomUpLimit, roomDownLimit;

    bool _roaming = true, _start = true, _engineStarted, _goingLeft, _goingRight, _goingUp, _goingDown;
    OneShown rotor = null!;
    OwnedSound? _audio;
    WFCRoamingHelicopterRemote? _remote;
    readonly List<SpriteDisplay> pictures = [];

    public bool Roaming => _roaming;

    static bool IsHome => WFCameraManager.Instance?.currentRoom?.RoomName == Home;

    protected override void Started()
    {
        rotor = new(states) { Index = 0 };
        Object.AllBelow(true, pictures);
        _audio = new(this, sound, loop: true, volume: Volume);
        if (_audio.Controller is { } engine) engine.MaxDistance = Far;
        RefWait.When(this, () => _remote = remote.GetTarget<WFCRoamingHelicopterRemote>(), remote);
        if (WFCameraManager.Instance is { } cameras)
        {
            cameras.onRoomChanged += Camera_OnRoomChanged;
            AtEnd(() => cameras.onRoomChanged -= Camera_OnRoomChanged);
        }
        SaveCare.Of(this).Settle(HandleOnBeforeSave);
    }

    public void StartEngine()
    {
        if (_engineStarted) return;
        _engineStarted = true;
        CallEvery(nameof(SwitchStates), FrameTime, FrameTime);
        _audio!.Play();
    }

    public void StopEngine()
    {
        CancelCalls(nameof(SwitchStates));
        _engineStarted = false;
        _audio!.Stop();
    }

    void SwitchStates() => rotor.Next();

    public void StartRoaming()
    {
        CancelCalls(nameof(StartRoaming));
        StartEngine();
        Face(back: !_start);
        Glide.LocalPlace(this, Object, _start ? roamTo : roamFrom, time, Ease.Linear, SwitchRoamingDirection);
    }

    void SwitchRoamingDirection()
    {
        _start = !_start;
        Face(back: !_start);
        CheckIfShouldRoam();
        if (randomStartInterval) Transform.LocalAngles = default;
    }

    /// <summary>A pause that is still to end belongs to a flight that nobody waits for any more.</summary>
    void CheckIfShouldRoam()
    {
        CancelCalls(nameof(StartRoaming));
        if (randomStartInterval)
        {
            StopEngine();
            CallLater(nameof(StartRoaming), Chance.Int(15, 30));
        }
        else StartRoaming();
    }

    public void StopRoaming()
    {
        CancelCalls(nameof(StartRoaming));
        if (_engineStarted) StopEngine();
        Glide.Stop(this);
        Transform.LocalAngles = default;
    }

    void Camera_OnRoomChanged(WFGeneralGameManager.RoomInformations info)
    {
        if (!_roaming)
        {
            if (info.RoomName != Home) HideRemote();
        }
        else if (info.RoomName != Home)
        {
            StopRoaming();
            _start = true;
            Transform.LocalPosition = roamFrom.At(0);
        }
        else if (!Tweens.IsRunning(Object)) CheckIfShouldRoam();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        OnPointerTap?.Invoke(this);
        if (_roaming)
        {
            _roaming = false;
            ShowRemote();
            return;
        }
        HideRemote();
        _roaming = true;
        StartRoaming();
    }

    void ShowRemote() => _remote.Live()?.ShowAt(remotePlace);

    void HideRemote()
    {
        StopMoving();
        _remote.Live()?.Toggle(false);
    }

    public void GoLeft() => Go(new(-moveBy, 0), ref _goingLeft, RemoteLeftTweenComplete);

    public void GoRight() => Go(new(moveBy, 0), ref _goingRight, RemoteRightTweenComplete);

    public void GoUp() => Go(new(0, moveBy), ref _goingUp, RemoteUpTweenComplete);

    public void GoDown() => Go(new(0, -moveBy), ref _goingDown, RemoteDownTweenComplete);

    void RemoteLeftTweenComplete() => GoLeft();
    void RemoteRightTweenComplete() => GoRight();
    void RemoteUpTweenComplete() => GoUp();
    void RemoteDownTweenComplete() => GoDown();

    void Go(Vector2 way, ref bool going, Action onwards)
    {
        StartEngine();
        if (way.X == 0) Transform.LocalAngles = default;
        else Face(back: way.X > 0);
        _goingLeft = _goingRight = _goingUp = _goingDown = false;
        going = true;
        Glide.LocalPlace(this, Object, LocalPosition + way, MoveTime, Ease.Linear, onwards);
    }

    public void StopMoving()
    {
        Transform.LocalAngles = default;
        Glide.Stop(this);
        _goingLeft = _goingRight = _goingUp = _goingDown = false;
    }

    /// <summary>Leans forward, and looks where it flies.</summary>
    void Face(bool back)
    {
        Transform.LocalAngles = rotation with { Z = back ? -rotation.Z : rotation.Z };
        foreach (var picture in pictures) picture.MirrorX = back;
    }

    protected override void Frame()
    {
        if (_roaming || _remote.Live() is not { Active: true } || !IsHome) return;
        var (x, y) = (LocalPositionX, LocalPositionY);
        if (_goingLeft && x <= roomLeftLimit || _goingRight && x >= roomRightLimit || _goingUp && y >= roomUpLimit || _goingDown && y <= roomDownLimit) StopMoving();
        else if (WFCameraManager.Instance is { } cameras) cameras.cameraXPosition = WorldPositionX;
    }

    /// <summary>A new day begins with a flight of its own, if somebody is there to see it.</summary>
    void HandleOnBeforeSave()
    {
        HideRemote();
        StopRoaming();
        _roaming = true;
        if (IsHome) StartRoaming();
        Transform.LocalAngles = default;
    }

    public float GetCameraLeft() => WFCameraBounds.Instance is { } view ? view.Rect.xMin + 1 : 0;

    public float GetCameraRight() => WFCameraBounds.Instance is { } view ? view.Rect.xMax - 1 : 0;
}
