namespace Wrenfold.Engine;

/// <summary>All displays that are on, from back to front. A frame in which nothing changed its place does no work here.</summary>
static class DrawOrder
{
    static readonly DrawList root = new(), aboveRoot = new();
    static int lastNumber;
    static bool isRearranged = true;

    static DrawOrder() => SceneObject.Rearranged += static _ => isRearranged = true;

    /// <summary>What moved or changed since the last picture.</summary>
    internal static readonly List<Layered> Changed = [];

    /// <summary>Goes up whenever the hierarchy was counted anew.</summary>
    internal static int Numbering { get; private set; }

    /// <summary>What lies over the whole window, whatever the cameras see. Up to date after <see cref="Update"/>.</summary>
    internal static List<Display> Above => aboveRoot.Displays;

    internal static List<Display> Update()
    {
        CountAnew();
        for (var i = 0; i < Changed.Count; i++) Changed[i].Refresh();
        Changed.Clear();
        return root.Displays;
    }

    internal static void Join(Layered item)
    {
        // Around a group that comes or goes, others change their lists as well.
        if (item.Number == 0 || item is SortGroup) isRearranged = true;
        else Put(item, ListAt(item.Transform));
    }

    internal static void Leave(Layered item)
    {
        item.List?.Disturb();
        item.List = null;
        if (item is SortGroup) isRearranged = true;
    }

    static DrawList ListAt(Transform? at)
    {
        for (; at != null; at = at.Parent)
            if (at.Object.SortGroup is { HoldsMembers: true } group) return group.Members;
        return root;
    }

    static void Put(Layered item, DrawList list)
    {
        if (item.List == list) return;
        item.List?.Disturb();
        item.List = list;
        item.IsArriving = false;
        list.Place(item);
    }

    /// <summary>Once something was rearranged, numbers everything through the hierarchy and gives each item the list of the group above it.</summary>
    internal static void CountAnew()
    {
        if (!isRearranged) return;
        isRearranged = false;
        lastNumber = 0;
        Numbering++;
        foreach (var scene in Scenes.Loaded) Count(scene.Tops, root, null);
        Count(Scenes.Surviving.Tops, root, null);
    }

    static void Count(ChildList things, DrawList list, Swelling? above)
    {
        for (var i = 0; i < things.Count; i++)
        {
            var swelling = above;
            if (things[i].Swelling is { } own) (own.Above, swelling) = (above, own);
            var thing = things[i].Object;
            Count(things[i].Children, thing.HasLayered ? Count(thing, list, swelling) : list, swelling);
        }
    }

    /// <summary>Answers the list for what is below.</summary>
    static DrawList Count(SceneObject thing, DrawList list, Swelling? swelling)
    {
        var members = list;
        foreach (var part in thing.Parts)
        {
            if (part is not Layered item) continue;
            (item.Number, item.Swelling) = (++lastNumber, swelling);
            if (item is not SortGroup { HoldsMembers: true } group) continue;
            if (group.IsOn) Put(group, group.IsAboveWorld ? aboveRoot : list);
            members = group.Members;
        }
        foreach (var part in thing.Parts)
            if (part is Display { IsOn: true } display) Put(display, members);
        return members;
    }
}
