namespace Wrenfold.Core;

/// <summary>A reference to a component that holds across rooms and saves, by its object's identity and its class.</summary>
[Record]
public sealed class RComponent : WFIdentifierHolder, IReference, ISerializationCallbacks
{
    static readonly LiveReferences<RComponent> referencedComponents = new();

    [Stored] string _typeId = "";
    [Stored] Component? target;

    public RComponent() => referencedComponents.Add(this);

    public override int ID => target.Live()?.Object.First<WFIdentifier>()?.ID ?? ObjectID;

    public bool IsAssigned() => target.Live() != null;

    EngineObject? IReference.Found => target.Live();

    /// <summary>The component. Content names its object alone: there the one of that class is meant.</summary>
    public T? GetTarget<T>() where T : class => target.Live() is { } part ? part as T ?? part.Object.First<T>() : null;

    public bool GetTarget<T>(out T? fill) where T : class => (fill = GetTarget<T>()) != null;

    /// <summary>All of a class on the object of the component.</summary>
    public List<T> GetTargets<T>() where T : class => target.Live()?.Object.All<T>() ?? [];

    /// <summary>Stays empty for a component whose object has no identity.</summary>
    public static implicit operator RComponent(Component part) =>
        WFUtilities.GetIdentifier(part) is { } identity ? new() { target = part, ObjectID = identity.ID, _typeId = part.GetType().FullName! } : new();

    public static implicit operator Component?(RComponent reference) => reference.target.Live();

    /// <summary>Content names the component alone. Its number and class have to be there when it stands in another room.</summary>
    void ISerializationCallbacks.BeforeSerialize() => NoteNumber();

    void NoteNumber()
    {
        if (target.Live() is not { } part || part.Object.First<WFIdentifier>() is not { } identity) return;
        (ObjectID, _typeId) = (identity.ID, part.GetType().FullName!);
    }

    void ISerializationCallbacks.AfterDeserialize() { }

    /// <summary>
    /// Whoever still has its own component keeps it: copies of one thing share their number. That is noted, since the next
    /// load may replace the component, and not every reference is saved itself.
    /// </summary>
    public static void AssignAllComponents(Dictionary<int, WFIdentifier> identities)
    {
        foreach (var reference in referencedComponents.List())
            if (reference.target.Live() is { IsLeaving: false }) reference.NoteNumber();
            else if (ClassTable.TryFind(reference._typeId, out var info) && identities.TryGetValue(reference.ObjectID, out var identity))
                reference.target = identity.Object.First(info.Type);
    }
}
