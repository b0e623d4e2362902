/*
 * Switching on gathers the effects below this object, starts the sound and books the removal of
 * the whole object. A person above it who falls asleep replaces that booking with a shorter one,
 * so both ways end in DestroyThis.
 */
namespace Wrenfold.Extensions;

/// <summary>Takes an effect away once it has played, and sooner when the person it hangs on falls asleep.</summary>
public sealed class DestroyParticle : Behaviour
{
    const float LastPuff = 0.5f;

    public SoundClip? sound;
    public bool loop;
    OwnedSound? aud;
    WFECharacterController? wfc;
    List<ParticleEffect> effects = [];

    protected override void SwitchedOn()
    {
        effects = Object.AllBelow<ParticleEffect>();
        if (effects.Count == 0)
        {
            DestroyThis();
            return;
        }
        // A second switching on finds the person still known and does not subscribe twice.
        if (wfc.Live() == null && Object.Parent?.FirstAbove<WFECharacterController>() is { } person)
        {
            wfc = person;
            person.OnStateChanged += HandleState;
        }
        aud ??= new(this, sound, loop);
        aud.Play();
        // The longest effect decides: with durations of 1 and 3, the object goes after 3.
        CallLater(nameof(DestroyThis), effects.Max(static effect => effect.Duration));
    }

    void HandleState(CharState state)
    {
        if (state == CharState.Sleeping) DestoryMe();
    }

    void DestoryMe()
    {
        // The earlier booking could otherwise cut the last puff short.
        CancelCalls(nameof(DestroyThis));
        foreach (var effect in effects) effect.Live()?.Stop();
        CallLater(nameof(DestroyThis), LastPuff);
    }

    void DestroyThis() => Object.Remove();

    protected override void Removed()
    {
        if (wfc.Live() is { } person) person.OnStateChanged -= HandleState;
    }
}
