namespace Wrenfold.Extensions;

/// <summary>Lets the socket beside it take only things whose names contain one of some words.</summary>
public sealed class WFESocketOnlyReceiveDragsWithName : WFBehaviour
{
    public List<string> allowDraggablesWithName = [];

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        var words = new NameWords([.. allowDraggablesWithName]);
        SocketFilter.Refuse(this, socket, thing => !words.FindIn(thing.Name));
    }
}
