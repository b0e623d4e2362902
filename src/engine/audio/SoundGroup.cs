namespace Wrenfold.Engine;

/// <summary>Sounds that are turned up and down together, such as all music.</summary>
public sealed class SoundGroup : DataAsset
{
    public float Volume = 1;

    /// <summary>It sinks while anything else plays a tune: an instrument, a radio, a film.</summary>
    public bool GivesWay;
}
