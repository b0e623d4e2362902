namespace Wrenfold.Engine;

/// <summary>Where the mix goes. Without an output all sounds keep their time unheard.</summary>
public abstract class SoundOutput : IDisposable
{
    protected internal SoundMixer Mixer { get; } = new();

    /// <summary>A frame of the game is over.</summary>
    protected internal virtual void FrameEnded() { }

    /// <summary>The app went to the background, or came back.</summary>
    protected internal virtual void Pause(bool paused) { }

    public abstract void Dispose();
}
