using Wrenfold.Engine;
using Wrenfold.Extensions;

namespace Wrenfold.Builder;

/// <summary>What a field of an object refers to.</summary>
/// <param name="Holder">The class with the field: that of a component, or of a record in it.</param>
/// <param name="Target">Null for a template's own object.</param>
readonly record struct Reference(Thing Owner, Type Holder, Member Field, string Name, Thing? Target, FilePlace At);

/// <summary>References that would be lost in play, or lead to something that no child ever sees.</summary>
sealed class ReferenceCheck(List<Thing> tops, Mistakes mistakes)
{
    public void Look(IEnumerable<Reference> references)
    {
        foreach (var one in references)
            if (Fault(one) is var (fault, nearest)) mistakes.Add(one.At, fault, nearest);
    }

    (string Fault, string? Nearest)? Fault(Reference one)
    {
        var (owner, holder, field, name, target, _) = one;
        var lasts = holder == typeof(RObject) || holder == typeof(RComponent);
        if (target == null)
            return lasts && RoomOf(owner) != null ? ($"nothing near {owner.Name} is called \"{name}\", and the template of that name is in no room", owner.PathTo(tops, typeof(SceneObject), name)) : null;
        if (field.Name.Contains("template", StringComparison.OrdinalIgnoreCase) && owner.IsIn(target))
            return ($"{target.Name} would copy itself without end: write more of the template's name", null);

        if (lasts && target.IndexOf(typeof(WFIdentifier)) >= 0) return null;
        var cure = lasts ? $"give {target.Name} a WFIdentifier" : $"{holder.Name}.{field.Name} has to be an {nameof(RObject)} or {nameof(RComponent)}";
        if (SavedWith(owner) is not { } saved) return SavedWith(target) is { } things && things != target ? ($"{owner.Name} is not saved, and loses {target.Path}, which each day brings anew: {cure}", null) : null;
        if ((field.Use & MemberUse.Saved) == 0) return null;
        if (SavedWith(target) != saved) return ($"a save of {saved.Path} loses {target.Path}, which is not saved with it: {cure}", null);
        return Carried(owner) is { } thing && !target.IsIn(thing) ? ($"{thing.Name} loses {target.Path} when it is carried to another place: {cure}", null) : null;
    }

    static Thing? RoomOf(Thing thing) => thing.AndAbove.FirstOrDefault(static one => one.Parts.Exists(static part => part.Info.Type == typeof(WFRoom)));

    /// <summary>What is saved as one, with all below it: the things of a room. Null for what no save keeps.</summary>
    static Thing? SavedWith(Thing thing)
    {
        if (thing.AndAbove.Any(static one => one.Own.GetValueOrDefault("saved") is { Kind: NodeKind.Switch, IsTrue: false })) return null;
        var room = RoomOf(thing);
        var all = room?.Parts.Find(static part => part.Info.Type == typeof(WFRoom))?[nameof(WFRoom.SaveHierarchy)] is { Kind: NodeKind.Text } name ? room.Child(name.Text) : null;
        return all != null && thing.IsIn(all) ? all : null;
    }

    /// <summary>What a child can take along with it to another place. A hose reaches only so far.</summary>
    static Thing? Carried(Thing thing) => thing.AndAbove.LastOrDefault(static one =>
        one.Parts.Exists(static part => part.Info.Type.IsAssignableTo(typeof(WFDraggableObject))) && !one.Parts.Exists(static part => part.Info.Type.IsAssignableTo(typeof(ITethered))));
}
