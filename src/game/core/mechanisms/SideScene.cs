namespace Wrenfold.Core;

/// <summary>A scene of its own beside the location, and the way back to where the child was.</summary>
public static class SideScene
{
    const int Location = 1;

    /// <summary>Sleepers have lain down by then, and everybody is dressed.</summary>
    const float Settling = 0.2f;

    static (string Room, float Place) left;

    /// <summary>Notes where the child is and saves the world, since nothing of it lives on. False when that could not be done: then it stays.</summary>
    public static bool CanLeave(object sender)
    {
        if (WFCameraManager.Instance is { currentRoom: { } room, CameraTransform: { } view } cameras)
        {
            left = (room.RoomName, room.ShareOf(view.Position.X));
            cameras.RememberRoom();
        }
        WFSharing.Instance.Save(sender);
        return !WFSharing.Instance.HasMissedSave;
    }

    public static void Return() => BackButtonHandler.Handler.Run(YReturn());

    /// <summary>Until the room is there a cover hides the start menu, and the back key would close the game.</summary>
    static Steps YReturn()
    {
        var (handler, deaf) = (BackButtonHandler.Handler, new Deaf());
        handler.AddHandler(deaf, int.MaxValue);
        var load = Scenes.Load(Location);
        while (load is { IsDone: false }) yield return Wait.Frame;
        var cover = WFGameManager.Instance?.gameCamera.Live() is { } camera ? Resources.Get<Template>("shell/cover")?.Copy(camera.Object) : null;
        while (!WFGameManager.HasStarted) yield return Wait.Frame;
        WFCameraManager.Instance!.GoToRoom(left.Room, left.Place, 0);
        while (WFGameManager.Instance is { IsLoading: true }) yield return Wait.Frame;
        yield return Settling;
        cover?.Remove();
        handler.RemoveHandler(deaf);
    }

    sealed class Deaf : IHandleBackButton
    {
        public void HandleBackButton() { }
    }
}
