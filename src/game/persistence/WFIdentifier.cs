namespace Wrenfold;

/// <summary>Gives its object a number that lasts: saves and references find it by that.</summary>
public sealed class WFIdentifier : Behaviour
{
    [Identity] public int ID;

    /// <summary>All identities of the active scene by their numbers, hidden objects included.</summary>
    public static Dictionary<int, WFIdentifier> GetIdentifierDictionary()
    {
        var table = new Dictionary<int, WFIdentifier>();
        foreach (var identity in WFUtilities.FindAllComponentsOfType<WFIdentifier>(Scenes.Active))
            if (identity.ID != 0) table.TryAdd(identity.ID, identity);
        return table;
    }

    /// <summary>The first of that number in any loaded scene.</summary>
    public static WFIdentifier? Find(int id) => WFUtilities.FindAllComponentsOfType<WFIdentifier>().Find(identity => identity.ID == id);
}

/// <summary>Names an identity by its number.</summary>
[Record]
public sealed class WFIdentifierHolder
{
    public int ObjectID;

    public int ID => ObjectID;
}
