using System.Collections;

namespace Wrenfold.Core;

/// <summary>
/// What saved objects lack: members that their classes have got since, and pictures, sounds and the like that went by another
/// name. Others of their class make it good.
/// </summary>
public sealed class SaveGaps
{
    readonly Dictionary<object, List<MemberWriter>> missing = new(ReferenceEqualityComparer.Instance);

    public bool AreFilled => missing.Count == 0;

    public bool Has(object owner) => missing.ContainsKey(owner);

    internal void Add(object owner, MemberWriter member)
    {
        if (!missing.TryGetValue(owner, out var members)) missing[owner] = members = [];
        members.Add(member);
    }

    /// <summary>Takes what one object and its records lack from another.</summary>
    public void Fill(object to, object from)
    {
        if (missing.Remove(to, out var members))
            foreach (var member in members) member.Copy(from, to);
        foreach (var member in ClassTable.Of(to.GetType()).Members)
            if ((member.Use & MemberUse.Saved) != 0 && member.Type is { IsValueType: false } type && type != typeof(string) && !type.IsAssignableTo(typeof(EngineObject)))
                FillValue(member.Get(to), member.Get(from));
    }

    void FillValue(object? to, object? from)
    {
        if (to == null || from == null || ReferenceEquals(to, from)) return;
        if (to is IList list)
        {
            if (from is IList { Count: var count } others && count == list.Count)
                for (var i = 0; i < count; i++) FillValue(list[i], others[i]);
        }
        else if (to is not (EngineObject or ValueType or string) && to.GetType() == from.GetType() && ClassTable.Find(to.GetType()) != null) Fill(to, from);
    }
}
