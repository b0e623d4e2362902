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
    /// Starts it to take the place of this one. The task ends when the other shows a room, in a window that stands as this one's does
    /// by then; its answer is false if the other ended before. Null when it did not start.
    /// </summary>
    public static Task<bool>? StartNext(params ReadOnlySpan<string> arguments)
    {
        var told = new AnonymousPipeServerStream(PipeDirection.In, HandleInheritability.Inheritable);
        var answer = new AnonymousPipeServerStream(PipeDirection.Out, HandleInheritability.Inheritable);
        var isStarted = Start([.. arguments, After, $"{told.GetClientHandleAsString()},{answer.GetClientHandleAsString()}"]);
        told.DisposeLocalCopyOfClientHandle();
        answer.DisposeLocalCopyOfClientHandle();
        if (isStarted) return Task.Run(() => IsFollowed(told, answer));
        told.Dispose();
        answer.Dispose();
        return null;
    }

    /// <summary>Answers a <see cref="ProgramBefore"/>.</summary>
    static bool IsFollowed(Stream told, Stream answer)
    {
        using (told)
        using (answer)
        {
            try
            {
                int word;
                while ((word = told.ReadByte()) == ProgramBefore.Asks && Screen.Window is { } window) window.Write(new(answer));
                return word == ProgramBefore.IsSeen;
            }
            catch (IOException)
            {
                return false;
            }
        }
    }
}
