namespace Wrenfold.Custom;

/// <summary>A place where things stand in a row. When one is taken, the others close the gap.</summary>
public sealed class WFCGarageFileCabinet : WFBehaviour
{
    /// <summary>Places in the world, in the order in which they fill.</summary>
    public Vector2[] listOfPos = [];

    WFSocket? socket;

    public IReadOnlyList<WFDraggableObject> listOfMat => socket.Live()?.DraggablesList ?? [];

    public int numOfMatresses => listOfMat.Count;

    protected override void Started()
    {
        if (!Fill(out socket)) return;
        SocketPose.Row(this, socket, Array.ConvertAll(listOfPos, WorldToLocal));
        Sockets.Hear(this, socket, Refit, Refit);
    }

    static void Refit(object sender, WFDraggableObject thing) => thing.Physics.Refit();
}
