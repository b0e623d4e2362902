namespace CrossPromo;

/// <summary>For devices whose apps share a folder.</summary>
public sealed class IOSAppGroupInstallTracker : IInstallTracker
{
    const string FileName = "CrossPromotion.json";

    readonly string _group, _path;

    public IOSAppGroupInstallTracker(string group)
    {
        if (Device.Facts.Platform != Platform.Apple) throw new NotImplementedException("You should never be here");
        (_group, _path) = (group, Folders.Shared);
    }

    public Task AddInstallTrackEntry(InstallTrackEntry entry)
    {
        var data = TryLoadData() ?? new();
        data.Entries.Add(entry);
        SaveData(data);
        return Task.CompletedTask;
    }

    public Task<InstallTrackEntry?> TryGetInstallTrackEntry()
    {
        if (TryLoadData() is not { } data) return Task.FromResult<InstallTrackEntry?>(null);
        var hasChanged = data.RemoveOldEntries();
        var found = data.TryGet(Device.Facts.AppIdentifier);
        if (found != null) data.Remove(found);
        if (hasChanged || found != null) SaveData(data);
        return Task.FromResult(found);
    }

    CrossPromoData? TryLoadData()
    {
        if (_path == "")
        {
            Log.Error($"Container url for {_group} is null or empty! check if you have enabled the app group in xcode.");
            return null;
        }
        var file = Path.Combine(_path, FileName);
        if (!File.Exists(file)) return null;
        try
        {
            return Json.Read<CrossPromoData>(File.ReadAllText(file));
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return null;
        }
    }

    void SaveData(CrossPromoData data)
    {
        try
        {
            File.WriteAllText(Path.Combine(_path, FileName), Json.Write(data));
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
