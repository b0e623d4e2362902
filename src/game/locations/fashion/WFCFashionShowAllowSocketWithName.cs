namespace Wrenfold.Custom;

/// <summary>Its socket is not there for things whose names lack a word.</summary>
public sealed class WFCFashionShowAllowSocketWithName : WFBehaviour
{
    public string allowDraggableWithName = "";

    protected override void Started()
    {
        if (Fill<WFSocket>(out var socket)) SocketFilter.Refuse(this, socket, thing => !thing.Name.Contains(allowDraggableWithName));
    }
}
