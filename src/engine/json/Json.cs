/*
 * Turns records into JSON text and back, using the member table that ClassTable holds for each
 * type. Writing runs through WriteValue, which chooses by the value itself and calls itself again
 * for members and list entries. Reading parses the whole text first, then ReadValue chooses by the
 * declared type and falls back to the value already present when the text holds another kind.
 * Records are filled in place, while lists are built anew.
 */
using System.Buffers;
using System.Collections;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Wrenfold.Engine;

/// <summary>A record that has something to do around its way through JSON.</summary>
public interface IJsonRecord
{
    /// <summary>
    /// Runs just before the record's own members are fetched, so what it sets still reaches the
    /// text.
    /// </summary>
    void BeforeWriting();
    /// <summary>
    /// Runs once the properties in the text are set; records nested inside have had their call by
    /// then.
    /// </summary>
    void AfterReading();
}

/// <summary>
/// Records to text and back, by the names of their fields, in their order. A key that is missing keeps the value
/// that is there, an unknown one is passed over.
/// </summary>
public static class Json
{
    public static string Write(object record, bool indented = false)
    {
        var buffer = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(buffer, new() { Indented = indented, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping }))
            WriteValue(writer, record, record.GetType());
        // Leaving the using block has flushed the writer; before that the buffer may lack the end
        // of the text.
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    public static T Read<T>(string text) where T : class => (T)Read(typeof(T), text);

    public static object Read(Type type, string text)
    {
        using var document = JsonDocument.Parse(text);
        // Nothing is present at the top, so a root of the wrong kind, such as an array for a
        // record, gives null and ends here.
        return ReadValue(document.RootElement, type, null) ?? throw new JsonException($"The text holds no {type.Name}.");
    }

    /// <summary>Lays the text over a record that exists already.</summary>
    public static void ReadInto(object record, string text)
    {
        using var document = JsonDocument.Parse(text);
        // The result can be dropped because ReadRecord fills the given object itself. A root that
        // is no object leaves a record as it was.
        ReadValue(document.RootElement, record.GetType(), record);
    }

    /// <summary>
    /// The declared type matters only for null, which has no type of its own, and for finding the
    /// type of list entries.
    /// </summary>
    static void WriteValue(Utf8JsonWriter writer, object? value, Type type)
    {
        switch (value)
        {
            // Null strings and lists are written as empty ones, so reading them back gives no
            // null.
            case null when type == typeof(string): writer.WriteStringValue(""); break;
            case null when typeof(IList).IsAssignableFrom(type):
                writer.WriteStartArray();
                writer.WriteEndArray();
                break;
            case null: writer.WriteNullValue(); break;
            case string text: writer.WriteStringValue(text); break;
            case bool yes: writer.WriteBooleanValue(yes); break;
            case Enum choice: writer.WriteNumberValue(Convert.ToInt64(choice)); break;
            case float number when float.IsFinite(number): writer.WriteNumberValue(number); break;
            case double number when double.IsFinite(number): writer.WriteNumberValue(number); break;
            // Only NaN and the infinities get here. JSON has no form for them and the writer would
            // throw.
            case float or double: writer.WriteNumberValue(0); break;
            // Kept apart from the other whole numbers, since Convert.ToInt64 throws above
            // long.MaxValue.
            case ulong number: writer.WriteNumberValue(number); break;
            case byte or sbyte or short or ushort or int or uint or long: writer.WriteNumberValue(Convert.ToInt64(value)); break;
            case Vector2 v: WriteParts(writer, ("x", v.X), ("y", v.Y)); break;
            case Vector3 v: WriteParts(writer, ("x", v.X), ("y", v.Y), ("z", v.Z)); break;
            case Color c: WriteParts(writer, ("r", c.R), ("g", c.G), ("b", c.B), ("a", c.A)); break;
            case IList list:
                writer.WriteStartArray();
                foreach (var entry in list) WriteValue(writer, entry, ElementOf(type));
                writer.WriteEndArray();
                break;
            default: WriteRecord(writer, value); break;
        }
    }

    static void WriteRecord(Utf8JsonWriter writer, object record)
    {
        (record as IJsonRecord)?.BeforeWriting();
        writer.WriteStartObject();
        foreach (var member in ClassTable.Of(record.GetType()).Members)
        {
            if ((member.Use & MemberUse.Saved) == 0) continue;
            writer.WritePropertyName(member.Name);
            WriteValue(writer, member.Get(record), member.Type);
        }
        writer.WriteEndObject();
    }

