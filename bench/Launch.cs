using System.Diagnostics;

namespace Wrenfold.Bench;

/// <summary>Runs programs that open windows, on a screen in memory where there is no other.</summary>
static class Launch
{
    /// <summary>The folder of the whole project.</summary>
    internal static string Root { get; } = FindRoot();

    /// <summary>All places that the game has.</summary>
    internal static IEnumerable<string> Places => Directory.GetDirectories(Path.Combine(Root, "content/locations")).Select(static folder => Path.GetFileName(folder)).Where(static name => name != "common").Order();

    /// <summary>Builds the game and its content where they are missing or older than their sources.</summary>
    internal static void Build()
    {
        using var build = Process.Start(new ProcessStartInfo("bash", ["-c", "set -e; source .ci/prepare; need_tools; need_libraries xvfb; build_game"]) { WorkingDirectory = Root })!;
        build.WaitForExit();
        if (build.ExitCode != 0) Environment.Exit(build.ExitCode);
    }

    /// <summary>Runs the game as ./play does when all is built.</summary>
    internal static string Game(params ReadOnlySpan<string> arguments) => Run("bash", ["-c", "source .ci/prepare; run_program \"$@\"", "play", .. arguments]);

    internal static string Run(string program, params ReadOnlySpan<string> arguments)
    {
        var start = new ProcessStartInfo(program, arguments.ToArray());
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") == null && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") == null)
        {
            start = new("xvfb-run", ["-a", "-s", "-screen 0 1920x1080x24", program, .. arguments]);
        }
        start.RedirectStandardOutput = start.RedirectStandardError = true;
        start.WorkingDirectory = Root;
        using var process = Process.Start(start)!;
        process.ErrorDataReceived += static (_, _) => { };
        process.BeginErrorReadLine();
        var output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return output;
    }

    static string FindRoot()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "Wrenfold.slnx"))) folder = folder.Parent!;
        return folder.FullName;
    }
}
