namespace Wrenfold.Builder;

/// <summary>A socket that nothing fits, and a thing that fits no socket, are most often one slip of the pen.</summary>
static class TagCheck
{
    public static void Look(IEnumerable<(bool IsRegion, string Tag, FilePlace At)> tags, Mistakes mistakes)
    {
        // People bring theirs along, and a bin takes everything.
        var usual = new WFTagsDefinitions().GetDefault().SelectMany(category => category.socketTypes.Select(type => $@"{category.name}\{type.name}")).Append(WFDraggableObject.TrashCan).ToHashSet();
        var byRole = tags.Where(one => !usual.Contains(one.Tag)).ToLookup(one => one.IsRegion);
        var (regions, things) = (byRole[true].Select(one => one.Tag).ToHashSet(), byRole[false].Select(one => one.Tag).ToHashSet());
        foreach (var (_, tag, at) in byRole[true])
            if (!things.Contains(tag)) mistakes.Add(at, $"nothing fits into a region with the tag \"{Written(tag)}\"", Written(Nearest.To(tag, things.Concat(usual))));

        var categories = regions.Concat(usual).Select(CategoryOf).ToHashSet();
        foreach (var (_, tag, at) in byRole[false])
        {
            if (regions.Contains(tag)) continue;
            var nearest = Nearest.To(tag, regions.Concat(usual));
            // Things may be ready for a whole family of regions that is still to come.
            if (nearest != null || categories.Contains(CategoryOf(tag))) mistakes.Add(at, $"no socket or region has the tag \"{Written(tag)}\"", Written(nearest));
        }
    }

    static string CategoryOf(string tag) => tag.Split('\\')[0];

    /// <summary>As it stands in a file.</summary>
    static string? Written(string? tag) => tag?.Replace(@"\", @"\\");

    public static bool IsRegion(Type holder) => holder.IsAssignableTo(typeof(ISensitive)) || holder == typeof(WFTaggedSensitiveTarget);
}
