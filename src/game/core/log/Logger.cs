using System.Diagnostics;

namespace Wrenfold.Core;

/// <summary>Stands in every scene, listens to the log, and helps those who look for a fault.</summary>
public sealed class Logger : Behaviour
{
    public readonly record struct FrameLog(object obj, int frame);

    static Logger? _instance;
    static SceneObject? consoleObject;

    public readonly List<FrameLog> frameLog = [];

    /// <summary>How a console on the screen would look.</summary>
    public (Texture background, Color text) labelStyle;

    public static Logger Instance
    {
        get
        {
            SetInstance();
            return _instance!;
        }
    }

    public static void SetInstance()
    {
        if (_instance.Live() is { } living && living.Object == consoleObject.Live()) return;
        consoleObject = new("RuntimeConsole");
        Scenes.KeepAlive(consoleObject);
        _instance = consoleObject.Add<Logger>();
    }

    protected override void Created()
    {
        Log.Written += LogReceived;
        AtEnd(() => Log.Written -= LogReceived);
        labelStyle = (GetColor(new(0, 0.3f, 0.5f, 0.6f)), Color.White);
    }

    public Texture GetColor(Color color)
    {
        var texture = new Texture(1, 1) { Name = "loggerColor" };
        texture[0, 0] = color;
        texture.Upload();
        return texture;
    }

    /// <summary>Where a console on the screen would take its lines from.</summary>
    void LogReceived(LogEntry entry) { }

    public static void DevLog(object? obj, bool onlyCurrentFrame)
    {
        if (!onlyCurrentFrame) Log.Info(WFCDebugLogDisplayer.TextOf(obj));
    }

    public static void EditorLog(object? obj, bool onlyCurrentFrame) => DevLog(obj, onlyCurrentFrame);

    /// <summary>Says where in the code it was called.</summary>
    public static void StatusLog()
    {
        var caller = new StackFrame(1, needFileInfo: true);
        var method = caller.GetMethod();
        Log.Info($"Status == Type:{method?.DeclaringType?.Name} Method:{method?.Name} Line:{caller.GetFileLineNumber()}");
    }

    public static void EditorLogWithTrace(object? obj)
    {
        var trace = Environment.StackTrace;
        var from = trace.Length > 10 ? trace.IndexOf("at", 10, StringComparison.Ordinal) : -1;
        Log.Info($"{WFCDebugLogDisplayer.TextOf(obj)} {(from < 0 ? trace : trace[from..])}");
    }
}
