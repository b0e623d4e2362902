namespace Wrenfold.Engine;

/// <summary>Sounds that are turned up and down together, such as all music.</summary>
public sealed class SoundGroup : DataAsset
{
    public float Volume = 1;
}
