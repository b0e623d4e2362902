namespace Wrenfold;

/// <summary>
/// Writes what the trees themselves are made of: scene objects, transforms and other components. One that stands outside
/// of the saved trees is only named, if the content brings it.
/// </summary>
abstract class HierarchySerializer(ObjectRefProvider references) : ObjectSerializer
{
    /// <summary>The lowest bit of the first byte. The others say what of the object follows.</summary>
    protected const byte IsReference = 1;

    protected ObjectRefProvider References => references;

    public sealed override void Write(EngineObject thing, bool isRoot, SerializerOutput output, IAssetDatabase assets)
    {
        if (isRoot)
        {
            Write(thing, output);
            return;
        }
        output.WriteByte(IsReference);
        assets.GetUniqueIdForAsset(thing, out var identity);
        output.WriteInt(identity);
    }

    public sealed override void Read(SerializerInput input, IAssetDatabase assets, ref EngineObject? made)
    {
        var flags = input.ReadByte();
        if ((flags & IsReference) != 0) made = assets.GetCachedLocalAsset(input.ReadInt());
        else Read(flags, input, ref made);
    }

    protected abstract void Write(EngineObject thing, SerializerOutput output);

    protected abstract void Read(byte flags, SerializerInput input, ref EngineObject? made);
}
