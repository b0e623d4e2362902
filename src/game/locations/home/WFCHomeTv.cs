namespace Wrenfold.Custom;

/// <summary>What a television sounds like while it is on. Content says when.</summary>
public sealed class WFCHomeTv : WFBehaviour
{
    public SoundSource? audioo;

    public void Play() => audioo.Live()?.Play();

    public void Stop() => audioo.Live()?.Stop();
}
