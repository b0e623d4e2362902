/*
 * Each machine's filling and full events set a flag of its own, and the steam runs while either
 * flag is set.
 */
namespace Wrenfold.Custom.Bakery;

/// <summary>Steam that rises while one of two taps fills a cup.</summary>
public sealed class WFCBakeryCoffeeMachineParticleSystem : WFBehaviour
{
    public WFEInstantiateParticleSystem? psInst;
    public WFCBakeryJuiceMachine? left, right;
    [Unsaved] public bool leftIsOn, rightIsOn;

    protected override void Started()
    {
        Follow(left, on => leftIsOn = on);
        Follow(right, on => rightIsOn = on);
    }

    void Follow(WFCBakeryJuiceMachine? machine, Action<bool> set)
    {
        if (machine.Live() is not { } tap) return;
        // Kept in locals so that the very same delegates can be taken off again at the end.
        Delegate fills = _ => Show(true), stops = _ => Show(false);
        tap.OnFilling += fills;
        tap.OnIsFull += stops;
        AtEnd(() =>
        {
            tap.OnFilling -= fills;
            tap.OnIsFull -= stops;
        });

        void Show(bool on)
        {
            set(on);
            // If the left tap is full while the right still fills, the steam goes on.
            psInst.Live()?.Set(leftIsOn || rightIsOn);
        }
    }
}
