namespace Wrenfold.Core;

/// <summary>A behaviour that owns a sorting group, which draws its object and all below it as one.</summary>
public abstract class IRequireOrderAndLayerUpdate : WFBehaviour, IHoldable
{
    static int[]? sortingLayerIdentifiers;
    SortGroup? sortingGroup;

    /// <summary>The sorting layers of the values of <see cref="SpriteLayer"/>, in their order.</summary>
    public static int[] SortingLayerIdentifiers =>
        sortingLayerIdentifiers ??= [.. Enum.GetNames<SpriteLayer>().Select(static name => (int)Enum.Parse<SortingLayer>(name))];

    /// <summary>Found, or made, when somebody first asks for it.</summary>
    public SortGroup SortingGroup => sortingGroup.Live() ?? (sortingGroup = Object.First<SortGroup>() ?? MakeGroup());

    public int Holds { get; set; }

    /// <summary>Whether fingers and held things find it: switched on, and locked by nobody.</summary>
    public bool Works => Enabled && Holds == 0;

    public int SortingOrder { get => SortingGroup.SortingOrder; set => SortingGroup.SortingOrder = value; }

    public int SortingLayerID { get => (int)SortingGroup.SortingLayer; set => SortingGroup.SortingLayer = (SortingLayer)value; }

    public void UpdateSorting(int sortingOrder, SpriteLayer sortingLayer) => UpdateSorting(sortingOrder, SortingLayerIdentifiers[(int)sortingLayer]);

    public void UpdateSorting(int sortingOrder, int sortingID)
    {
        SortingOrder = sortingOrder;
        SortingLayerID = sortingID;
    }

    /// <summary>It lies where the rearmost of its pictures lay: doors do not step behind whoever stands in them as soon as a finger finds them.</summary>
    SortGroup MakeGroup()
    {
        Layered? rearmost = null;
        var around = Object.FirstAbove<SortGroup>();
        foreach (var part in Object.AllBelow<Layered>(inactiveToo: true))
        {
            var isInner = (part is SortGroup ? part.Object.Parent : part.Object)!.FirstAbove<SortGroup>() != around;
            if (!isInner && (rearmost == null || (part.SortingLayer, part.SortingOrder).CompareTo((rearmost.SortingLayer, rearmost.SortingOrder)) < 0)) rearmost = part;
        }
        var group = Object.Add<SortGroup>();
        if (rearmost != null) (group.SortingLayer, group.SortingOrder) = (rearmost.SortingLayer, rearmost.SortingOrder);
        return group;
    }
}