    static void WriteParts(Utf8JsonWriter writer, params ReadOnlySpan<(string Name, float Value)> parts)
    {
        writer.WriteStartObject();
        foreach (var (name, value) in parts) writer.WriteNumber(name, value);
        writer.WriteEndObject();
    }

    /// <summary>Gives the value that stands there, or the present one when it does not fit.</summary>
    static object? ReadValue(JsonElement element, Type type, object? present)
    {
        if (type == typeof(string)) return element.ValueKind == JsonValueKind.String ? element.GetString() : present;
        if (type == typeof(bool)) return element.ValueKind is JsonValueKind.True or JsonValueKind.False ? element.GetBoolean() : present;
        if (type.IsEnum) return element.ValueKind == JsonValueKind.Number && element.TryGetInt64(out var choice) ? Enum.ToObject(type, choice) : present;
        if (type.IsPrimitive) return element.ValueKind == JsonValueKind.Number ? ReadNumber(element, type) ?? present : present;
        if (typeof(IList).IsAssignableFrom(type)) return element.ValueKind == JsonValueKind.Array ? ReadList(element, type) : present;
        // A null in the text also ends here, so it keeps the present record and does not clear it.
        if (element.ValueKind != JsonValueKind.Object) return present;
        // Vectors and colours are replaced whole: {"x":3} read over (1, 2) gives (3, 0), unlike a
        // record, where a missing key changes nothing.
        if (type == typeof(Vector2)) return new Vector2(Part("x"), Part("y"));
        if (type == typeof(Vector3)) return new Vector3(Part("x"), Part("y"), Part("z"));
        if (type == typeof(Color)) return new Color(Part("r"), Part("g"), Part("b"), Part("a"));
        return ReadRecord(element, type, present);

        float Part(string name) => element.TryGetProperty(name, out var part) && part.ValueKind == JsonValueKind.Number ? part.GetSingle() : 0;
    }

    /// <summary>Null when the number is too large for its kind.</summary>
    static object? ReadNumber(JsonElement element, Type type)
    {
        try
        {
            // For whole kinds, 2.7 is no long, goes through double and is cut to 2. 300 for a byte
            // overflows in ChangeType, and 1e30 in the checked cast; both give null, so the caller
            // keeps the present value.
            return Type.GetTypeCode(type) switch
            {
                TypeCode.Single => element.GetSingle(),
                TypeCode.Double => element.GetDouble(),
                TypeCode.UInt64 => element.GetUInt64(),
                var code => Convert.ChangeType(element.TryGetInt64(out var whole) ? whole : checked((long)element.GetDouble()), code),
            };
        }
        catch (Exception error) when (error is OverflowException or FormatException)
        {
            return null;
        }
    }

    static IList ReadList(JsonElement element, Type type)
    {
        var inner = ElementOf(type);
        var count = element.GetArrayLength();
        // An array needs its length now and is filled by index; other lists start empty and grow.
        var list = type.IsArray ? Array.CreateInstance(inner, count) : (IList)Activator.CreateInstance(type)!;
        var index = 0;
        foreach (var entry in element.EnumerateArray())
        {
            // Entries have no earlier value to fall back on, so one that does not fit becomes "",
            // the default of a value type, or null for a class.
            var value = ReadValue(entry, inner, inner == typeof(string) ? "" : inner.IsValueType ? Activator.CreateInstance(inner) : null);
            if (type.IsArray) list[index++] = value;
            else list.Add(value);
        }
        return list;
    }

    static object ReadRecord(JsonElement element, Type type, object? present)
    {
        var info = ClassTable.Of(type);
        // A present record is used again, so references to it stay valid and keys missing from the
        // text keep their values.
        var record = present ?? info.Make() ?? throw new JsonException($"Nobody can make a {type.Name}.");
        // Follows the order of the text, so of a key that stands twice the later one wins. The
        // member's current value is passed down, which lets nested records be filled where they
        // are.
        foreach (var property in element.EnumerateObject())
            if (info.Find(property.Name) is { } member && (member.Use & MemberUse.Saved) != 0)
                member.Set(record, ReadValue(property.Value, member.Type, member.Get(record)));
        (record as IJsonRecord)?.AfterReading();
        return record;
    }

    /// <summary>
    /// A list class that is neither an array nor generic itself counts as holding plain objects.
    /// </summary>
    static Type ElementOf(Type list) => list.IsArray ? list.GetElementType()! : list.IsGenericType ? list.GenericTypeArguments[0] : typeof(object);
}
