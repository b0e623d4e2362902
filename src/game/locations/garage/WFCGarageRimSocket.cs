/*
 * Turns off the box collider of whatever lies in the socket and turns it on again when the thing
 * leaves. Started handles what is already held, as the two handlers hear only later changes.
 */
namespace Wrenfold.Custom;

/// <summary>What it holds stays there: no finger reaches it.</summary>
public sealed class WFCGarageRimSocket : WFBehaviour
{
    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        foreach (var held in socket.DraggablesList) SetTouchable(held, false);
        Sockets.Hear(this, socket, Close, Open);
    }

    static void Close(object sender, WFDraggableObject held) => SetTouchable(held, false);

    static void Open(object sender, WFDraggableObject held) => SetTouchable(held, true);

    static void SetTouchable(WFDraggableObject held, bool on)
    {
        if (held.Object.First<BoxCollider>() is { } touched) touched.Enabled = on;
    }
}
