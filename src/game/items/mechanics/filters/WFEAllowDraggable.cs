namespace Wrenfold.Extensions;

/// <summary>Lets the socket beside it take only things with certain notes, or all but those.</summary>
public sealed class WFEAllowDraggable : WFBehaviour
{
    /// <summary>In small letters.</summary>
    public bool useTag;
    public List<string> tagName = [];

    /// <summary>Those are kept out, and not let in.</summary>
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
        if (Fill<WFSocket>(out var socket)) SocketFilter.Refuse(this, socket, thing => Rules.Refuses(thing.Object));
    }
}
