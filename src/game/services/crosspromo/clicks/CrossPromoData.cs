namespace CrossPromo;

/// <summary>The notes of all apps of a group, in one file.</summary>
[Record]
public sealed class CrossPromoData
{
    public List<InstallTrackEntry> Entries = [];

    public bool RemoveOldEntries() => Entries.RemoveAll(static entry => entry.IsOld) > 0;

    public InstallTrackEntry? TryGet(string identifier) => Entries.Find(entry => entry.TargetApplication == identifier);

    public void Remove(InstallTrackEntry entry) => Entries.Remove(entry);
}
