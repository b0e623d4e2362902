/*
 * Tests how downloadable games are fetched, listed, deleted and loaded by the content manager.
 * Make builds a manager with a catalogue of games 1 and 7 and writes each download report into the
 * shared list of what was heard, while Offer lays out files that stand in for the server. Most
 * steps start a download, run frames until a report is heard, and then compare reports and
 * folders. One test uses a real local socket instead, to see what a server without an answer holds
 * up.
 */
using System.Net;
using System.Net.Sockets;

namespace Wrenfold.Tests;

using WebRequest = Engine.WebRequest;

public sealed class ContentManagerTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<string> heard = [];
    readonly string internet = Path.Combine(Folders.Cache, "internet");

    public void Dispose() => stage.Dispose();

    AssetContentManager Make(string link, AssetContentManager.PathType place = AssetContentManager.PathType.InAppData)
    {
        Device.Facts = new TestDevice();
        WebRequest.AnswerFrom(internet);
        var home = new SceneObject("content") { Active = false };
        var manager = home.Add<AssetContentManager>();
        (manager.link, manager.m_path, manager.loadLastGame) = (link, place, false);
        manager.gamesData = [new() { id = "1", name = "Home", scene = "Home" }, new() { id = "7", name = "Fair", scene = "Fair" }];
        // The catalogue is asked inside the event itself, so the last word tells whether the game
        // was listed at that very moment, as in "OK 7 True".
        manager.OnDownloaded += (message, id) => heard.Add($"{message} {id} {manager.GetGame(id) != null}");
        // The object wakes only now, when link, path and listener are in place.
        home.Active = true;
        return manager;
    }

    /// <summary>
    /// The folder carries the host name of the link and then the game's id. Each file contains its
    /// own name.
    /// </summary>
    void Offer(string id, params string[] files)
    {
        var folder = Path.Combine(internet, "games.example", id);
        Directory.CreateDirectory(folder);
        foreach (var file in files) File.WriteAllText(Path.Combine(folder, file), file);
    }

    [Fact]
    public void AGameIsListedByTheTimeItsArrivalIsReported()
    {
        Offer("7", "scene.manifest", "scene", "data.manifest", "data");
        // This link ends in a slash and the others do not; both forms have to lead to the same
        // files.
        var manager = Make("https://games.example/");
        manager.DownloadGame("7");
        stage.WaitUntil(() => heard.Count == 1);
        manager.DownloadGame("7");
        Assert.Equal(["OK 7 True", "AlreadyExists 7 True"], heard);

        manager.GetInstalledGames();
        Assert.Equal(["1", "7"], manager.infos.Select(game => game.id));
        manager.DeleteGame("7");
        Assert.False(Directory.Exists(Path.Combine(manager.path, "7")));
    }

    [Fact]
    public void HalfAGameIsNone()
    {
        stage.Expect("404");
        // Only two of the four files are offered, so the download breaks off midway and must leave
        // no folder behind.
        Offer("7", "scene.manifest", "scene");
        var manager = Make("https://games.example");
        manager.DownloadGame("7");
        stage.WaitUntil(() => heard.Count == 1);
        Assert.Equal(["MissingFile 7 False"], heard);
        Assert.False(Directory.Exists(Path.Combine(manager.path, "7")));
    }

    [Theory]
    [InlineData("..")]
    [InlineData("../../shared")]
    [InlineData("8")]
    [InlineData("")]
    public void OnlyGamesOfTheCatalogueAreFetchedOrDeleted(string id)
    {
        var manager = Make("https://games.example");
        var kept = Path.Combine(Folders.Shared, "world");
        File.WriteAllText(kept, "");
        // Game 8 has a folder on disk but no place in the catalogue, so its survival shows that
        // deleting goes by the catalogue and not by what is found on disk.
        Directory.CreateDirectory(Path.Combine(manager.path, "8"));
        manager.DeleteGame(id);
        manager.DownloadGame(id);
        Assert.Equal([$"MissingFile {id} False"], heard);
        Assert.True(File.Exists(kept) && Directory.Exists(Path.Combine(manager.path, "8")));
    }

    [Fact]
    public void AServerThatFallsSilentStopsOnlyTheDownload()
    {
        stage.Expect("AutoTest Canvas");
        stage.Expect("There is no IResourceLoaderProvider");
        // The listener lets a connection come about but never answers it. Port 0 makes the system
        // choose a free one.
        var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        CoreAppUtils.applicationLoaded = true;
        RuntimeGameInformations.Instance = new() { loadingScreenMainSprite = new(new Texture(1, 1)) };
        Scenes.Source = new LoaderAndTwoGames();
        var manager = Make($"http://127.0.0.1:{((IPEndPoint)silent.LocalEndpoint).Port}");
        // Make has set the folder as the source of answers; it is taken away again so that the
        // request goes to the listener.
        WebRequest.AnswerFrom(null);
        manager.loadScene = 0;
        manager.timeOut = 0.5f;
        stage.Frames(1);
        manager.DownloadGame("7");
        // With a limit of 0.5 seconds the first download is still waiting after 0.4, so the second
        // request is turned down as "AlreadyDownloading".
        stage.Wait(0.4f);
        manager.DownloadGame("7");

        manager.SetPathType(AssetContentManager.PathType.InternalScenes);
        manager.GetInstalledGames();
        Assert.True(manager.LoadGame("7"));
        // Game 7 is still being loaded, so a second load is refused and must not change the
        // current game.
        Assert.False(manager.LoadGame("1"));
        stage.WaitUntil(() => Scenes.Active.Name == "Fair");
        stage.Wait(1);
        Assert.Equal("7", manager.currentGame?.id);
        // Only the word before the first space is compared. The time-out has to be reported
        // although the scene has changed meanwhile.
        Assert.Equal(["AlreadyDownloading", "TimedOut"], heard.Select(one => one[..one.IndexOf(' ')]));
        silent.Stop();
    }

    sealed class LoaderAndTwoGames : ISceneSource
    {
        public IReadOnlyList<string> SceneNames => ["Loader", "Home", "Fair"];

        public void Fill(Scene scene)
        {
            var top = new SceneObject(scene.Name) { Active = false };
            Scenes.Move(top, scene);
            // Scene 0 is the loader, the number given to the manager as its loading scene.
            if (scene.Number == 0) top.Add<LoadGame>().backgroundSpriteRenderer = top.Add<SpriteDisplay>();
            top.Active = true;
        }
    }
}
