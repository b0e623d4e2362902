namespace Wrenfold.Core;

/// <summary>
/// Gathers the members that a class wants kept, each under a small number that stays for ever. Their order does not
/// matter.
/// </summary>
public sealed class ClassMemberAdder<T>(USerializer serializer) where T : class
{
    readonly List<SavedMember> members = [];
    Predicate<object>? needsOwn;

    public MemberSerializer GetMembers() => new(members, needsOwn);

    /// <summary>Other apps know nothing of the members that are added from here on. They stand only in records that need them.</summary>
    public void BeginOwn(Predicate<T> isNeeded) => needsOwn = owner => isNeeded((T)owner);

    internal void Add(int key, MemberWriter writer) => members.Add(new(key, writer) { IsOwn = needsOwn != null });

    /// <summary>A member that the class table knows: all that needs nothing done on its way.</summary>
    public void Add(int key, string name)
    {
        var member = ClassTable.Of(typeof(T)).Find(name) ?? throw new ArgumentException($"{typeof(T)} custom serializer, cannot get field {name}");
        Add(key, SerializerOf(member.Type).ForMember(member));
    }

    /// <summary>A number, text or small value.</summary>
    public void AddField<TMember>(int key, Func<T, TMember> get, Action<T, TMember> set) =>
        Add(key, new PropertyWriter<T, TMember>((DataSerializer<TMember>)SerializerOf(typeof(TMember)), get, set));

    /// <summary>A component, an asset, a record or an array.</summary>
    public void AddObject<TMember>(int key, Func<T, TMember?> get, Action<T, TMember?> set) where TMember : class =>
        Add(key, new ReferenceWriter<T, TMember>(SerializerOf(typeof(TMember)), get, set));

    public void AddArrayField<TElement>(int key, Func<T, int> getLength, Func<T, int, TElement> get, Action<T, int> setLength, Action<T, int, TElement> set) =>
        Add(key, new FieldArrayWriter<T, TElement>(SerializerOf(typeof(TElement), "element"), getLength, get, setLength, set));

    DataSerializer SerializerOf(Type type, string part = "field") => serializer.TryGetDataSerializer(type)
        ?? throw new ArgumentException($"{typeof(T)} custom serializer, cannot get serialization methods for {part} of type {type}");
}
