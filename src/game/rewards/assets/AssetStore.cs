namespace Wrenfold.Core;

/// <summary>
/// Keeps something about each loaded asset of a kind, in a small file named by its identity: in the folder of this app, and in
/// the one that all apps of the family share. It outlives every scene, and looks again whenever others may have written.
/// </summary>
public abstract class AssetStore<T>(string folder, WeakObjectDatabase<T> assets) : Behaviour where T : AssetWithID
{
    SimpleFileInterface? _localFileInterface;
    IFileInterface? _oldInterface;

    protected IFileInterface Local => _localFileInterface!;

    protected static IFileInterface Shared => AppFileInterface.FileInterface;

    protected WeakObjectDatabase<T> Assets => assets;

    /// <summary>An object that survives every change of scene.</summary>
    protected static SceneObject Home(string name)
    {
        var home = new SceneObject(name);
        Scenes.KeepAlive(home);
        return home;
    }

    protected override void Started()
    {
        _localFileInterface = new(Folders.Own);
        _localFileInterface.Initialize("NotUsed");
        AppFileInterface.FileInterfaceChanged += StorageChanged;
        assets.ObjectAdded += Added;
        assets.ObjectRemoved += Gone;
        AtEnd(() =>
        {
            AppFileInterface.FileInterfaceChanged -= StorageChanged;
            assets.ObjectAdded -= Added;
            assets.ObjectRemoved -= Gone;
        });
        foreach (var asset in assets.GetObjects()) Added(asset);
        WFSharing.onAfterLoad += LoadAll;
        AtEnd(() => WFSharing.onAfterLoad -= LoadAll);
    }

    protected virtual void Added(T asset) => LoadObject(asset);

    protected abstract void Gone(T asset);

    /// <summary>Brings an asset in line with what is kept about it.</summary>
    protected abstract void LoadObject(T asset);

    void LoadAll()
    {
        foreach (var asset in assets.GetObjects()) LoadObject(asset);
    }

    void StorageChanged(IFileInterface files)
    {
        // A save only puts its own in between.
        if (files is null or FileInterfaceSandbox || files == _oldInterface) return;
        _oldInterface = files;
        LoadAll();
    }

    string PathOf(IFileInterface files, string identity) => Path.Combine(files.RootPath, folder, identity);

    /// <summary>What is kept there; null when there is nothing.</summary>
    protected byte[]? Read(IFileInterface files, string identity) =>
        PathOf(files, identity) is var path && files.FileExists(path) ? files.ReadAllBytes(path) : null;

    /// <summary>Whenever the app ends meanwhile, the file is the old or the new one.</summary>
    protected void Write(IFileInterface files, string identity, byte[] content) => Guard(() =>
    {
        var home = Path.Combine(files.RootPath, folder);
        if (!files.DirectoryExists(home)) files.CreateDirectory(home);
        files.WriteAllBytes(PathOf(files, identity), content);
    });

    protected void Delete(IFileInterface files, string identity) => Guard(() =>
    {
        var path = PathOf(files, identity);
        if (files.FileExists(path)) files.DeleteFile(path);
    });

    /// <summary>A storage that fails is noted, and play goes on with what is known.</summary>
    void Guard(Action step)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
    }
}
