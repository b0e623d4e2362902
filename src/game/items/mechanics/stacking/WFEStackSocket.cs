namespace Wrenfold.Extensions;

/// <summary>A place for one thing of a pile, such as the mat for a plate: what lies here is no pile, and no large one comes here.</summary>
public sealed class WFEStackSocket : WFBehaviour
{
    /// <summary>How many may lie on what it takes in.</summary>
    public int maxNumberOfStack;
    WFSocket? socket;

    protected override void Created()
    {
        if (Fill(out socket)) SocketFilter.Refuse(this, socket, thing => thing.Object.First<WFEStackable>() is { } pile && pile.stack.Count > maxNumberOfStack);
    }

    protected override void Started() => Sockets.Hear(this, socket, DecideStacking, DecideStacking);

    static void DecideStacking(object sender, WFDraggableObject thing) => thing.Object.First<WFEStackable>()?.DecideStacking();
}
