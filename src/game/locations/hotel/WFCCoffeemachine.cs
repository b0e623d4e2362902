/*
 * A tap on the button runs YMakeCoffee on the cup in the socket, which fills it in steps timed by
 * the length of the sound. The routine in brewing is the shared state: startCoffee reads it to
 * turn away further taps, and settling for a save stops it.
 */
namespace Wrenfold.Custom.Hotel;

/// <summary>Fills the cup below it, level by level.</summary>
public sealed class WFCCoffeemachine : WFBehaviour
{
    const float SilentTime = 0.2f;

    public WFSocket? cupSocket;
    public WFClickableObject? button;
    public SoundClip? coffeeSound;

    /// <summary>The stream.</summary>
    public WFEInstantiateParticleSystem? ps;

    readonly WorkLock work;
    Routine? brewing;

    public WFCCoffeemachine() => work = new(this);

    public bool startCoffee => brewing is { HasEnded: false };

    protected override void Started()
    {
        SetParticle(false);
        SaveCare.Of(this).Settle(() => brewing?.Stop());
        Taps.Hear(this, button, HandleClick, TapMoment.Release);
        // Pots of other kitchens would fit, and stay as they are.
        if (cupSocket.Live() is { } place) SocketFilter.Refuse(this, place, static thing => !thing.Object.Has<WFEFoodItem>());
    }

    static bool IsFull(WFEFoodItem cup) => cup.currentState >= cup.foodSprites.Count - 1;

    void HandleClick()
    {
        // A full cup must be turned away here, or missing would be 0 and the delay would be
        // divided by it.
        if (startCoffee || cupSocket.Live()?.FirstChild is not { } held || held.Object.First<WFEFoodItem>() is not { } cup || IsFull(cup)) return;
        WFSoundManager.Instance?.Play(coffeeSound);
        brewing = Run(YMakeCoffee(coffeeSound.Live()?.Seconds ?? SilentTime, cup));
        if (startCoffee) work.Until(brewing, button, held, held.Physics.DraggableCollider);
    }

    Steps YMakeCoffee(float delay, WFEFoodItem coffee)
    {
        var last = coffee.foodSprites.Count - 1;
        // Levels count up in currentState but down in Reset. With four sprites and currentState 1,
        // missing is 2, and Reset gets 2, 1 and 0, each after half the delay.
        var missing = Math.Min(last - coffee.currentState, last);
        SetParticle(true);
        try
        {
            for (var i = missing; i >= 0; i--)
            {
                yield return delay / missing;
                if (coffee.Live() == null) yield break;
                coffee.Reset(i);
            }
        }
        finally
        {
            SetParticle(false);
            // A game that is closed now finds it ready tomorrow.
            if (coffee.Live() != null) coffee.Reset(0);
        }
    }

    void SetParticle(bool isOn) => ps.Live()?.Set(isOn);
}
