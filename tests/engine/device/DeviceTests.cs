namespace Wrenfold.Engine.Tests;

public sealed class DeviceTests : IDisposable, IHostFilesCallbacks
{
    readonly Stage stage = new();
    IHostFileService? service;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_desktop_answers_every_question()
    {
        var facts = new DesktopFacts();
        Assert.InRange(facts.MemoryMb, 100, int.MaxValue);
        Assert.InRange(facts.FreeStorageMb, 1, int.MaxValue);
        Assert.Equal(facts.UniqueId, new DesktopFacts().UniqueId);
        Assert.NotEqual(Language.Unknown, facts.Language);
        Assert.False(facts.OpenAddress("file:///etc/passwd"));
        Assert.False(new DesktopApps().Launch("com.wrenfold.nowhere"));
    }

    [Fact]
    public void A_host_lends_its_shared_folder_and_nothing_above_it()
    {
        var hosts = new DesktopHostFiles { Hosts = ["com.wrenfold.home"] };
        Assert.False(hosts.Bind("com.wrenfold.nowhere", this));
        Assert.True(hosts.Bind("com.wrenfold.home", this));
        Assert.True(SpinWait.SpinUntil(() => service != null, TimeSpan.FromSeconds(20)));

        service!.CreateDirectory("saves/rooms");
        service.CreateFile("saves/rooms/kitchen.data").Dispose();
        service.CreateFile("saves/list.meta").Dispose();
        Assert.Equal(["saves/list.meta", "saves/rooms/kitchen.data"], service.ListFiles("saves", null, deep: true));
        Assert.Equal(["saves/list.meta"], service.ListFiles("saves", ".meta", deep: false));
        Assert.Throws<IOException>(() => service.CreateFile("../stolen"));
        service.Delete("saves");
        Assert.False(service.Exists("saves"));
    }

    void IHostFilesCallbacks.Connected(IHostFileService service) => this.service = service;
    void IHostFilesCallbacks.NullBinding() { }
    void IHostFilesCallbacks.Died() { }
    void IHostFilesCallbacks.Disconnected() { }
}
