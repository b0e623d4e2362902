using System.Diagnostics;

namespace Wrenfold.Tests;

/// <summary>What happens to a world when the power goes, the disk is full or a file is broken.</summary>
public sealed class MishapTests : IDisposable
{
    readonly SharedWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void AProcessKilledInTheMiddleOfASaveLeavesTheOldWorldOrTheNewOne()
    {
        var random = new Random(5);
        var last = 0;
        for (var kills = 0; kills < 10; kills++)
        {
            using var saver = OtherApp.Start(world, nameof(OtherApp.SaveForEver));
            var saved = last;
            for (var saves = random.Next(1, 40); saves > 0; saves--) saved = int.Parse(saver.StandardOutput.ReadLine()!);
            Thread.Sleep(random.Next(30));
            saver.Kill();
            saver.WaitForExit();

            world.Open(furnish: OtherApp.Furnish);
            last = OtherApp.Turn();
            Assert.True(last >= saved, $"{saved} was saved, {last} came back.");
            world.Close();
        }
    }

    [Fact]
    public void ASaveThatFailsLeavesTheOldWorldAndTheNextOneMakesUpForIt()
    {
        var app = world.Open();
        SharedWorld.Save();
        var before = SharedWorld.Things();
        Scenes.All<WFDraggableObject>()[0].WorldPositionX += 5;
        var obstacle = Directory.CreateDirectory(Path.Combine(world.Files, "WfHere", "Second.roominfo.staged"));
        app.stage.Expect("Second.roominfo.staged");
        SharedWorld.Save();
        world.Open();
        Assert.Equal(before, SharedWorld.Things());

        Scenes.All<WFDraggableObject>()[0].WorldPositionX += 5;
        var after = SharedWorld.Things();
        obstacle.Delete();
        SharedWorld.Save();
        world.Open();
        Assert.Equal(after, SharedWorld.Things());
    }

    [Fact]
    public void WhileAnotherAppIsAtWorkNothingIsLostAndPlayGoesOn()
    {
        var patience = WFSharing.Patience;
        WFSharing.Patience = 100;
        world.Open();
        Scenes.All<WFDraggableObject>()[0].WorldPositionX += 5;
        var saved = SharedWorld.Things();
        SharedWorld.Save();

        using (var other = Process.Start("flock", [Path.Combine(world.Files, "assetsData.lock"), "sleep", "60"]))
        {
            while (File.Exists("/proc/self") && new FileLock(Path.Combine(world.Files, "assetsData.lock")) is var free && free.TryTake())
            {
                free.Free();
                Thread.Sleep(10);
            }
            world.Open();
            Assert.NotEqual(saved, SharedWorld.Things());
            // What the scene began with must not take the place of the world that could not be loaded.
            SharedWorld.Save();
            other.Kill(entireProcessTree: true);
            other.WaitForExit();
        }
        SharedWorld.Save();
        WFSharing.Instance.Load(this);
        Assert.Equal(saved, SharedWorld.Things());
        WFSharing.Patience = patience;
    }

    /// <summary>Cuts one file of a save or changes some of its bytes, hundreds of times, and each time the rest of the world comes back.</summary>
    [Fact]
    public void ADamagedFileCostsNothingButItself()
    {
        world.Open("WfThere", static room => SharingTests.Person(room));
        SharedWorld.Save();
        var app = world.Open("WfHere");
        SharedWorld.Put("lamp", 9, SharedWorld.Hierarchy("Second"), 105);
        SharedWorld.Save();
        app.stage.Frames(1);
        SharedWorld.Save();
        var (first, second) = (SharedWorld.Things(), SharedWorld.Things("Second"));

        // Whatever is logged about it is allowed here.
        app.stage.Expect("");
        Log.Error("The damage begins.");
        var whole = Directory.GetFiles(world.Files, "*", SearchOption.AllDirectories).ToDictionary(static path => path, File.ReadAllBytes);
        var paths = whole.Where(static file => file.Value.Length > 0).Select(static file => file.Key).Order().ToList();
        var random = new Random(7);
        for (var i = 0; i < 300; i++)
        {
            var path = paths[i % paths.Count];
            var damaged = Damage(whole[path], random);
            File.WriteAllBytes(path, damaged);
            WFSharing.Instance.SetupSharing();
            WFSharing.Instance.Load(this);
            app.stage.Frames(1);

            var name = Path.GetFileName(path);
            if (name != "First.roominfo") Assert.Equal(first, SharedWorld.Things());
            if (name != "Second.roominfo") Assert.Equal(second, SharedWorld.Things("Second"));
            foreach (var (other, bytes) in whole)
                if (other.Contains("WfThere")) Assert.Equal(other == path ? damaged : bytes, File.ReadAllBytes(other));
            foreach (var left in Directory.GetFiles(world.Files, "*.damaged", SearchOption.AllDirectories)) File.Delete(left);
            foreach (var (other, bytes) in whole) File.WriteAllBytes(other, bytes);
        }
    }

    static byte[] Damage(byte[] bytes, Random random)
    {
        if (random.Next(3) == 0) return bytes[..random.Next(bytes.Length)];
        var damaged = bytes.ToArray();
        for (var count = random.Next(1, 8); count > 0; count--) damaged[random.Next(damaged.Length)] = (byte)random.Next(256);
        return damaged;
    }
}
