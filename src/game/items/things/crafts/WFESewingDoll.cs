namespace Wrenfold.Extensions;

/// <summary>Cloth in which a doll is hidden until it is sewn.</summary>
public sealed class WFESewingDoll : WFBehaviour
{
    /// <summary>Hangs below the cloth.</summary>
    public WFDraggableObject? doll;

    /// <summary>How it lies in the machine.</summary>
    public WFSocketTag temp = new();

    protected override void SwitchedOn()
    {
        if (doll.Live() is { } hidden) hidden.Active = false;
    }

    /// <summary>The doll takes the place of the cloth.</summary>
    public void SpawnDoll()
    {
        if (doll.Live() is not { } sewn) return;
        var socket = Object.FirstAbove<WFSocket>();
        WFUtilities.SetParent(sewn.Object, Object.Parent);
        sewn.Active = true;
        if (socket == null) return;
        socket.ForceRemove(Object.First<WFDraggableObject>());
        socket.Receive(sewn, temp);
    }
}
