namespace Wrenfold;

/// <summary>
/// Gathers the members that a class wants kept, each under a small number that stays for ever. Their order does not
/// matter.
/// </summary>
public sealed class ClassMemberAdder<T>(USerializer serializer) where T : class
{
    readonly List<SavedMember> members = [];

    public MemberSerializer GetMembers() => new(members);

    internal void Add(int key, MemberWriter writer) => members.Add(new(key, writer));

    /// <summary>A number, text or small value.</summary>
    public void AddField<TMember>(int key, Func<T, TMember> get, Action<T, TMember> set) =>
        Add(key, new PropertyWriter<T, TMember>(serializer.Get<TMember>(), get, set));

    /// <summary>A component, an asset, a record or an array.</summary>
    public void AddObject<TMember>(int key, Func<T, TMember?> get, Action<T, TMember?> set) where TMember : class =>
        Add(key, new ReferenceWriter<T, TMember>(serializer.TryGetDataSerializer(typeof(TMember))!, get, set));

    public void AddArrayField<TElement>(int key, Func<T, int> getLength, Func<T, int, TElement> get, Action<T, int> setLength, Action<T, int, TElement> set) =>
        Add(key, new FieldArrayWriter<T, TElement>(serializer.TryGetDataSerializer(typeof(TElement))!, getLength, get, setLength, set));
}
