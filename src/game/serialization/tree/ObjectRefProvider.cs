namespace Wrenfold.Core;

/// <summary>Writes references to objects of the engine while a tree is written or read. Elsewhere they are none.</summary>
public sealed class ObjectRefProvider
{
    const int None = -1;

    internal SerializationTree? Writing;
    internal DeserializationTree? Reading;

    /// <summary>A variable of a machine whose object stands in another file, with the identity of that.</summary>
    internal sealed record Pending(int Identity, Variable Variable);

    internal readonly List<Pending> Unresolved = [];

    internal DataSerializer For(Type type) => new ObjectReferenceSerializer(this, type);

    /// <summary>Gives those variables their objects, once all files are read.</summary>
    public void AssignAllObjects(Dictionary<int, WFIdentifier> identities)
    {
        foreach (var (identity, variable) in Unresolved)
        {
            if (!identities.TryGetValue(identity, out var found)) continue;
            if (variable is ObjectVariable one) one.Value = ClassTable.TryFind(one.Kind, out var kind) ? found.Object.First(kind.Type) : null;
            else variable.TakeValue(found.Object);
        }
        Unresolved.Clear();
    }

    public void Write(EngineObject? thing, SerializerOutput output) => output.WriteInt(thing != null && IsSaved(thing) ? thing.InstanceNumber : None);

    internal bool IsSaved(EngineObject thing) => Writing?.Refer(thing) == true;

    public EngineObject? Read(SerializerInput input)
    {
        if (input.ReadInt() is not (var number and not None)) return null;
        var thing = Reading?.ReadObject(number, input);
        if (thing == null && Reading?.IsOfContent(number) == true) input.LostReferences++;
        return thing;
    }

    /// <summary>Reads the object that a component stands on. In a damaged file that may be one outside of the tree, which stays as it is.</summary>
    internal SceneObject? ReadOwner(SerializerInput input) => Read(input) is SceneObject owner && DeserializationTree.IsOwn(owner) ? owner : null;

    /// <summary>Reads a child and hangs it under its parent, which has no placement yet.</summary>
    internal void ReadChild(SerializerInput input, Transform parent)
    {
        if (Read(input) is Transform child && DeserializationTree.IsOwn(child.Object)) child.Put(parent, Keep.Local);
    }

    /// <summary>A field may have another type since the save: an object of the old one is none.</summary>
    sealed class ObjectReferenceSerializer(ObjectRefProvider references, Type type) : DataSerializer(DataType.ObjectReference)
    {
        public override void WriteObject(object? value, SerializerOutput output) => references.Write((EngineObject?)value, output);

        public override object? ReadObject(SerializerInput input, object? old) => references.Read(input) is { } thing && type.IsInstanceOfType(thing) ? thing : null;
    }
}
