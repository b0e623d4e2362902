namespace Wrenfold.Custom;

/// <summary>Something is there as long as one of some sockets holds anything.</summary>
public sealed class WFCFrimble1ActiveBySocket : WFBehaviour
{
    public SceneObject? target;
    public WFSocket[] sockets = [];
    int receivedCount;

    protected override void Started()
    {
        foreach (var socket in sockets) WhileHeld.In(this, socket, _ => Count(1), _ => Count(-1));
        Show();
    }

    void Count(int change)
    {
        receivedCount += change;
        Show();
    }

    void Show()
    {
        if (target.Live() is { } shown) shown.Active = receivedCount > 0;
    }
}
