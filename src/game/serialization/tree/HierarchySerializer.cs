namespace Wrenfold.Core;

/// <summary>
/// Writes what the trees themselves are made of: scene objects, transforms and other components. Of what stands outside of
/// the saved trees only the tops of templates and their components come back, by the name of the template.
/// </summary>
abstract class HierarchySerializer(Type type, ObjectRefProvider references) : ObjectSerializer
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
        var identity = 0;
        if ((thing as SceneObject ?? ((Component)thing).Object).Template is { } template) assets.GetUniqueIdForAsset(template, out identity);
        output.WriteByte(IsReference);
        output.WriteInt(identity);
    }

    public sealed override void Read(SerializerInput input, IAssetDatabase assets, ref EngineObject? made)
    {
        var flags = input.ReadByte();
        if ((flags & IsReference) == 0) Read(flags, input, ref made);
        else if (assets.GetCachedLocalAsset(input.ReadInt()) is Template { Root: var root }) made = type == typeof(SceneObject) ? root : root.First(type);
    }

    protected abstract void Write(EngineObject thing, SerializerOutput output);

    protected abstract void Read(byte flags, SerializerInput input, ref EngineObject? made);
}
