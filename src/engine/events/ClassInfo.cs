namespace Wrenfold.Engine;

/// <summary>The life-cycle steps that a class has something to do in. Only these are ever called.</summary>
[Flags]
public enum StepKinds
{
    None = 0,
    Frame = 1,
    LateFrame = 2,
    PhysicsStep = 4,
    Contacts = 8,
    Triggers = 16,
}

/// <summary>What the class table knows of one class. The generator writes one of these for each.</summary>
/// <param name="type">The class itself; an open definition for a generic class.</param>
public abstract class ClassInfo(Type type)
{
    Member[]? members;
    Member[]? allMembers;
    NamedEvent[]? events;
    ClassInfo? parent;

    public Type Type => type;

    /// <summary>Whether it has a constructor without parameters.</summary>
    public virtual bool CanMake => false;

    /// <summary>Makes one; null when it cannot.</summary>
    public virtual object? Make() => null;

    /// <summary>The steps that this class or a class above it overrides.</summary>
    public virtual StepKinds Steps => StepKinds.None;

    /// <summary>The components that have to stand beside this one, those of the classes above included.</summary>
    public virtual Type[] Requires => [];

    /// <summary>The names of the hooks that this class or a class above it fills.</summary>
    public virtual string[] Hooks => [];

    /// <summary>The members that this class declares itself, in the order of the source.</summary>
    protected virtual Member[] DeclaredMembers() => [];

    /// <summary>Calls the method that this class declares itself; false when it has none of that name that takes these arguments.</summary>
    public virtual bool Call(object target, string name, ReadOnlySpan<object?> arguments, out object? result)
    {
        result = null;
        return false;
    }

    /// <summary>The names of the methods that <see cref="Call"/> knows, for the content builder's checks.</summary>
    public virtual string[] CallNames => [];

    /// <summary>The public events that this class declares itself.</summary>
    protected virtual NamedEvent[] DeclaredEvents() => [];

    public string Name => Type.Name;

    /// <summary>The next class above that is not generic: the members of generic ones are listed by those below them.</summary>
    public ClassInfo? Parent => parent ??= FindParent();

    /// <summary>The members of this class and those above it, the highest class first.</summary>
    public ReadOnlySpan<Member> Members => allMembers ??= [.. Parent is { } above ? above.Members : [], .. Declared];

    /// <summary>Made once, even when several threads ask: a member is known by its reference.</summary>
    Member[] Declared => members ?? Interlocked.CompareExchange(ref members, DeclaredMembers(), null) ?? members;

    ClassInfo? FindParent()
    {
        var above = Type.BaseType;
        while (above is { IsGenericType: true }) above = above.BaseType;
        return above == null ? null : ClassTable.Find(above);
    }

    /// <summary>Finds a member by its name, or by a name that it had in the past.</summary>
    public Member? Find(string name)
    {
        foreach (var member in Members)
            if (member.Name == name) return member;
        foreach (var member in Members)
            if (member.FormerNames.Contains(name)) return member;
        return null;
    }

    /// <summary>The public events of this class and those above it, its own first.</summary>
    public IEnumerable<NamedEvent> Events => (events ??= DeclaredEvents()).Concat(Parent?.Events ?? []);

    public NamedEvent? FindEvent(string name) => Events.FirstOrDefault(one => one.Name == name);
}
