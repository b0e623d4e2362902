namespace Wrenfold.Core;

/// <summary>Writes the identity of a picture or sound. An app that did not bring it along takes it out of the asset database.</summary>
public sealed class LocalOrDiskSerializer : ObjectSerializer
{
    public override void Write(EngineObject thing, bool isRoot, SerializerOutput output, IAssetDatabase assets)
    {
        if (!assets.GetUniqueIdForAsset(thing, out var identity)) Log.Info($"{thing} was not in the asset database and was generated, skipping serialization!");
        output.WriteInt(identity);
    }

    public override void Read(SerializerInput input, IAssetDatabase assets, ref EngineObject? made)
    {
        var identity = input.ReadInt();
        made = assets.GetCachedLocalAsset(identity) ?? assets.GetCachedDiskAsset(identity);
    }
}
