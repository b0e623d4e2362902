using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>
/// Finds the names that mean something of another file, or of another object, and that nothing there has. In play they
/// would only do nothing.
/// </summary>
static class NameChecks
{
    /// <summary>In one entry.</summary>
    public static void Look(ContentFile file, List<Thing> tops, EntryLinks links, ContentNames names, Mistakes mistakes)
    {
        var machines = new MachineCheck(links, mistakes);
        if (file.Class?.Type == typeof(AnimatorContent)) AnimatorCheck.Look(file, mistakes);
        if (file.Kind == EntryKind.Scene) RoomCheck.Look(file, tops, links, names, mistakes);
        foreach (var thing in tops.SelectMany(top => top.All))
        {
            machines.Look(thing);
            AnimatorCheck.Look(thing, links, names, mistakes);
        }
    }

    /// <summary>What one entry says and another has to know.</summary>
    public static void LookAcross(List<BuiltEntry> built, Mistakes mistakes)
    {
        MachineCheck.LookAtEvents(built.ConvertAll(entry => entry.Links), mistakes);
        TagCheck.Look(built.SelectMany(entry => entry.Links.Tags), mistakes);
    }
}
