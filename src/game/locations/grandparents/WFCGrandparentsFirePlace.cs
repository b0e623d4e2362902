/*
 * Turns taps and logs into calls on the fire below it, with fireHealth deciding what a tap does.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>A log lights its fire. A tap lights it too, or lets it die down.</summary>
public sealed class WFCGrandparentsFirePlace : WFBehaviour
{
    const float DieSpeed = 0.01f;

    WFEFire? fire;

    protected override void Started()
    {
        if (!FillFromCildren(out fire)) return;
        // A fire with health left at the start burns again at once.
        if (fire.fireHealth > 0) fire.FireUp();
        fire.OnFireEnd += GoOut;
        AtEnd(() => fire.OnFireEnd -= GoOut);
        Taps.Hear(this, Object.FirstBelow<WFClickableObject>(), LightOrQuench, TapMoment.Release);
        Sockets.Hear(this, Object.FirstOwn<WFSocket>(), Light);
    }

    void LightOrQuench()
    {
        if (fire!.fireHealth <= 0) fire.FireUp();
        else fire.StopFire(DieSpeed);
    }

    void Light(object sender, WFDraggableObject log) => fire!.FireUp();

    void GoOut(object sender)
    {
        // At zero the next tap lights the fire; above zero it would try to quench it.
        fire!.fireHealth = 0;
        foreach (var effect in Object.AllBelow<ParticleEffect>()) effect.Stop();
    }
}
