using System.Reflection;
using Wrenfold.Engine;

namespace Wrenfold.Builder;

static class MainMembers
{
    /// <summary>What a component or record is mostly about: the first field of its own class, or else of the one above.</summary>
    public static Member? MainMember(this ClassInfo info)
    {
        for (var above = info; above != null && above.Type != typeof(Behaviour); above = above.Parent)
            if (above.Members.Length > (above.Parent?.Members.Length ?? 0)) return above.Members[above.Parent?.Members.Length ?? 0];
        return null;
    }

    /// <summary>The field of a record that a plain value sets: the main one. Where that is a text, a switch or number goes to the first of its kind.</summary>
    public static Member? MemberFor(this ClassInfo info, Node value)
    {
        var main = info.MainMember();
        var wanted = value.Kind switch { NodeKind.Switch => typeof(bool), NodeKind.Number => typeof(float), _ => null };
        if (wanted == null || main?.Type != typeof(string)) return main;
        foreach (var member in info.Members)
            if ((Nullable.GetUnderlyingType(member.Type) ?? member.Type) == wanted) return member;
        return main;
    }

    /// <summary>Why content cannot set a field of this name.</summary>
    public static string WhyNot(this ClassInfo info, string name) => info.Type.GetField(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic) switch
    {
        null => $"it has no field \"{name}\"",
        { IsInitOnly: true } => $"its field \"{name}\" is readonly, so that content cannot set it",
        { IsPrivate: true } => $"its field \"{name}\" is private: content sets public ones, and those marked [Stored]",
        _ => $"its field \"{name}\" is of a kind that content cannot write",
    };
}
