namespace Wrenfold.Custom.Cinema;

/// <summary>Things that cannot be piled up elsewhere can be here. A pile that is put down here as a whole falls out again.</summary>
public sealed class WFCCinemaDisableStack : WFBehaviour
{
    /// <summary>What stands here could be piled up before, too.</summary>
    public bool couldStack = true;

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        DelegateDraggable come = (_, thing) =>
        {
            if (thing.Object.First<WFEStackable>() is not { } one) return;
            if (one.stack.Count > 0) socket.Discard(thing);
            else (couldStack, one.canStack) = (one.canStack, true);
        };
        DelegateDraggable leave = (_, thing) => thing.Object.First<WFEStackable>()?.canStack = couldStack;
        Sockets.Hear(this, socket, come, leave);
    }
}
