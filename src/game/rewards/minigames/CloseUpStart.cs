namespace Wrenfold.Custom;

/// <summary>A press on it leads to a game that lies in the same scene, beside the rooms, and from there back into the room.</summary>
public abstract class CloseUpStart : Behaviour
{
    /// <summary>Where the camera shows the game, and where the room.</summary>
    public Vector3 gamePos, roomPos;

    /// <summary>Hidden unless somebody plays.</summary>
    public SceneObject? game;
    [Unsaved] public WFGeneralGameManager.RoomInformations? currentRoom;
    CloseUp? closeUp;

    protected override void Started()
    {
        closeUp = new(this, _ => game.Live()?.Active = false);
        var button = Object.First<WFClickableObject>()!;
        Touches.Hear(this, button, down: Press);
    }

    void Press(object sender, Vector2 position)
    {
        if (!closeUp!.IsOpen) Open();
    }

    protected virtual void Open()
    {
        currentRoom = WFCameraManager.Instance!.currentRoom;
        closeUp!.Open(gamePos, roomPos);
        game!.Active = true;
    }

    public void CloseGame() => closeUp?.Close();
}
