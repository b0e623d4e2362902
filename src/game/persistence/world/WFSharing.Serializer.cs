namespace Wrenfold.Core;

/// <summary>Trees: whatever is saved of a scene object, with all below it.</summary>
public sealed partial class WFSharing
{
    static readonly WorldSerializer serializer = new();
    SceneObject? nursery;

    void WriteTree(SerializerOutput output, SceneObject root) => serializer.Writer.WriteObjects(output, AssetDatabase, root);

    /// <summary>Builds a tree that sleeps until the caller puts it where it belongs: what it replaces has to go first.</summary>
    SceneObject? ReadTree(SerializerInput input)
    {
        var asleep = nursery.Live() ?? (nursery = new("Nursery") { Active = false, NeverSaved = true });
        return serializer.Reader.LoadObjects(input, AssetDatabase, asleep.Transform) is [var root, ..] ? root : null;
    }

    static void AssignMachineVariables(Dictionary<int, WFIdentifier> identities) => serializer.References.AssignAllObjects(identities);
}
