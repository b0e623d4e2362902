using System.Text.Json;
using System.Text.Json.Nodes;

namespace Wrenfold.Core;

/// <summary>Arrays as JSON. The text is an object that holds the array as "Items".</summary>
public static class JsonHelper
{
    const string Items = "Items";

    public static string ToJson<T>(T[] array, bool prettyPrint = false) =>
        new JsonObject { [Items] = JsonNode.Parse(Json.Write(array)) }.ToJsonString(new JsonSerializerOptions { WriteIndented = prettyPrint });

    public static T[] FromJson<T>(string json) => Json.Read<T[]>(JsonNode.Parse(json)![Items]!.ToJsonString());
}
