namespace Wrenfold.Core;

/// <summary>Gives its object a number that lasts: saves and references find it by that. Copies of one thing share theirs.</summary>
public sealed class WFIdentifier : Behaviour
{
    [Identity] public int ID;
    bool isRegistered;

    protected override void Created() => EnsureRegistered();

    /// <summary>Enters it with the pool manager, if there is one yet.</summary>
    public void EnsureRegistered()
    {
        if (isRegistered || WFPoolManager.Instance is not { } pool) return;
        pool.AddItem(this);
        isRegistered = true;
    }

    protected override void Removed()
    {
        if (isRegistered) WFPoolManager.Instance?.RemoveItem(this);
        isRegistered = false;
    }

    public override string ToString() => $"{Name} {ID} ({nameof(WFIdentifier)})";

    /// <summary>All identities of the active scene by their numbers, hidden objects included. Of several with one number the first counts.</summary>
    public static Dictionary<int, WFIdentifier> GetIdentifierDictionary()
    {
        var table = new Dictionary<int, WFIdentifier>(512);
        foreach (var identity in WFUtilities.FindAllComponentsOfType<WFIdentifier>(Scenes.Active))
            if (identity.ID != 0) table.TryAdd(identity.ID, identity);
        return table;
    }

    /// <summary>The first of that number in any loaded scene.</summary>
    public static WFIdentifier? Find(int id) => WFUtilities.FindAllComponentsOfType<WFIdentifier>().Find(identity => identity.ID == id);
}
