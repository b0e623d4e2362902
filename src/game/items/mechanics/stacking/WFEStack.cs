namespace Wrenfold.Extensions;

/// <summary>Piles whatever its socket takes in, each a step higher. Only the top one can be taken.</summary>
public sealed class WFEStack : WFBehaviour
{
    public float yPos = 0.1f;
    public int socketSize = 5;
    WFSocket? socket;

    const float SecondLook = 1;

    public WFSocket? Socket => socket.Live();

    protected override void Created()
    {
        if (Fill(out socket)) Sockets.Hear(this, socket, HandleOnRecieve, HandleOnRemove);
    }

    void HandleOnRecieve(object sender, WFDraggableObject thing)
    {
        OpenSockets(thing, false);
        thing.LocalPositionY = yPos * Socket!.DraggablesList.IndexOf(thing);
        SetOpen();
        UpdateInput();
        WFGameManager.Instance?.Run(UpdateLater());
    }

    /// <summary>Things that are new in the room, or still move, switch their bodies on again.</summary>
    Steps UpdateLater()
    {
        yield return Wait.Frame;
        if (Socket != null) UpdateInput();
        yield return SecondLook;
        if (Socket != null) UpdateInput();
    }

    public void UpdateInput()
    {
        for (var i = 0; i < Socket!.Count - 1; i++) Socket.GetDraggableAtIndex(i).Physics.Simulated = false;
    }

    void HandleOnRemove(object sender, WFDraggableObject thing)
    {
        if (Socket!.Count > 0) Socket.GetDraggableAtIndex(Socket.Count - 1).Physics.Simulated = true;
        OpenSockets(thing, true);
        SetOpen();
    }

    void SetOpen()
    {
        if (Socket!.Collider is { } region) region.Enabled = Socket.Count < socketSize;
    }

    static void OpenSockets(WFDraggableObject thing, bool open)
    {
        foreach (var inner in thing.Object.AllBelow<WFSocket>())
            if (inner.Collider is { } region) region.Enabled = open;
    }
}
