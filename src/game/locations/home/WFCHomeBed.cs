namespace Wrenfold.Custom;

/// <summary>A bed whose blanket lies on whoever is in it.</summary>
public sealed class WFCHomeBed : WFBehaviour
{
    public SceneObject? blanket;
    WFSocket? socket;

    protected override void Started()
    {
        if (!Fill(out socket)) return;
        Sockets.Hear(this, socket, HandleReceived, HandleRemoved);
        // Whoever lay here may have left from the tray to another place.
        ShowBlanket(socket.Count > 0);
    }

    void HandleReceived(object sender, WFDraggableObject sleeper) => ShowBlanket(true);

    void HandleRemoved(object sender, WFDraggableObject sleeper) => ShowBlanket(false);

    void ShowBlanket(bool shows)
    {
        if (blanket.Live() is { } cover) cover.Active = shows;
    }
}
