namespace Wrenfold.Core;

public interface IHandleBackButton
{
    void HandleBackButton();
}

/// <summary>Hands the back key to one handler: of those with the highest order, the one that came last. It outlives every scene.</summary>
public sealed class BackButtonHandler : Behaviour
{
    static BackButtonHandler? _handler;

    readonly OrderedList<IHandleBackButton> handlers = new();

    public static BackButtonHandler Handler
    {
        get
        {
            if (_handler.Live() is { } living) return living;
            var home = new SceneObject(nameof(BackButtonHandler));
            Scenes.KeepAlive(home);
            return _handler = home.Add<BackButtonHandler>();
        }
    }

    public void AddHandler(IHandleBackButton handler, int order) => handlers.Add(order, handler);

    public void RemoveHandler(IHandleBackButton handler) => handlers.Remove(handler);

    protected override void Frame()
    {
        if (Input.WentDown(Key.Back)) handlers.Last?.HandleBackButton();
    }
}

/// <summary>Takes the back key for as long as it is there.</summary>
public abstract class OnBackButton : Behaviour, IHandleBackButton
{
    public int order;

    protected override void Started() => BackButtonHandler.Handler.AddHandler(this, order);

    protected override void Removed() => BackButtonHandler.Handler.RemoveHandler(this);

    public abstract void HandleBackButton();
}

/// <summary>Walks back along the rooms; from the start room it saves and leaves the app.</summary>
public sealed class RoomBackButtonHandler : OnBackButton
{
    public override void HandleBackButton()
    {
        if (WFGiftSystem.Instance is { IsVisible: true } || WFCameraManager.Instance is not { currentRoom: { } current } cameras) return;
        if (WFGeneralGameManager.Instance!.IsStartRoom(current))
        {
            WFGameManager.Instance?.ApplicationPause();
            Device.Facts.Quit();
            return;
        }
        if (WFRoom.TryGet(out var room, room => room.RoomTag.RoomName == current.RoomName) && room!.PreviousRoom is { } previous)
            cameras.GoToRoom(previous, WFCameraManager.StayInRoom, 0);
    }
}

/// <summary>Lets the back key open a scene.</summary>
public sealed class LoadSceneOnBackButton : OnBackButton
{
    [Stored] SupervisorSceneLoader? _sceneLoader;
    public SceneMode sceneMode;
    public string sceneName = "";

    public override void HandleBackButton() => _sceneLoader.Live()?.StartSceneWithMode(sceneName, sceneMode);
}

/// <summary>Lets the back key close a scene.</summary>
public sealed class UnloadSceneOnBackButton : OnBackButton
{
    [Stored] SupervisorSceneLoader? _sceneLoader;
    public string sceneName = "";

    public override void HandleBackButton() => _sceneLoader.Live()?.StopScene(sceneName);
}
