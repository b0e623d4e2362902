namespace Wrenfold.Custom.Grandparents;

/// <summary>Where a rolled hose is hung up, and unrolls.</summary>
public sealed class WFCGrandparentsHoseReceiver : WFBehaviour
{
    /// <summary>What is there instead of the coil.</summary>
    public SceneObject? hose, hoseEnd, clickable;
    [Unsaved] public WFSocket? socket;

    protected override void Started()
    {
        if (!Fill(out socket)) return;
        Sockets.Hear(this, socket, HandleOnReceivedObject);
        // A tap has just rolled it up here.
        SocketFilter.Refuse(this, socket, static coil => coil is { IsMoving: true, HasMovedOn: false });
    }

    void HandleOnReceivedObject(object sender, WFDraggableObject coil)
    {
        if (coil.Object.First<WFEDataHolder>()?.strings != "circleHose") return;
        coil.Active = false;
        foreach (var part in (ReadOnlySpan<SceneObject?>)[hoseEnd, hose, clickable]) part.Live()?.Active = true;
    }
}
