namespace Wrenfold.Engine;

/// <summary>Writes what a run of the game sounds like into a file, as fast as the game runs.</summary>
public sealed class FileSoundOutput(string path) : SoundOutput
{
    readonly WavWriter file = new(path, channels: 2);
    double owed;

    protected internal override void FrameEnded()
    {
        for (owed += SoundMixer.Rate * Clock.Frame; owed >= SoundMixer.ChunkFrames; owed -= SoundMixer.ChunkFrames) file.Write(Mixer.Next());
    }

    public override void Dispose() => file.Dispose();
}
