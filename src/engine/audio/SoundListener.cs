namespace Wrenfold.Engine;

/// <summary>The ear of the game: placed sounds are heard from here. The one switched on last counts.</summary>
public sealed class SoundListener : Behaviour
{
    protected internal override void SwitchedOn() => Sounds.Listener = this;

    protected internal override void SwitchedOff()
    {
        if (Sounds.Listener == this) Sounds.Listener = null;
    }
}
