/*
 * Runs the app against a real host process, kills that process and checks what the app's file
 * interface and the files on disk hold afterwards. The constructor gives Device a StartHost
 * callback, so the code under test decides when a process starts, and hosts keeps them in order of
 * their start, with hosts[0] as the one to be lost. Connecting takes time, so tests wait on the
 * location's stage until a condition holds. Device outlives a test, which is why Dispose puts new
 * defaults there.
 */
using System.Diagnostics;

namespace Wrenfold.Tests;

/// <summary>The host is a real process, so that it can really be lost.</summary>
public sealed class HostTests : IDisposable
{
    readonly Location location = new();
    readonly List<Process> hosts = [];

    public HostTests()
    {
        ActionQueueRunner.CheckInstance();
        Device.HostFiles = new DesktopHostFiles { Hosts = [CoreAppUtils.CoreAppIdentifier], Start = StartHost };
        var apps = new DesktopApps();
        apps.Offer("home");
        Device.Apps = apps;
    }

    public void Dispose()
    {
        // The location goes while its hosts still run. The loop then also ends the replacements
        // started after a loss, which would otherwise outlive the test.
        location.Dispose();
        foreach (var host in hosts)
        {
            host.Kill();
            host.Dispose();
        }
        Device.HostFiles = new DesktopHostFiles();
        Device.Apps = new DesktopApps();
    }

    bool StartHost(string folder)
    {
        hosts.Add(OtherApp.Start(folder, nameof(HostFileServer)));
        return true;
    }

    [Fact]
    public void AnAppWorksOnTheHostsFilesAndFindsThemAgainWhenTheHostWasLost()
    {
        new SceneObject("Loader").Add<CoreAppLoadingManager>();
        Assert.False(CoreAppUtils.applicationLoaded);
        location.stage.WaitOutside(static () => CoreAppUtils.applicationLoaded);
        Assert.True(CoreAppUtils.interfaceIsCoreApp);
        var files = AppFileInterface.FileInterface;
        var path = files.BasePath + "/Save.json";
        files.WriteAllText(path, "kept");
        Assert.Equal("kept", File.ReadAllText(Path.Combine(Folders.Shared, FrameworkDirectories.GetVersion(), "Save.json")));
        Assert.Equal([path], files.GetFiles(files.BasePath, ".json"));
        Assert.Throws<ArgumentException>(() => files.OpenFile("SimpeFileInterface:/x"));

        new SceneObject("Location").Add<CoreAppInGameManager>();
        hosts[0].Kill();
        // Both conditions are needed: a new interface alone could also be one to the app's own
        // files.
        location.stage.WaitOutside(() => AppFileInterface.FileInterface != files && CoreAppUtils.interfaceIsCoreApp);
        Assert.Throws<IOException>(() => files.FileExists(path));
        Assert.Equal("kept", AppFileInterface.FileInterface.ReadAllText(path));
    }

    [Fact]
    public void AWorldOnTheHostsFilesOutlastsAFullDiskAndTheHost()
    {
        using var disk = new FullDisk();
        _ = CoreAppUtils.TryToConnectToCoreApp();
        location.stage.WaitOutside(static () => CoreAppUtils.connectionToCore != null);
        new SceneObject("Location").Add<CoreAppInGameManager>();
        location.game.enableSharing = true;
        var room = WFRoom.rooms.Find(static one => one.RoomTag.RoomName == "First")!;
        var things = room.SaveHierarchy = new("Things", room.Object);
        WFSharing.Instance.SetupSharing();
        WFSharing.Instance.Load(this);
        WFSharing.Instance.Save(this);
        var path = Path.Combine(Folders.Shared, FrameworkDirectories.GetVersion(), location.game.GameName, "First.roominfo");
        var old = File.ReadAllBytes(path);

        _ = new SceneObject("ball", things);
        // The staged file of the room now leads to the full device, so the save fails before
        // First.roominfo is replaced.
        disk.Put(path + ".staged");
        location.stage.Expect("No space left on device");
        WFSharing.Instance.Save(this);
        Assert.Equal(old, File.ReadAllBytes(path));

        hosts[0].Kill();
        // Kill does not wait for the end, and without this line the save could still reach the
        // host.
        hosts[0].WaitForExit();
        using (new Patience(50)) WFSharing.Instance.Save(this);
        Assert.Equal(old, File.ReadAllBytes(path));
        // The ball makes the file longer than the old one, so growth shows that the missed save
        // was made up for without another call from here.
        location.stage.WaitOutside(() => File.ReadAllBytes(path).Length > old.Length);
    }

    [Fact]
    public void WithoutTheHostTheAppAsksAndThenKeepsItsOwnFiles()
    {
        // Takes back the offer made in the constructor, so there is no host app to start.
        Device.Apps = new DesktopApps();
        var asked = false;
        new SceneObject("Messages").Add<CoreAppPopUpHandler>().OnDownloadPopUp += () => asked = true;
        new SceneObject("Loader").Add<CoreAppLoadingManager>();
        Assert.True(asked && !CoreAppUtils.applicationLoaded);
        CoreAppUtils.DefaultSetup();
        AppFileInterface.FileInterface.WriteAllText(AppFileInterface.FileInterface.BasePath + "/own", "own");
        Assert.Empty(hosts);
    }
}
