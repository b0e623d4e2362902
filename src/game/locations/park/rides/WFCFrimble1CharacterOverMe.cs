namespace Wrenfold.Custom;

/// <summary>Makes one of some sounds for somebody who is carried here.</summary>
public abstract class WFCFrimble1CharacterOverMe : WFResponse
{
    public WFCMallSoundManager[] sounds = [];
    public float delay;

    /// <summary>A finger that moves on over the place hears the last sound out.</summary>
    public void PlaySound()
    {
        if (sounds.Length > 0 && !Array.Exists(sounds, static sound => sound.Live()?.IsPlaying() == true)) sounds[Chance.Int(0, sounds.Length)].Live()?.Play(delay);
    }

    private protected void PlayFor(WFDraggableObject thing)
    {
        if (thing.Object.Has<WFECharacterController>()) PlaySound();
    }
}
