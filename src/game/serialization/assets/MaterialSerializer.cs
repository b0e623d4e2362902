/*
 * Writes the identity and then a full MaterialSurrogate, whether or not the database knows the
 * material. Read prefers the object that the database has and leaves the surrogate unread;
 * otherwise it rebuilds the material and enters it under the same identity.
 */
namespace Wrenfold.Core;

/// <summary>Writes the identity of a material, and all its values for one that was made in play.</summary>
public sealed class MaterialSerializer(USerializer serializer) : ObjectSerializer
{
    public override void Write(EngineObject thing, bool isRoot, SerializerOutput output, IAssetDatabase assets)
    {
        assets.GetUniqueIdForAsset(thing, out var identity);
        output.WriteInt(identity);
        serializer.Serialize(output, new MaterialSurrogate((Material)thing));
    }

    public override void Read(SerializerInput input, IAssetDatabase assets, ref EngineObject? made)
    {
        var identity = input.ReadInt();
        made = assets.GetCachedLocalAsset(identity);
        if (made != null) return;
        MaterialSurrogate? surrogate = null;
        serializer.TryDeserialize(input, ref surrogate);
        // Null when no surrogate was read or its shader is gone; nothing is cached then.
        made = surrogate?.GetMaterial();
        if (made != null) assets.CacheObject(made, identity);
    }
}
