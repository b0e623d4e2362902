namespace Wrenfold.Core;

/// <summary>Loose settings by name, of four kinds that do not mix, kept in one file of JSON.</summary>
[Record]
public sealed class SaveSlot
{
    public SerializableStringIntDictionary intDictionary = new() { ["intKey"] = 0 };
    public SerializableStringFloatictionary floatDictionary = new() { ["floatKey"] = 0 };
    public SerializableStringStringDictionary stringDictionary = new() { ["stringKey"] = "empty" };
    public SerializableStringBoolDictionary boolDictionary = new() { ["boolKey"] = false };

    /// <summary>Keeps a value among those of its kind. Any other kind, and none, changes nothing.</summary>
    public void Set(string key, object? value)
    {
        switch (value)
        {
            case int number: intDictionary[key] = number; break;
            case float number: floatDictionary[key] = number; break;
            case string text: stringDictionary[key] = text; break;
            case bool choice: boolDictionary[key] = choice; break;
        }
    }

    public int GetInt(string key, int defaultValue) => intDictionary.GetValueOrDefault(key, defaultValue);

    public float GetFloat(string key, float defaultValue) => floatDictionary.GetValueOrDefault(key, defaultValue);

    public string GetString(string key, string defaultValue) => stringDictionary.GetValueOrDefault(key, defaultValue);

    public bool GetBool(string key, bool defaultValue) => boolDictionary.GetValueOrDefault(key, defaultValue);

    public void Write(string path) => SafeFile.Write(path, Json.Write(this));

    public static SaveSlot Read(string path) => Json.Read<SaveSlot>(File.ReadAllText(path));

    /// <summary>"1|2|3|", to keep a list under one key.</summary>
    public static string ConvertIntListToString(IEnumerable<int> list) => string.Concat(list.Select(static number => $"{number}|"));

    /// <summary>What follows the last stroke does not count.</summary>
    public static List<int> ConvertStringToIntList(string text) => [.. text.Split('|')[..^1].Select(int.Parse)];
}
