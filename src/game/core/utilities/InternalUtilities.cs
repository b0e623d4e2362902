namespace Wrenfold.Core;

static class InternalUtilities
{
    /// <summary>Adds the components of a class on an object, and below it if asked, in the order of the hierarchy.</summary>
    internal static void Query<T>(SceneObject thing, bool recursive, bool includeInactive, bool reverse, List<object> found) where T : class
    {
        var begin = found.Count;
        Collect<T>(thing, recursive, includeInactive, found);
        if (reverse) found.Reverse(begin, found.Count - begin);
    }

    static void Collect<T>(SceneObject thing, bool recursive, bool includeInactive, List<object> found) where T : class
    {
        if (!includeInactive && !thing.Active) return;
        for (var i = 0; i < thing.PartCount; i++)
            if (thing.Part(i) is T part) found.Add(part);
        if (!recursive) return;
        foreach (var child in thing.Transform.Children) Collect<T>(child.Object, true, includeInactive, found);
    }
}
