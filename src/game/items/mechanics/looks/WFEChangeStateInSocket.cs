namespace Wrenfold.Extensions;

/// <summary>Another picture in each kind of socket, until the thing is picked up again: a towel that hangs on its hook.</summary>
public sealed class WFEChangeStateInSocket : WFInteractive
{
    [Record]
    public sealed class IntarectedSocketsAndSprites
    {
        public WFTagsDefinitions.SensitiveType socketTag = new();
        public Sprite? stateInSocket;
    }

    public Sprite? defaultSprite;
    public List<IntarectedSocketsAndSprites> states = [];

    protected override void Started()
    {
        if (GetObject<WFDraggableObject>().Live() == null) WFCDebugLogDisplayer.OwnPrinter($"<color=red><b>WFEChangeStateInSocket needs a draggable on {Name}</b</color>>", this);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (Show(defaultSprite)) Refit();
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (states.FindLast(state => state.socketTag == socket.socketTag) is not { } state) return;
        Show(state.stateInSocket);
        // In the morning it hangs there already, and clothes were measured as if they lay folded.
        Refit();
    }

    bool Show(Sprite? picture)
    {
        if (Object.FirstBelow<SpriteDisplay>(inactiveToo: true) is not { } display || display.Sprite == picture) return false;
        display.Sprite = picture;
        return true;
    }

    /// <summary>What hangs there from the beginning comes before this has started.</summary>
    void Refit() => GetObject<WFDraggableObject>().Live()?.Physics.Refit(support: false);
}
