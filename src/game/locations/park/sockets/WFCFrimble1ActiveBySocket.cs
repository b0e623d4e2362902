namespace Wrenfold.Custom;

/// <summary>Something is there as long as one of some sockets holds anything.</summary>
public sealed class WFCFrimble1ActiveBySocket : WFBehaviour
{
    public SceneObject? target;
    public WFSocket[] sockets = [];
    int receivedCount;

    protected override void Started()
    {
        foreach (var socket in sockets) WhileHeld.In(this, socket, _ => Count(), _ => Count());
        Count();
    }

    /// <summary>What came in may have been thrown out again before it is told.</summary>
    void Count()
    {
        receivedCount = sockets.Sum(static socket => socket.Live()?.Count ?? 0);
        if (target.Live() is { } shown) shown.Active = receivedCount > 0;
    }
}
