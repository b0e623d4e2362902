namespace Wrenfold.Core;

/// <summary>Things that saves may name, each with its lasting number.</summary>
public sealed class ResourcesContainer : DataAsset
{
    [Record]
    public struct Entry
    {
        public EngineObject? Asset;
        public int Hash;
    }

    public Entry[] Entries = [];
}
