namespace Wrenfold.Custom;

/// <summary>Keeps things of certain classes out of a socket.</summary>
public sealed class WFCMallSocketIgnore : WFResponse
{
    /// <summary>The one beside it, if nothing else is said.</summary>
    public WFSocket? socket;

    /// <summary>The names of the classes.</summary>
    public string[] ignoreComponent = [];

    readonly List<Type> ignored = [];

    protected override void Started()
    {
        foreach (var name in ignoreComponent)
        {
            if (ClassTable.TryFind(name, out var info)) ignored.Add(info.Type);
            else Log.Error($"There is no class {name}.", this);
        }
        if ((socket.Live() ?? (socket = Object.First<WFSocket>())) is { } watched) SocketFilter.Refuse(this, watched, IgnoreThis);
    }

    bool IgnoreThis(WFDraggableObject draggable)
    {
        foreach (var type in ignored)
            if (draggable.Object.First(type) != null) return true;
        return false;
    }
}
