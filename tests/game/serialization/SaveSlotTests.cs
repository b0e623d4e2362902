/*
 * Checks the settings file, lists of numbers kept as text, and arrays in JSON. A slot keeps values
 * apart by kind, so one key can hold an int, a float and a text at once, and each getter looks
 * only among its own kind.
 */
namespace Wrenfold.Tests;

public class SaveSlotTests
{
    [Fact]
    public void SettingsOfEachKindComeBackFromTheirFile()
    {
        using var stage = new Stage();
        var path = Path.Combine(Folders.Root, "slot.json");
        var slot = new SaveSlot();
        foreach (var (key, value) in new (string, object?)[] { ("a", 1), ("a", 2.5f), ("a", "text"), ("b", true), ("b", 1.5), ("a", null) }) slot.Set(key, value);
        slot.Write(path);

        Assert.StartsWith("{\"intDictionary\":{\"m_keys\":[\"intKey\",\"a\"],\"m_values\":[0,1]},\"floatDictionary\":", File.ReadAllText(path));
        var back = SaveSlot.Read(path);
        Assert.Equal((1, 2.5f, "text", true), (back.GetInt("a", 0), back.GetFloat("a", 0), back.GetString("a", ""), back.GetBool("b", false)));
        // intKey already stands in the file with 0, so the fallback 5 is not used. There is no int
        // under "b", so 7 is.
        Assert.Equal((0, 7, "empty", "none"), (back.GetInt("intKey", 5), back.GetInt("b", 7), back.GetString("stringKey", ""), back.GetString("b", "none")));
    }

    [Theory]
    [InlineData("", new int[0])]
    [InlineData("-4|", new[] { -4 })]
    [InlineData("1|2|3|", new[] { 1, 2, 3 })]
    public void ListsOfNumbersFitIntoAText(string text, int[] list)
    {
        Assert.Equal(text, SaveSlot.ConvertIntListToString(list));
        Assert.Equal(list, SaveSlot.ConvertStringToIntList(text));
        // A bar ends each number. The 9 has none and is dropped: "1|2|3|9" still gives 1, 2 and 3.
        Assert.Equal(list, SaveSlot.ConvertStringToIntList(text + "9"));
    }

    [Fact]
    public void ArraysStandInAnObject()
    {
        Assert.Equal("{\"Items\":[]}", JsonHelper.ToJson(Array.Empty<int>()));
        Assert.Empty(JsonHelper.FromJson<int>("{\"Items\":[]}"));
        Assert.Equal([new(1, 2), new(0.5f, -3)], JsonHelper.FromJson<Vector2>(JsonHelper.ToJson(new Vector2[] { new(1, 2), new(0.5f, -3) }, prettyPrint: true)));
    }
}
