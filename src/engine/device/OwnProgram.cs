using System.Diagnostics;

namespace Wrenfold.Engine;

/// <summary>This same program, started once more to do something else.</summary>
public static class OwnProgram
{
    /// <summary>With this first argument and a folder it serves files instead of opening a window.</summary>
    public const string ServeFiles = "serve-files";

    public static bool Start(params ReadOnlySpan<string> arguments)
    {
        if (Environment.ProcessPath is not { } program) return false;
        try
        {
            var start = new ProcessStartInfo(program);
            // Started through the runtime, the program itself is the first argument.
            if (Path.GetFileNameWithoutExtension(program) == "dotnet") start.ArgumentList.Add(Environment.GetCommandLineArgs()[0]);
            foreach (var argument in arguments) start.ArgumentList.Add(argument);
            using var started = Process.Start(start);
            return started != null;
        }
        catch (Exception error)
        {
            Log.Warning($"Cannot start {program}: {error.Message}");
            return false;
        }
    }
}
