using System.Text.Json.Nodes;

namespace Wrenfold.Engine;

/// <summary>
/// Small values of this app by name, apart from the saved world. They reach the disk at <see cref="Save"/>, when the
/// app goes to the background and at its end.
/// </summary>
public static class Preferences
{
    static readonly PreferenceFile own = new(static () => Folders.Own), family = new(static () => Folders.Shared);

    public static bool Has(string key) => Find(key) != null;

    public static int Int(string key, int otherwise = 0) => Read(key, otherwise);
    public static float Float(string key, float otherwise = 0) => Read(key, otherwise);
    public static string Text(string key, string otherwise = "") => Read(key, otherwise);

    public static void Set(string key, int value) => own.Set(key, value);
    public static void Set(string key, float value) => own.Set(key, value);
    public static void Set(string key, string value) => own.Set(key, value);

    /// <summary>Holds in all apps of the family, before what each has of its own, and is kept at once: the next one may start before this one ends.</summary>
    public static void SetForAll(string key, JsonNode value)
    {
        family.Set(key, value);
        family.Save();
    }

    public static void Delete(string key) => own.Delete(key);

    public static void Save() => own.Save();

    internal static void Forget()
    {
        own.Forget();
        family.Forget();
    }

    static JsonNode? Find(string key) => family.Find(key) ?? own.Find(key);

    static T Read<T>(string key, T otherwise) => Find(key) is JsonValue value && value.TryGetValue<T>(out var found) ? found : otherwise;
}
