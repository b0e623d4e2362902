namespace Wrenfold.Core;

/// <summary>Writes and reads the records of one class of engine objects in a tree.</summary>
public abstract class ObjectSerializer
{
    /// <param name="isRoot">It belongs to the saved trees. Anything else is only referred to.</param>
    public abstract void Write(EngineObject thing, bool isRoot, SerializerOutput output, IAssetDatabase assets);

    /// <param name="made">Set as soon as the object is there: what is read after that may refer back to it.</param>
    public abstract void Read(SerializerInput input, IAssetDatabase assets, ref EngineObject? made);
}
