using System.Diagnostics;

namespace Wrenfold.Play.Tests;

/// <summary>The real program as ./play builds it, in a window on whatever screen there is.</summary>
sealed class Game : IDisposable
{
    internal static string BuiltProgram => Path.Combine(ProjectFolder.Root, "src", "desktop", "bin", "play");
    internal static string BuiltContent => Path.Combine(ProjectFolder.Root, "built");

    /// <summary>Saves and whatever else the test writes. It goes with the test.</summary>
    internal string Folder { get; } = Directory.CreateTempSubdirectory("wrenfold-play-").FullName;

    internal string Program { get; init; } = BuiltProgram;

    internal sealed record Result(int Code, string Output, string Errors);

    internal Result Play(string arguments, params ReadOnlySpan<(string Name, string? Value)> environment)
    {
        var program = Path.Combine(Program, "wrenfold-play");
        Assert.True(File.Exists(program), "Run ./play once: these tests start what it builds.");
        string[] all = ["--data", Path.Combine(Folder, "data"), .. arguments.Split(' ')];
        var needsScreen = OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") == null && !environment.ToArray().Any(static one => one.Name == "DISPLAY");
        var start = !needsScreen ? new ProcessStartInfo(program, all) : new("xvfb-run", ["-a", "-s", "-screen 0 1920x1080x24", program, .. all]);
        start.RedirectStandardOutput = start.RedirectStandardError = true;
        start.WorkingDirectory = Folder;
        foreach (var (name, value) in environment) start.Environment[name] = value;

        using var process = Process.Start(start)!;
        var errors = process.StandardError.ReadToEndAsync();
        var output = process.StandardOutput.ReadToEndAsync();
        if (!process.WaitForExit(TimeSpan.FromSeconds(60)))
        {
            process.Kill(entireProcessTree: true);
            Assert.Fail("The game did not end.");
        }
        return new(process.ExitCode, output.Result, errors.Result);
    }

    /// <summary>The saved world comes soon after the first picture of a room, with which sounds begin. Before it, nothing is to be saved.</summary>
    internal async Task HasWorld(string sound, Task play)
    {
        var heard = new FileInfo(Path.Combine(Folder, sound));
        while (!play.IsCompleted && (!heard.Exists || heard.Length < 1 << 20))
        {
            await Task.Delay(50);
            heard.Refresh();
        }
    }

    public void Dispose() => Directory.Delete(Folder, recursive: true);
}
