namespace Wrenfold.Core;

/// <summary>A reference to an object that holds across rooms and saves: after each load it is found again by its identity.</summary>
[Record]
public sealed class RObject : WFIdentifierHolder, IReference, ISerializationCallbacks
{
    static readonly LiveReferences<RObject> referencedObjects = new();

    [Stored] SceneObject? target;

    public RObject() => referencedObjects.Add(this);

    /// <summary>An object without an identity is refused.</summary>
    public SceneObject? Target
    {
        get => target.Live();
        set
        {
            if (value.Live() is not { } thing || WFUtilities.GetIdentifier(thing) is not { } identity) return;
            target = thing;
            ObjectID = identity.ID;
        }
    }

    public override int ID => Target?.First<WFIdentifier>()?.ID ?? ObjectID;

    public bool IsAssigned() => target.Live() != null;

    EngineObject? IReference.Found => target.Live();

    /// <summary>Without an identity it holds as long as the object does.</summary>
    public static implicit operator RObject(SceneObject thing) => new() { target = thing, ObjectID = thing.First<WFIdentifier>()?.ID ?? 0 };

    public static implicit operator SceneObject?(RObject reference) => reference.Target;

    /// <summary>Content names the object alone. Its number has to be there when it stands in another room.</summary>
    void ISerializationCallbacks.BeforeSerialize() => NoteNumber();

    void NoteNumber()
    {
        if (Target?.First<WFIdentifier>() is { } identity) ObjectID = identity.ID;
    }

    void ISerializationCallbacks.AfterDeserialize() { }

    /// <summary>
    /// Whoever still has its own object keeps it: copies of one thing share their number. That is noted, since the next
    /// load may replace the object, and not every reference is saved itself.
    /// </summary>
    public static void AssignAllObjects(Dictionary<int, WFIdentifier> identities)
    {
        foreach (var reference in referencedObjects.List())
            if (reference.target.Live() is { IsLeaving: false }) reference.NoteNumber();
            else if (identities.TryGetValue(reference.ObjectID, out var identity)) reference.target = identity.Object;
    }
}
