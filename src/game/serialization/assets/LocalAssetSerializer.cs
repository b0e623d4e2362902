namespace Wrenfold.Core;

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
