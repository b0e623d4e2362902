/*
 * Writes one pair of ID and switch for each identified object in its tree, and on loading matches
 * them by ID, not by position. Objects that the save doesn't mention keep their state, and saved
 * IDs without an object are passed over.
 */
namespace Wrenfold.Core;

/// <summary>Keeps which of the identified objects on and below its own are switched on.</summary>
public sealed class ChildrensActiveSaver : StaticSaverBase
{
    [Record]
    public struct ChildrensData
    {
        public int ID;
        public bool ActiveSelf;
    }

    /// <summary>
    /// Inactive ones are needed too, or a switched-off object would neither be saved nor found
    /// again to be switched on.
    /// </summary>
    List<WFIdentifier> Children => Object.AllBelow<WFIdentifier>(inactiveToo: true);

    protected override void Save(USerializer serializer, SerializerOutput output) =>
        serializer.Serialize(output, Children.Select(static child => new ChildrensData { ID = child.ID, ActiveSelf = child.Object.Active }).ToArray());

    protected override void Load(USerializer serializer, SerializerInput input)
    {
        ChildrensData[]? saved = null;
        if (!serializer.TryDeserialize(input, ref saved) || saved == null) return;
        var children = Children;
        foreach (var data in saved)
            if (children.Find(child => child.ID == data.ID) is { } child) child.Object.Active = data.ActiveSelf;
    }
}
