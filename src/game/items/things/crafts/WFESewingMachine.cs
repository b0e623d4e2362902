namespace Wrenfold.Extensions;

/// <summary>Makes a doll of wool, thread and cloth.</summary>
public sealed class WFESewingMachine : Behaviour
{
    const float SewingTime = 0.5f;

    /// <summary>Its rattle.</summary>
    public SoundClip? sewingMachine;
    public WFEInstantiateParticleSystem? delayPuff, smokePuff;
    public WFSocket? stufflingSocket, stringSocket, fabricSocket;

    readonly WorkLock materials;
    OwnedSound? ac;

    public WFESewingMachine() => materials = new(this);

    protected override void Started()
    {
        ac = new(this, sewingMachine, loop: true);
        // Somebody closed the game while it worked.
        if (MaterialIn(stringSocket) is { } thread && MaterialIn(fabricSocket) is { } fabric && MaterialIn(stufflingSocket) is { } stuffing && DollIn(fabric) != null)
            Finish(thread, fabric, stuffing);
        Sockets.Hear(this, stufflingSocket, HandleStufflingReceive);
        Sockets.Hear(this, stringSocket, HandleStringReceive);
        Sockets.Hear(this, fabricSocket, HandleFabricSocket);
    }

    static WFDraggableObject? MaterialIn(WFSocket? socket) => socket.Live()?.Object.FirstBelow<WFDraggableObject>();

    static WFESewingDoll? DollIn(WFDraggableObject fabric) => fabric.Object.FirstBelow<WFESewingDoll>();

    void HandleStufflingReceive(object sender, WFDraggableObject stuffing) => Sew(MaterialIn(stringSocket), MaterialIn(fabricSocket), stuffing, "WFESewingDoll is missing.");

    void HandleStringReceive(object sender, WFDraggableObject thread) => Sew(thread, MaterialIn(fabricSocket), MaterialIn(stufflingSocket), null);

    void HandleFabricSocket(object sender, WFDraggableObject fabric) => Sew(MaterialIn(stringSocket), fabric, MaterialIn(stufflingSocket), "WFESewingDoll is missing from the fabric.");

    /// <param name="complaint">What it says when the cloth is not made for this.</param>
    void Sew(WFDraggableObject? thread, WFDraggableObject? fabric, WFDraggableObject? stuffing, string? complaint)
    {
        if (thread == null || fabric == null || stuffing == null || materials.Busy) return;
        if (DollIn(fabric) != null) Run(Receiving(thread, fabric, stuffing));
        else if (complaint != null) WFCDebugLogDisplayer.OwnPrinter(complaint, this);
    }

    Steps Receiving(WFDraggableObject thread, WFDraggableObject fabric, WFDraggableObject stuffing)
    {
        materials.Take(thread.Physics.DraggableCollider, fabric.Physics.DraggableCollider, stuffing.Physics.DraggableCollider);
        ac?.Play();
        yield return SewingTime;
        ac?.Stop();
        materials.Release();
        Finish(thread, fabric, stuffing);
    }

    void Finish(WFDraggableObject thread, WFDraggableObject fabric, WFDraggableObject stuffing)
    {
        smokePuff.Live()?.Play();
        delayPuff.Live()?.Play();
        thread.DestroyMe();
        DollIn(fabric)?.SpawnDoll();
        fabric.DestroyMe();
        stuffing.DestroyMe();
    }
}
