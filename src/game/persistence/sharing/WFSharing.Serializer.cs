namespace Wrenfold;

/// <summary>Trees: whatever is saved of a scene object, with all below it.</summary>
public sealed partial class WFSharing
{
    static readonly ObjectRefProvider references = new();
    static readonly USerializer Serializer = new(references);
    static readonly SerializationDatas _serializationDatas = new(Serializer, references);
    static readonly SerializationTree _serializationTree = new(_serializationDatas, references);
    static readonly DeserializationTree _deserializationTree = new(_serializationDatas, references);
    SceneObject? nursery;

    void WriteTree(SerializerOutput output, SceneObject root) => _serializationTree.WriteObjects(output, AssetDatabase, root);

    /// <summary>Builds a tree that sleeps until the caller puts it where it belongs: what it replaces has to go first.</summary>
    SceneObject? ReadTree(SerializerInput input)
    {
        var asleep = nursery.Live() ?? (nursery = new("Nursery") { Active = false, NeverSaved = true });
        return _deserializationTree.LoadObjects(input, AssetDatabase, asleep.Transform) is [var root, ..] ? root : null;
    }

    static void AssignMachineVariables(Dictionary<int, WFIdentifier> identities) { }
}
