namespace Wrenfold.Extensions;

/// <summary>Another object of a thing shows in each kind of socket: a bag stands on the ground, and hangs on a hook.</summary>
public sealed class WFEObjectSwapInSocket : WFInteractive
{
    [Record]
    public sealed class SwapModule
    {
        public WFTagsDefinitions.SensitiveType socketTag = new();
        public SceneObject? swapObject;
    }

    public SceneObject? defaultObject;

    /// <summary>Also while it is only held over a socket.</summary>
    public bool preview;
    public SwapModule[] modules = [];

    WFDraggableObject Thing => GetObject<WFDraggableObject>()!;

    protected override void Created()
    {
        Show(null, refit: false);
        base.Created();
    }

    protected override void Started()
    {
        if (Thing.HaveASocketParent()) Show(Thing.CurrentSocketParent);
    }

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        if (preview) Show(socket, refit: false);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (preview) Show(null);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket) => Show(socket);

    protected override void OnRemovedFromSocket(object sender, WFSocket socket) => Show(null);

    void Show(WFSocket? socket, bool refit = true)
    {
        // Several kinds of sockets may show the same object.
        foreach (var module in modules)
            if (module.swapObject.Live() is { } look) look.Active = false;
        if (defaultObject.Live() is { } usual) usual.Active = socket == null || !Array.Exists(modules, module => module.socketTag == socket.socketTag);
        foreach (var module in modules)
            if (socket != null && module.socketTag == socket.socketTag && module.swapObject.Live() is { } look) look.Active = true;
        if (refit) Thing.Physics.Refit();
    }
}
