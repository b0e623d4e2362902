namespace CrossPromo;

/// <summary>Short names of all places, so that many fit into one message.</summary>
[Record]
public sealed class BundleIdentifierShortner
{
    [Record]
    public sealed class Entry
    {
        public string ShortIdentifier = "", BundleIdentifier = "";
    }

    /// <summary>What short names are made of.</summary>
    public static readonly List<char> AllowedChars = [.. "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz"];

    [Stored] List<Entry> _entries = [];

    public bool TryGetShortIdentifier(string bundleIdentifier, out string shortIdentifier)
    {
        var found = _entries.Find(entry => entry.BundleIdentifier == bundleIdentifier);
        shortIdentifier = found?.ShortIdentifier ?? "";
        return found != null;
    }
}
