using System.Globalization;
using System.Text;

namespace Wrenfold.Engine;

/// <summary>One named value of an event: a text, or a number.</summary>
public readonly record struct EventValue(string Name, string? Text, double Number = 0)
{
    public EventValue(string name, double number) : this(name, null, number) { }
}

/// <summary>Counts what happens in the game.</summary>
public interface IAnalytics
{
    /// <summary>0 when everything that the service needs is there.</summary>
    Task<int> Check();

    bool IsEnabled { get; set; }

    void Send(string name, params ReadOnlySpan<EventValue> values);
}

/// <summary>Writes the events into a file of the app's cache. Nothing leaves the computer.</summary>
public sealed class DesktopAnalytics : IAnalytics
{
    public bool IsEnabled { get; set; }

    public Task<int> Check() => Task.FromResult(0);

    public void Send(string name, params ReadOnlySpan<EventValue> values)
    {
        if (!IsEnabled) return;
        var line = new StringBuilder(name);
        foreach (var value in values)
            line.Append(CultureInfo.InvariantCulture, $"\t{value.Name}={value.Text ?? value.Number.ToString(CultureInfo.InvariantCulture)}");
        try
        {
            File.AppendAllText(Path.Combine(Folders.Cache, "events.txt"), line.Append('\n').ToString());
        }
        catch (IOException error)
        {
            Log.Warning($"An event is lost: {error.Message}");
        }
    }
}
