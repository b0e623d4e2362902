namespace Wrenfold;

/// <summary>Writes and reads the records of one class of engine objects in a tree.</summary>
public abstract class ObjectSerializer
{
    /// <param name="isRoot">It belongs to the saved trees. Anything else is only referred to.</param>
    public abstract void Write(EngineObject thing, bool isRoot, SerializerOutput output, IAssetDatabase assets);

    /// <param name="made">Set as soon as the object is there: what is read after that may refer back to it.</param>
    public abstract void Read(SerializerInput input, IAssetDatabase assets, ref EngineObject? made);
}

/// <summary>Writes no more than the identity of a thing that the content brings.</summary>
public sealed class LocalAssetSerializer : ObjectSerializer
{
    public override void Write(EngineObject thing, bool isRoot, SerializerOutput output, IAssetDatabase assets)
    {
        assets.GetUniqueIdForAsset(thing, out var identity);
        output.WriteInt(identity);
    }

    public override void Read(SerializerInput input, IAssetDatabase assets, ref EngineObject? made) => made = assets.GetCachedLocalAsset(input.ReadInt());
}
