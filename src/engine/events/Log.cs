namespace Wrenfold.Engine;

public enum LogKind { Info, Warning, Error, Exception }

/// <summary>One line of the log, with the object that it is about and the exception behind it, where there are any.</summary>
public readonly record struct LogEntry(LogKind Kind, string Text, object? Context, Exception? Cause)
{
    public bool IsFailure => Kind >= LogKind.Error;

    public override string ToString() => Cause == null ? Text : $"{Text}{Environment.NewLine}{Cause}";
}

public static class Log
{
    /// <summary>Raised for each entry, on the thread that wrote it.</summary>
    public static event Action<LogEntry>? Written;

    public static void Info(string text, object? context = null) => Write(new(LogKind.Info, text, context, null));

    public static void Warning(string text, object? context = null) => Write(new(LogKind.Warning, text, context, null));

    public static void Error(string text, object? context = null) => Write(new(LogKind.Error, text, context, null));

    /// <summary>Notes an exception that was caught so that play goes on.</summary>
    public static void Exception(Exception cause, object? context = null) =>
        Write(new(LogKind.Exception, $"{PathOf(context)}{cause.GetType().Name}: {cause.Message}", context, cause));

    static void Write(LogEntry entry) => Written?.Invoke(entry);

    static string PathOf(object? context) => context switch
    {
        SceneObject thing => $"{thing.Path}: ",
        Component part => $"{part.Object.Path} ({part.GetType().Name}): ",
        EngineObject other => $"{other}: ",
        _ => "",
    };
}
