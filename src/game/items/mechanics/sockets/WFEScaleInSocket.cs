namespace Wrenfold.Extensions;

/// <summary>The size of a thing in some kinds of sockets: what fills an arm on the ground fits into a hand.</summary>
public sealed class WFEScaleInSocket : WFInteractive
{
    [Record]
    public struct Module
    {
        public WFTagsDefinitions.SensitiveType socketTag;
        public float scale;
    }

    /// <summary>When the socket is about to take it, and not when it has arrived.</summary>
    public bool beforeReceive;
    public Module[] modules = [];
    WFDraggableObject? draggable;

    /// <summary>How large a thing is in a socket.</summary>
    public static float Of(WFDraggableObject thing, WFSocket place) => thing.Object.First<WFEScaleInSocket>()?.ScaleIn(place) ?? 1;

    protected override void Started()
    {
        draggable = GetObject<WFDraggableObject>();
        if (draggable.Live() is not { } thing)
        {
            Enabled = false;
            return;
        }
        Things.Hear(this, thing, gone: Refit);
        SwitchedOn();
    }

    /// <summary>Whatever is hidden takes its usual size.</summary>
    protected override void SwitchedOn()
    {
        if (draggable.Live() is { } thing && thing.HaveASocketParent()) ScaleFor(thing.CurrentSocketParent!);
    }

    protected override void OnBeforeSocketReceive(object sender, WFSocket socket)
    {
        if (beforeReceive) ScaleFor(socket);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!beforeReceive) ScaleFor(socket);
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket) => Show(1);

    void ScaleFor(WFSocket socket)
    {
        if (ScaleIn(socket) is { } scale) Show(scale);
    }

    float? ScaleIn(WFSocket socket)
    {
        foreach (var module in modules)
            if (module.socketTag == socket.socketTag) return module.scale;
        return null;
    }

    void Show(float scale)
    {
        if (draggable.Live()?.Sprites is not { } pictures) return;
        // The release that brought it here still runs.
        pictures.Scale = draggable!.RestScale = new(scale);
        Refit(this);
    }

    void Refit(object sender) => draggable!.Physics.UpdateDragCollider(true, true);
}
