/*
 * Keeps one JSON object in memory, loaded by the first lookup or edit; edits change only that copy
 * and raise a flag, which Save needs before it writes the whole object back.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Wrenfold.Engine;

/// <summary>Small values by name in a folder, read at the first question.</summary>
sealed class PreferenceFile(Func<string> folder)
{
    JsonObject? values;
    bool changed;

    string Place => Path.Combine(folder(), "preferences.json");

    JsonObject Values => values ??= Load();

    public JsonNode? Find(string key) => Values[key];

    public void Set(string key, JsonNode value)
    {
        Values[key] = value;
        changed = true;
    }

    /// <summary>
    /// Unlike ||, |= still calls Remove when the flag is already up; a missing key leaves the flag
    /// as it was.
    /// </summary>
    public void Delete(string key) => changed |= Values.Remove(key);

    public void Save()
    {
        if (!changed) return;
        try
        {
            SafeFile.Write(Place, Values.ToJsonString());
            // Skipped when the write throws, so the next Save tries again.
            changed = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences cannot be kept: {error.Message}");
        }
    }

    /// <summary>Reads the file anew at the next question; what was not saved is lost.</summary>
    public void Forget()
    {
        values = null;
        changed = false;
    }

    JsonObject Load()
    {
        if (!SafeFile.TryRead(Place, out var text)) return [];
        try
        {
            // Valid JSON with another root, such as [1], also gives an empty object.
            return JsonNode.Parse(text) as JsonObject ?? [];
        }
        catch (JsonException error)
        {
            Log.Warning($"The preferences are damaged and start anew: {error.Message}");
            return [];
        }
    }
}
