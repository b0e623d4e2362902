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
}
