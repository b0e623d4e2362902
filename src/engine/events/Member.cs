namespace Wrenfold.Engine;

/// <summary>Where a member takes part.</summary>
[Flags]
public enum MemberUse
{
    None = 0,
    /// <summary>Content may set it, and a copy takes it over.</summary>
    Content = 1,
    /// <summary>A save keeps it.</summary>
    Saved = 2,
    /// <summary>Content gives it a lasting number of its object, see <see cref="IdentityAttribute"/>.</summary>
    Identity = 4,
    /// <summary>Names a method, see <see cref="MethodNameAttribute"/>.</summary>
    MethodName = 8,
    /// <summary>Names an event that a machine is sent, see <see cref="SentEventAttribute"/>.</summary>
    SentEvent = 16,
    /// <summary>Stands for a certain thing, see <see cref="ThingIdentityAttribute"/>.</summary>
    ThingIdentity = 32,
}

/// <summary>A field or stored property of a class in the class table.</summary>
public abstract class Member(string name, Type type, MemberUse use, string[]? formerNames)
{
    public readonly string Name = name;
    public readonly Type Type = type;
    public readonly MemberUse Use = use;
    public readonly string[] FormerNames = formerNames ?? [];

    public abstract object? Get(object owner);
    public abstract void Set(object owner, object? value);

    /// <summary>Takes the value over from another object of the same class, without a detour.</summary>
    public abstract void CopyValue(object from, object to);
}

/// <summary>The typed form: reading and writing through it makes no objects.</summary>
public sealed unsafe class Member<T> : Member
{
    // There are thousands, and delegates would take several megabytes.
    readonly delegate*<object, ref T> field;
    readonly delegate*<object, T> read;
    readonly delegate*<object, T, void> write;

    /// <param name="field">Where an object keeps it.</param>
    public Member(string name, MemberUse use, delegate*<object, ref T> field, string[]? formerNames = null) : base(name, typeof(T), use, formerNames) => this.field = field;

    public Member(string name, MemberUse use, delegate*<object, T> read, delegate*<object, T, void> write, string[]? formerNames = null)
        : base(name, typeof(T), use, formerNames)
    {
        this.read = read;
        this.write = write;
    }

    public T Read(object owner) => field != null ? field(owner) : read(owner);

    public void Write(object owner, T value)
    {
        if (field != null) field(owner) = value;
        else write(owner, value);
    }

    public override object? Get(object owner) => Read(owner);
    public override void Set(object owner, object? value) => Write(owner, (T)value!);
    public override void CopyValue(object from, object to) => Write(to, Read(from));
}
