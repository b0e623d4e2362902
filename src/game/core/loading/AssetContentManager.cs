/*
 * Keeps a catalogue (gamesData) and a list of what can be played now (infos), which is built from
 * the catalogue and, in the folder modes, from a scan of the disk. LoadGame starts a routine that
 * opens the game's packs if it needs them, finds its scene number, opens the loading scene and
 * hands that number to the LoadGame component there. DownloadGame fetches the files one after
 * another, then lists the game or deletes what arrived. The mode in m_path decides where files are
 * sought, so path and infos have to be set up before anything is loaded.
 */
namespace Wrenfold.Core;

/// <summary>
/// Extension games: which there are, which are here, and how one is brought here, opened and taken away again.
/// </summary>
public sealed class AssetContentManager : Singleton<AssetContentManager>
{
    public enum PathType { InternalScenes, InternalBundles, NextToApp, InAppData }

    /// <summary>
    /// MissingFile covers more than a file the server lacks: an id outside the catalogue, another
    /// request error and a failed write to disk are reported the same way.
    /// </summary>
    public enum DownloadMessage { OK, NoInternet, MissingFile, AlreadyDownloading, AlreadyExists, TimedOut }

    public delegate void AssetContentDelegate(DownloadMessage message, string content);
    public delegate void AssetDownloadDelegate(float value);

    const string LastPlayed = "LastPlayedExtension";

    /// <summary>A row of the catalogue.</summary>
    [Record]
    public sealed class GamesData
    {
        public string id = "", name = "";
        public Sprite? sprite;
        public string scene = "";
    }

    /// <summary>A game that is here.</summary>
    [Record]
    public sealed class ContentBundleInfo
    {
        public string id = "", name = "";
        public Sprite? loadSprite;
        /// <summary>
        /// Read in InternalScenes mode alone, where it names the scene to open; entries made by
        /// AddInstalled leave it null.
        /// </summary>
        public string? scene;
    }

    [Record]
    public sealed class ABProfile
    {
        public string name = "";
        public EngineObject? scene;
        public List<EngineObject> data = [];
        public int platform;
    }

    public event AssetContentDelegate? OnDownloaded;
    public event AssetDownloadDelegate? OnDownloading;

    public PathType m_path;
    public string m_folder = "AssetBundles";
    /// <summary>
    /// Outside InternalScenes mode this game counts as installed without any files of its own, and
    /// it starts from gameScene with no pack opened.
    /// </summary>
    public string defaultGameId = "1";
    public GamesData[] gamesData = [];

    /// <summary>The address of the server that games come from. Without one, those that came with the program stand for it.</summary>
    public string link = "";
    /// <summary>
    /// Both are scene numbers: loadScene is opened first for every game, gameScene is what the
    /// loader goes on to for the default game.
    /// </summary>
    public int loadScene = 1, gameScene = 2;
    /// <summary>
    /// A folder counts as a game only when it holds every one of these, and a download fetches them
    /// in this order. OpenBundles asks for "data" and "scene" by name, so those two must stay in
    /// the list.
    /// </summary>
    public string[] gamefiles = ["scene.manifest", "scene", "data.manifest", "data"];
    public LoadGame? gameLoader;
    public bool loadLastGame = true, playNewGame;
    /// <summary>
    /// Seconds without a new byte, not for a whole file; zero or less waits without limit.
    /// </summary>
    public float timeOut = 10;
    public List<ABProfile> profiles = [];
    [Unsaved] public string path = "";
    [Unsaved] public ContentBundleInfo? currentGame;
    [Unsaved] public List<ContentBundleInfo> infos = [];

    Routine? coDownloading, coStarting;
    ContentPack? abScene, abData;

    /// <summary>
    /// The shipped folder is turned into a file address, so the same web request can read from
    /// either source. The slash is trimmed because YDownload adds its own before the id.
    /// </summary>
    string Server => link.Length > 0 ? link.TrimEnd('/') : new Uri(Path.Combine(Folders.Shipped, m_folder)).AbsoluteUri;

    bool UsesFolders => m_path is PathType.NextToApp or PathType.InAppData;

    protected override void Created()
    {
        // The routines run on this object and must survive the change to the loading scene.
        Scenes.KeepAlive(Object);
        GetPath();
        GetInstalledGames();
    }

    protected override void Started()
    {
        var last = Preferences.Text(LastPlayed, defaultGameId);
        if (loadLastGame) LoadGame(last);
    }

