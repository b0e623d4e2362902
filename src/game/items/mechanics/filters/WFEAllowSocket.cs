namespace Wrenfold.Extensions;

/// <summary>Lets the thing beside it go only into sockets with certain notes, or into all but those.</summary>
public sealed class WFEAllowSocket : WFBehaviour
{
    /// <summary>In small letters.</summary>
    public bool useTag;
    public List<string> tagName = [];

    /// <summary>Those are avoided, and not looked for.</summary>
    public bool ignoreTag;
    public bool useInt;
    public List<string> intVal = [];
    public bool ignoreInt;
    public bool useString;
    public List<string> stringVal = [];
    public bool ignoreString;

    AllowRules Rules => new(useTag ? tagName : null, ignoreTag, useInt ? intVal : null, ignoreInt, useString ? stringVal : null, ignoreString);

    protected override void Started()
    {
        if (Fill<WFDraggableObject>(out var thing)) SocketFilter.Refuse(this, thing, socket => Rules.Refuses(socket.Object));
    }
}
