using Wrenfold.Core;
using Wrenfold.Desktop;

try
{
    if (args is [OwnProgram.ServeFiles, var folder])
    {
        HostFileServer.Run(folder);
        return 0;
    }
    if (args.Contains("--help"))
    {
        Console.WriteLine(Options.Usage);
        return 0;
    }
    var options = Options.Read(args);
    Log.Written += static entry =>
    {
        if (entry.Kind != LogKind.Info) Console.Error.WriteLine(entry);
    };
    NativeMemory.Tune();
    Font.Prepare();
    // Made before another thread makes the objects of the world.
    var unseen = new Batcher();
    unseen.Add(default(Quad), new(new(6, 4) { Levels = 1 }, Material.Plain));
    using var turn = new Turn();
    // The first scene comes in while the system makes the window, which takes as long.
    var world = Task.Run(() => OpenWorld(options, turn));
    using var before = options.Before != null ? new ProgramBefore(options.Before) : null;
    using var window = new Window("Wrenfold", before?.Window ?? new(0, 0, options.Width, options.Height, 0), isHidden: before != null);
    window.Prepare(unseen);
    if (!world.GetAwaiter().GetResult()) return 0;
    MainThread.Claim();
    window.ShowWorld();
    new Play(window, turn, options, before).Run();
    return 0;
}
catch (Exception error) when (error is StartException or IOException or InvalidDataException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

// False when the same place was started once more meanwhile.
static bool OpenWorld(Options options, Turn turn)
{
    MainThread.Claim();
    (Screen.Width, Screen.Height) = (options.Width, options.Height);
    Resources.Open();
    if (!Resources.Places.Contains(options.App)) throw new StartException($"There is no place called \"{options.App}\", only {string.Join(", ", Resources.Places)}.");
    Folders.Use(options.IsFresh ? Turn.FreshFolder() : options.Data ?? Folders.Root, options.App);
    if (!turn.Take()) return false;
    StartUp.Begin();
    Scenes.Source = Resources.ScenesOf(options.App);
    (Device.Apps as DesktopApps)?.Offer(Resources.Places);
    if (options.HasHost)
    {
        HostFileServer.Check(Folders.Shared);
        Device.HostFiles = new DesktopHostFiles { Hosts = [CoreAppUtils.CoreAppIdentifier] };
    }
    Scenes.Load(0);
    if (options.Room != null) Visit(options.Room);
    World.Step();
    return true;
}

// The rooms open a moment after the scene does, and first show the world as it was at the very beginning.
static void Visit(string room) => MainThread.Post(() =>
{
    if (!WFGameManager.HasStarted || !WFSharing.Instance.HasWorld) Visit(room);
    else if (!WFCameraManager.Instance!.GoToRoom(room, 0.5f, 0)) Log.Warning($"There is no room called \"{room}\", only {string.Join(", ", WFGeneralGameManager.Instance!.rooms.Select(static room => room.RoomName))}.");
});
