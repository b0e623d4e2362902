using Wrenfold.Bench;

// dotnet run -c Release --project bench [measure...]: prints one table of what was measured, each figure beside its goal.
if (args is ["draw", var library])
{
    SpritesDrawn.Draw(library);
    return;
}
if (args is ["save-now", var saved, var target])
{
    Saves.Save(saved, target);
    return;
}
if (args is ["load-now", var loaded, var source])
{
    Saves.Load(loaded, source);
    return;
}

(string Name, Action Run)[] measures =
[
    ("first-picture", RealGame.FirstPicture),
    ("first-room", RealGame.FirstRoom),
    ("door", RealGame.Door),
    ("memory", RealGame.Memory),
    ("places", RealGame.Places),
    ("drawing", RealGame.Drawing),
    ("moments", RealGame.Moments),
    ("photograph", RealGame.Photograph),
    ("map", RealGame.Map),
    ("arrival", RealGame.Arrival),
    ("route", Routes.Run),
    ("sprites", Sprites.Run),
    ("sprites-drawn", SpritesDrawn.Run),
    ("probe", Probes.Run),
    ("frame", BusyRoom.Run),
    ("objects", Objects.Run),
    ("room", Home.Rooms),
    ("headless", Home.Headless),
    ("touch", Dragging.Run),
    ("pile", Dragging.Pile),
    ("spawn", Spawning.Run),
    ("fires", Fires.Run),
    ("kitchen", BusyKitchen.Run),
    ("pool", BusyPool.Run),
    ("sea", BusySea.Run),
    ("car-wash", BusyCarWash.Run),
    ("busy", BusyRooms.Run),
    ("stage", BusyStage.Run),
    ("party", BusyParty.Run),
    ("cake", BusyCake.Run),
    ("belt", BusyBelt.Run),
    ("title", BusyTitle.Run),
    ("playground", BusyPlayground.Run),
    ("room-change", Home.RoomChange),
    ("dress", Dressing.Run),
    ("people", People.Run),
    ("build-again", BuildAgain.Run),
    ("save", Saves.Run),
    ("save-bytes", People.SavedBytes),
];
if (args.Except(measures.Select(static one => one.Name)).FirstOrDefault() is { } unknown)
{
    Console.Error.WriteLine($"There is no measure \"{unknown}\", only {string.Join(", ", measures.Select(static one => one.Name))}.");
    Environment.ExitCode = 1;
    return;
}
MainThread.Claim();
Launch.Build();
foreach (var (name, run) in measures)
    if (args.Length == 0 || args.Contains(name)) run();
