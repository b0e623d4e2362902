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
    WFDraggableObject? draggable;

    protected override void Started()
    {
        draggable = GetObject<WFDraggableObject>();
        if (draggable.Live() == null) WFCDebugLogDisplayer.OwnPrinter($"<color=red><b>WFEChangeStateInSocket needs a draggable on {Name}</b</color>>", this);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => Show(defaultSprite);

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (states.FindLast(state => state.socketTag == socket.socketTag) is { } state) Show(state.stateInSocket);
    }

    void Show(Sprite? picture)
    {
        if (Object.FirstBelow<SpriteDisplay>(inactiveToo: true) is not { } display || display.Sprite == picture) return;
        display.Sprite = picture;
        if (draggable.Live() is { } thing) thing.Physics.Refit(support: false);
    }
}
