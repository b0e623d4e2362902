/*
 * A duster that enters starts a chain of delayed calls, in which each DustEmmit books the next;
 * leaving clears canDust and cancels the call that waits.
 */
namespace Wrenfold.Custom.Hotel;

/// <summary>A dusty spot: it puffs as long as a duster is held to it.</summary>
public sealed class WFCDust : Behaviour
{
    const float FirstPuff = 0.15f, NextPuff = 0.3f;
    const int Flakes = 2;

    bool canDust;

    protected override void Started() =>
        Sockets.HearOver(this, Object.First<WFHovering>(), enter: HandleEnter, exit: HandleExit);

    void HandleEnter(object sender, WFDraggableObject thing, Vector2 position)
    {
        // Without the check of canDust a second entry would start another chain beside the first.
        if (canDust || !thing.Object.Has<WFEDuster>()) return;
        canDust = true;
        CallLater(nameof(DustEmmit), FirstPuff);
    }

    void HandleExit(object sender, WFDraggableObject thing, Vector2 position)
    {
        canDust = false;
        CancelCalls(nameof(DustEmmit));
    }

    void DustEmmit()
    {
        Object.FirstBelow<WFEInstantiateParticleSystem>()?.particleSys.Live()?.Emit(Flakes);
        // Puffs come 0.15, 0.45 and 0.75 seconds after entry, and so on.
        if (canDust) CallLater(nameof(DustEmmit), NextPuff);
    }
}
