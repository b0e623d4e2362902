using System.Diagnostics;
using System.IO.Pipes;

namespace Wrenfold.Engine;

/// <summary>This same program, started once more to do something else.</summary>
public static class OwnProgram
{
    /// <summary>With this first argument and a folder it serves files instead of opening a window.</summary>
    public const string ServeFiles = "serve-files";

    public const string After = "--after";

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

    /// <summary>
    /// Starts it to take the place of this one. The task ends when the other shows a room, which it tells by <see cref="TellShown"/>;
    /// its answer is false if the other ended before. Null when it did not start.
    /// </summary>
    public static Task<bool>? StartNext(params ReadOnlySpan<string> arguments)
    {
        var pipe = new AnonymousPipeServerStream(PipeDirection.In, HandleInheritability.Inheritable);
        var isStarted = Start([.. arguments, After, pipe.GetClientHandleAsString()]);
        pipe.DisposeLocalCopyOfClientHandle();
        if (isStarted) return Task.Run(() =>
        {
            using (pipe) return pipe.ReadByte() >= 0;
        });
        pipe.Dispose();
        return null;
    }

    /// <summary>Tells the program that this one follows that its window may go.</summary>
    /// <param name="before">What came with the argument <see cref="After"/>.</param>
    public static void TellShown(string before)
    {
        try
        {
            using var pipe = new AnonymousPipeClientStream(PipeDirection.Out, before);
            pipe.WriteByte(1);
        }
        catch (Exception error) when (error is IOException or ArgumentException)
        {
            // It has ended already.
        }
    }
}
