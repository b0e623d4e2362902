namespace Wrenfold.Core;

/// <summary>
/// Writes a component: those of the engine by a table of their settings, all others by their fields. Its switch is kept
/// for every kind that has one; what holds it at the moment is not.
/// </summary>
sealed class ComponentSerializer(ClassInfo info, USerializer serializer, ObjectRefProvider references) : HierarchySerializer(info.Type, references)
{
    const byte IsDisabled = 2;

    readonly bool isToldOfSaves = info.Type.IsAssignableTo(typeof(ISerializationCallbacks));
    readonly MemberSerializer members = ComponentTables.Find(info.Type, serializer) ?? MemberSerializer.Of(info, serializer);

    protected override void Write(EngineObject thing, SerializerOutput output)
    {
        if (isToldOfSaves) ((ISerializationCallbacks)thing).BeforeSerialize();
        output.WriteByte(thing is Behaviour { Enabled: false } ? IsDisabled : (byte)0);
        References.Write(((Component)thing).Object, output);
        members.Write(thing, output);
    }

    protected override void Read(byte flags, SerializerInput input, ref EngineObject? made)
    {
        if (References.ReadOwner(input) is not { } owner) return;
        made = owner.AddExactly(info);
        if (made is Behaviour behaviour) behaviour.Enabled = (flags & IsDisabled) == 0;
        members.Read(made, input);
        if (isToldOfSaves) ISerializationCallbacks.TellRead((ISerializationCallbacks)made);
    }
}
