/*
 * Plays the particle effect found below the thing while it sits in a socket whose tag is listed.
 * Receiving starts the effect and follows the draggable that owns the socket; removal from the
 * socket ends both. Drags of the thing or of its carrier set the sorting again, so the effect
 * stays one order above what was dragged.
 */
namespace Wrenfold.Extensions;

/// <summary>Shows the effect of a thing while it sits in certain sockets, right before whatever carries it.</summary>
public sealed class WFEOnReceiveParticleSystem : WFInteractive
{
    public List<WFTagsDefinitions.SensitiveType> mySockets = [];
    [Unsaved] public WFEInstantiateParticleSystem? myPs;
    [Unsaved] public ParticleDisplay? myParticleRenderer;
    [Unsaved] public WFDraggableObject? myDraggable;
    WFDraggableObject? carrier;

    protected override void Started()
    {
        myPs = Object.FirstBelow<WFEInstantiateParticleSystem>();
        myParticleRenderer = myPs.Live()?.particleSys.Live()?.Object.First<ParticleDisplay>();
        myDraggable = Object.First<WFDraggableObject>();
        // What it sat in overnight has told nobody.
        if (myDraggable.Live()?.CurrentSocketParent is { } socket) OnOverSocketRecieve(this, socket);
    }

    /// <summary>
    /// Without letting go here, the carrier would go on calling a removed listener.
    /// </summary>
    protected override void Removed()
    {
        base.Removed();
        Follow(null);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!mySockets.Contains(socket.socketTag) || myPs.Live() is not { } effect) return;
        Follow(socket.DraggableParent);
        if (effect.particleSys.Live() is { IsEmitting: false } still) still.Play();
        LieBefore(socket);
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        if (!mySockets.Contains(socket.socketTag)) return;
        Follow(null);
        myPs.Live()?.Stop();
    }

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        if (myDraggable.Live() is { } thing) LieBefore(thing);
    }

    /// <summary>
    /// The last carrier is let go before the next is taken, so receiving twice from the same one
    /// leaves a single handler. Null only lets go.
    /// </summary>
    void Follow(WFDraggableObject? thing)
    {
        if (carrier.Live() is { } last) last.OnPointerDrag -= CarrierDragged;
        carrier = thing;
        if (thing != null) thing.OnPointerDrag += CarrierDragged;
    }

    void CarrierDragged(object sender, Vector2 position) => LieBefore(carrier!);

    void LieBefore(IRequireOrderAndLayerUpdate thing)
    {
        // With the thing at order 7, the effect gets 8 in the same layer.
        if (myParticleRenderer.Live() is not { } display) return;
        (display.SortingLayer, display.SortingOrder) = (thing.SortingGroup.SortingLayer, thing.SortingOrder + 1);
    }
}
