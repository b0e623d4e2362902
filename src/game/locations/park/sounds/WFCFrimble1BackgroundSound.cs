namespace Wrenfold.Custom;

/// <summary>Something is heard from here now and then: laughter far away, an organ.</summary>
public sealed class WFCFrimble1BackgroundSound : WFBehaviour
{
    public SoundClip[] sounds = [];
    public bool playOnStart, playRandom;

    /// <summary>Up to here it is as loud as it can be.</summary>
    public float distance = 5;

    /// <summary>The shortest and the longest pause, in seconds.</summary>
    public Vector2 interval = new(10, 20);
    RandomClips? loopRandomSound;

    protected override void Started()
    {
        if (playOnStart && playRandom) StartLoopRandomSound();
    }

    public void StartLoopRandomSound()
    {
        if (!Object.IsShown) return;
        loopRandomSound ??= new(this, sounds, interval.X, interval.Y, played => played.Distance = distance);
        loopRandomSound.Start();
    }

    public void StopLoopRandomSound() => loopRandomSound?.Stop();
}
