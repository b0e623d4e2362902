using System.Diagnostics;

namespace Wrenfold.Bench;

/// <summary>Runs programs that open windows, on a screen in memory where there is no other.</summary>
static class Launch
{
    internal static string Run(string program, params ReadOnlySpan<string> arguments)
    {
        var start = new ProcessStartInfo(program, arguments.ToArray()) { RedirectStandardOutput = true, RedirectStandardError = true };
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") == null && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") == null)
        {
            start = new("xvfb-run", ["-a", "-s", "-screen 0 1920x1080x24", program, .. arguments]) { RedirectStandardOutput = true, RedirectStandardError = true };
        }
        using var process = Process.Start(start)!;
        process.ErrorDataReceived += static (_, _) => { };
        process.BeginErrorReadLine();
        var output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return output;
    }
}
