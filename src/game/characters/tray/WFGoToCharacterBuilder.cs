namespace Wrenfold.Extensions;

/// <summary>Saves the world and opens the place where people are made.</summary>
public sealed class WFGoToCharacterBuilder : WFBehaviour
{
    public ButtonElement? button;
    [Unsaved] public SceneLoad? loading;

    /// <summary>Where the child was, and comes back to.</summary>
    internal static (string Room, float Place) Left { get; private set; }

    protected override void Created()
    {
        if (button.Live() != null || Fill(out button)) button!.Clicked += Clicked;
    }

    /// <summary>A second tap must not start a second load, but after a failed one it may try again.</summary>
    public void Clicked()
    {
        button!.Clicked -= Clicked;
        if (WFCameraManager.Instance is { currentRoom: { } room, CameraTransform: { } view }) Left = (room.RoomName, room.ShareOf(view.Position.X));
        WFSharing.Instance.Save(this);
        loading = Scenes.Load("CharacterBuilder");
        if (loading != null) return;
        WFCDebugLogDisplayer.OwnPrinterError("Scene not found", this);
        button.Clicked += Clicked;
    }
}

/// <summary>The way back, by a tap or the back key. Everybody comes along in what they wear now.</summary>
public sealed class WFLeaveCharacterBuilder : OnBackButton, ITakeClicks
{
    const int Location = 1;

    public void Clicked(Touch touch) => HandleBackButton();

    public override void HandleBackButton()
    {
        foreach (var person in Scenes.All<WFECharacterController>()) person.ForceAddToChar(false, true, false);
        WFSharing.Instance.Save(this);
        // This object ends with its scene.
        BackButtonHandler.Handler.Run(Return());
    }

    /// <summary>Until the room is there a cover hides the start menu, and the back key would close the game.</summary>
    static Steps Return()
    {
        var (handler, deaf) = (BackButtonHandler.Handler, new Deaf());
        handler.AddHandler(deaf, int.MaxValue);
        var load = Scenes.Load(Location);
        while (load is { IsDone: false }) yield return Wait.Frame;
        var cover = WFGameManager.Instance?.gameCamera.Live() is { } camera ? Resources.Get<Template>("shell/cover")?.Copy(camera.Object) : null;
        while (WFGameManager.Instance is not { gameStarted: true }) yield return Wait.Frame;
        WFCameraManager.Instance!.GoToRoom(WFGoToCharacterBuilder.Left.Room, WFGoToCharacterBuilder.Left.Place, 0);
        while (WFGameManager.Instance is { IsLoading: true }) yield return Wait.Frame;
        cover?.Remove();
        handler.RemoveHandler(deaf);
    }

    sealed class Deaf : IHandleBackButton
    {
        public void HandleBackButton() { }
    }
}
