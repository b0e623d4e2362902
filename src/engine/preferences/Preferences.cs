using System.Text.Json;
using System.Text.Json.Nodes;

namespace Wrenfold.Engine;

/// <summary>
/// Small values of this app by name, apart from the saved world. They reach the disk at <see cref="Save"/>, when the
/// app goes to the background and at its end.
/// </summary>
public static class Preferences
{
    static JsonObject? values;
    static bool changed;

    static JsonObject Values => values ??= Load();

    static string File => Path.Combine(Folders.Own, "preferences.json");

    public static bool Has(string key) => Values.ContainsKey(key);

    public static int Int(string key, int otherwise = 0) => Read(key, otherwise);
    public static float Float(string key, float otherwise = 0) => Read(key, otherwise);
    public static string Text(string key, string otherwise = "") => Read(key, otherwise);

    public static void Set(string key, int value) => Write(key, value);
    public static void Set(string key, float value) => Write(key, value);
    public static void Set(string key, string value) => Write(key, value);

    public static void Delete(string key) => changed |= Values.Remove(key);

    public static void Save()
    {
        if (!changed) return;
        try
        {
            SafeFile.Write(File, Values.ToJsonString());
            changed = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences cannot be kept: {error.Message}");
        }
    }

    /// <summary>Reads the file anew at the next question; what was not saved is lost.</summary>
    internal static void Forget()
    {
        values = null;
        changed = false;
    }

    static T Read<T>(string key, T otherwise) =>
        Values[key] is JsonValue value && value.TryGetValue<T>(out var found) ? found : otherwise;

    static void Write(string key, JsonNode value)
    {
        Values[key] = value;
        changed = true;
    }

    static JsonObject Load()
    {
        if (!SafeFile.TryRead(File, out var text)) return [];
        try
        {
            return JsonNode.Parse(text) as JsonObject ?? [];
        }
        catch (JsonException error)
        {
            Log.Warning($"The preferences are damaged and start anew: {error.Message}");
            return [];
        }
    }
}