    public void SetPathType(PathType type)
    {
        // Only the mode and path change here; infos keeps its entries until GetInstalledGames runs
        // again.
        m_path = type;
        GetPath();
    }

    public PathType GetPathType() => m_path;

    public string GetPath()
    {
        var root = m_path switch { PathType.NextToApp => Folders.Shipped + "/..", PathType.InAppData => Folders.Own, _ => "" };
        return path = $"{root}/{m_folder}/";
    }

    public void GetInstalledGames()
    {
        infos = [];
        if (m_path != PathType.InternalScenes) AddInstalled(defaultGameId);
        if (!UsesFolders)
        {
            foreach (var row in gamesData) infos.Add(InfoOf(row, row.scene));
            return;
        }
        // Created first, because listing the folders of a missing directory throws.
        Directory.CreateDirectory(path);
        foreach (var folder in Directory.GetDirectories(path).Order(StringComparer.Ordinal))
            if (Array.TrueForAll(gamefiles, file => File.Exists(Path.Combine(folder, file)))) AddInstalled(Path.GetFileName(folder));
    }

    void AddInstalled(string id)
    {
        // An id without a row in the catalogue is passed over silently, so a stray folder never
        // becomes a game.
        if (Array.Find(gamesData, row => row.id == id) is { } row) infos.Add(InfoOf(row, null));
    }

    static ContentBundleInfo InfoOf(GamesData row, string? scene) => new() { id = row.id, name = row.name, loadSprite = row.sprite, scene = scene };

    public ContentBundleInfo? GetGame(string gameID)
    {
        if (infos.Count == 0) GetInstalledGames();
        return infos.Find(info => info.id == gameID);
    }

    public GamesData? GetGameData(string gameID)
    {
        if (gamesData.Length == 0) Log.Error("No Game Data was introduced to the AssetContentManager!");
        return Array.Find(gamesData, row => row.id == gameID);
    }

    public bool LoadGame(string gameID)
    {
        // One start at a time: while a routine runs, further calls return false. True means only
        // that loading has begun, since YLoad can still give up later.
        if (coStarting is { HasEnded: false } || GetGame(gameID) is not { } game) return false;
        if (m_path == PathType.InternalScenes && string.IsNullOrEmpty(game.scene))
        {
            Log.Error($"Using InternalScenes mode but no scene was given to the game #{game.id} {game.name}!");
            return false;
        }
        coStarting = Run(YLoad(game));
        return true;
    }

    Steps YLoad(ContentBundleInfo game)
    {
        if (m_path != PathType.InternalScenes && game.id != defaultGameId)
        {
            yield return Wait.Frame;
            OpenBundles(game.id);
            if (abScene == null)
            {
                Log.Info($"GAME NOT LOADED (bundle not found!): {game.id}");
                yield break;
            }
        }
        var scene = SceneOf(game);
        if (scene < 0 || Scenes.Load(loadScene) is not { } opening)
        {
            Log.Info($"GAME NOT LOADED (scene not found!): {game.id}");
            yield break;
        }
        // The loader begins as soon as it starts, and has to know by then.
        LoadGame? loader = null;
        void Direct(Scene opened)
        {
            loader = WFUtilities.FindComponentOfType<LoadGame>(opened);
            if (loader != null) loader.SceneToLoad = scene;
        }
        // Subscribed before the first wait, so that the loader gets its scene number as the scene
        // opens. It is taken off again afterwards, or each later scene would be searched and
        // redirected too.
        Scenes.Opened += Direct;
        while (!opening.IsDone) yield return Wait.Frame;
        Scenes.Opened -= Direct;
        if (loader == null)
        {
            Log.Info($"GAME <b>NOT</b> LOADED (LoadGame not found!): {game.id}");
            yield break;
        }
        // The id is passed because currentGame still names the previous game at this point.
        SetSplashSprite(game.id);
        yield return 1;

        currentGame = game;
        Log.Info("GAME LOADED: " + game.id);
        if (Scenes.ByName("AutoTest Canvas") is { } canvas) canvas.Remove();
        else Log.Error("AutoTest Canvas NOT FOUND");
        yield return Wait.Frame;
        // Written last, so a start that gave up earlier leaves the former game to be opened next
        // time.
        Preferences.Set(LastPlayed, game.id);
    }

