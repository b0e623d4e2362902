/*
 * Saves and restores nothing: both directions only log the type's name, so the output gets no
 * bytes and made keeps the value it came with.
 */
namespace Wrenfold.Core;

/// <summary>Particles are not saved: things make their effects anew.</summary>
sealed class NotImplementedEngineSerializer(Type type) : ObjectSerializer
{
    public override void Write(EngineObject thing, bool isRoot, SerializerOutput output, IAssetDatabase assets) => Tell();

    public override void Read(SerializerInput input, IAssetDatabase assets, ref EngineObject? made) => Tell();

    void Tell() => Log.Info($"Trying to serialize {type.Name} which is not supported!");
}
