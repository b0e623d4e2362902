/*
 * Writes identity, name and members, and reads them in that order. When the database already has
 * an object for the identity, reading ends there, and the name and members stay unread in the
 * input.
 */
namespace Wrenfold.Core;

/// <summary>Writes the identity of a data asset, and its fields for apps that do not know it.</summary>
public sealed class AssetObjectSerializer(ClassInfo info, USerializer serializer) : ObjectSerializer
{
    MemberSerializer Members => field ??= MemberSerializer.Of(info, serializer);

    public override void Write(EngineObject thing, bool isRoot, SerializerOutput output, IAssetDatabase assets)
    {
        (thing as ISerializationCallbacks)?.BeforeSerialize();
        assets.GetUniqueIdForAsset(thing, out var identity);
        output.WriteInt(identity);
        output.WriteString(thing.Name);
        Members.Write(thing, output);
    }

    public override void Read(SerializerInput input, IAssetDatabase assets, ref EngineObject? made)
    {
        var identity = input.ReadInt();
        made = assets.GetCachedLocalAsset(identity);
        if (made != null || info.Make() is not DataAsset asset) return;
        made = asset;
        asset.Name = input.ReadString() ?? "";
        // Entered before its members are read, so that a member that leads back to this identity
        // finds this object.
        assets.CacheObject(asset, identity);
        Members.Read(asset, input);
        if (asset is ISerializationCallbacks told) ISerializationCallbacks.TellRead(told);
    }
}
