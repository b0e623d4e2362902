using System.Text.Json.Nodes;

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

    /// <summary>Where events go; empty when they stay on this device.</summary>
    string Address { get; set; }

    bool IsEnabled { get; set; }

    void Send(string name, params ReadOnlySpan<EventValue> values);

    /// <summary>Says that something happened and nothing about who played, so it also counts where events are switched off.</summary>
    void Count(string name);
}

/// <summary>Writes each event as a line into a file of the app, or sends it to the address if there is one.</summary>
public sealed class DesktopAnalytics : IAnalytics
{
    const int LongestFile = 1 << 20;

    public string Address { get; set; } = "";
    public bool IsEnabled { get; set; }

    public Task<int> Check() => Task.FromResult(0);

    public void Send(string name, params ReadOnlySpan<EventValue> values)
    {
        if (IsEnabled) Tell(name, values);
    }

    public void Count(string name) => Tell(name, []);

    void Tell(string name, ReadOnlySpan<EventValue> values)
    {
        var line = new JsonObject { ["event"] = name };
        foreach (var value in values) line[value.Name] = value.Text != null ? value.Text : value.Number;
        if (Address.Length == 0) Keep(line.ToJsonString());
        else Post(line.ToJsonString());
    }

    static void Keep(string line)
    {
        try
        {
            var file = new FileInfo(Path.Combine(Folders.Own, "events.txt"));
            if (file is { Exists: true, Length: > LongestFile }) file.Delete();
            File.AppendAllText(file.FullName, line + "\n");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"An event is lost: {error.Message}");
        }
    }

    async void Post(string line)
    {
        using var request = new WebRequest(Address) { Posted = line };
        await request.Send();
        if (request.Error != WebError.None) Log.Warning($"An event is lost: {request.ErrorText}");
    }
}
