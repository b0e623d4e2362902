namespace Wrenfold.Core;

/// <summary>Something that may come into the world later than whoever refers to it.</summary>
public interface IReference
{
    /// <summary>None until it is there.</summary>
    EngineObject? Found { get; }
}
