namespace Wrenfold.Custom;

/// <summary>Lays out the first few things that a socket receives, so that they look well together.</summary>
public sealed class WFCMallFirstReceive : WFBehaviour
{
    [Record]
    public struct FirstReceiveItem
    {
        public string name;
        public Vector2 localPosition;
    }

    /// <summary>How many are still laid out.</summary>
    public int receivesToDestroy = 2;

    public WFSocket? socket;
    public FirstReceiveItem[] items = [];

    /// <summary>What lay in the socket before counts for nothing.</summary>
    protected override void Started() => SaveCare.Of(this).Refresh(_ => SetSocketListener(true));

    protected override void Removed() => SetSocketListener(false);

    public void SetSocketListener(bool value)
    {
        if (socket.Live() is not { } watched) return;
        watched.OnReceivedObject -= OnReceivedObject;
        if (value) watched.OnReceivedObject += OnReceivedObject;
    }

    void OnReceivedObject(object sender, WFDraggableObject draggable) => Run(Setup(draggable));

    Steps Setup(WFDraggableObject draggable)
    {
        yield return Wait.EndOfFrame;
        if (receivesToDestroy <= 0) yield break;
        receivesToDestroy--;
        if (draggable.Live()?.CurrentSocketParent == socket) draggable.LocalPosition = GetItemLocalPositionByName(draggable.Name);
    }

    /// <summary>The middle for what is not listed.</summary>
    public Vector2 GetItemLocalPositionByName(string name)
    {
        foreach (var item in items)
            if (item.name == name) return item.localPosition;
        return Vector2.Zero;
    }
}