    /// <summary>The number of the scene that a game begins with; -1 when there is none.</summary>
    int SceneOf(ContentBundleInfo game)
    {
        if (m_path != PathType.InternalScenes && game.id == defaultGameId) return gameScene;
        // YLoad has already left if abScene is null, so the pack can be read here. A name that is
        // not among the scenes gives -1.
        var name = m_path == PathType.InternalScenes ? game.scene : abScene!.Entries.FirstOrDefault(static entry => entry.Kind == EntryKind.Scene)?.Name;
        return Array.IndexOf([.. Scenes.Source!.SceneNames], Path.GetFileName(name));
    }

    void OpenBundles(string id)
    {
        // The last game's packs go first and the fields are cleared, so that a failed opening
        // leaves abScene null, which is how YLoad learns of it.
        foreach (var last in new[] { abData, abScene })
            if (last != null) Resources.Drop(last, unload: true);
        (abData, abScene) = (null, null);
        var folder = UsesFolders ? Path.Combine(path, id) : Path.Combine(Folders.Shipped, m_folder, id);
        try
        {
            // If this one fails, the scene pack is not tried.
            Resources.Add(abData = ContentPack.Open(Path.Combine(folder, "data")));
            Resources.Add(abScene = ContentPack.Open(Path.Combine(folder, "scene")));
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Warning(error.Message);
        }
        Scenes.Source = Resources.ScenesOf(Folders.App);
    }

    public void DownloadGame(string gameID)
    {
        if (!IsInCatalogue(gameID)) Send(DownloadMessage.MissingFile, gameID);
        else if (Device.Facts.Reachability == Reachability.None) Send(DownloadMessage.NoInternet, gameID);
        else if (GetGame(gameID) != null) Send(DownloadMessage.AlreadyExists, gameID);
        else if (coDownloading is { HasEnded: false }) Send(DownloadMessage.AlreadyDownloading, gameID);
        else coDownloading = Run(YDownload(gameID));
    }

    Steps YDownload(string id)
    {
        var failure = DownloadMessage.OK;
        for (var i = 0; i < gamefiles.Length && failure == DownloadMessage.OK; i++)
        {
            using var request = new WebRequest($"{Server}/{id}/{gamefiles[i]}");
            _ = request.Send();
            var (received, changed) = (-1L, Clock.Now);
            while (!request.IsDone && failure == DownloadMessage.OK)
            {
                // Progress over all files: with four of them, halfway through the second gives (1
                // + 0.5) / 4 = 0.375.
                OnDownloading?.Invoke((i + request.Progress) / gamefiles.Length);
                if (request.Received != received) (received, changed) = (request.Received, Clock.Now);
                else if (timeOut > 0 && Clock.Now - changed > timeOut) failure = DownloadMessage.TimedOut;
                if (failure == DownloadMessage.OK) yield return Wait.Frame;
            }
            if (failure != DownloadMessage.OK) break;
            if (!Keep(request, Path.Combine(path, id), gamefiles[i])) failure = DownloadMessage.MissingFile;
        }
        // Listed first: whoever hears of it may want to play at once.
        if (failure == DownloadMessage.OK) AddInstalled(id);
        else DeleteGame(id);
        Send(failure, id);
        if (failure != DownloadMessage.OK) yield break;
        OnDownloading?.Invoke(1);
        if (playNewGame) LoadGame(id);
    }

    static bool Keep(WebRequest request, string folder, string file)
    {
        if (request.Error != WebError.None)
        {
            Log.Error(request.ErrorText);
            return false;
        }
        try
        {
            Directory.CreateDirectory(folder);
            SafeFile.Write(Path.Combine(folder, file), request.Body);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error.Message);
            return false;
        }
    }

    void Send(DownloadMessage message, string id)
    {
        Log.Info($"{id} :::: {message}");
        OnDownloaded?.Invoke(message, id);
    }

    /// <summary>Ids become names of folders, so that only those of the catalogue are taken.</summary>
    bool IsInCatalogue(string id) => SafeFile.IsPlainName(id) && Array.Exists(gamesData, row => row.id == id);

    public void DeleteGame(string gameID)
    {
        if (!IsInCatalogue(gameID)) return;
        var folder = Path.Combine(path, gameID);
        // Games that came with the program keep their files; only their entry in infos goes, and
        // the next scan lists them again.
        if (UsesFolders && Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        infos.RemoveAll(info => info.id == gameID);
    }

    public void SetSplashSprite(string gameID = "")
    {
        var game = gameID.Length == 0 ? currentGame : GetGame(gameID);
        if (game != null && WFUtilities.FindComponent<LoadGame>()?.backgroundSpriteRenderer.Live() is { } background) background.Sprite = game.loadSprite;
    }
}
