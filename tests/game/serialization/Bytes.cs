/*
 * Gives serializer tests their bytes: Of collects what is written, Input and Read take it back,
 * and Parse and Show turn it into text and back.
 */
namespace Wrenfold.Tests;

/// <summary>Writes and reads through streams in memory, with buffers of any size.</summary>
static class Bytes
{
    internal static byte[] Of(Action<SerializerOutput> write, int capacity = 2048)
    {
        var stream = new MemoryStream();
        var output = new SerializerOutput(capacity, stream);
        write(output);
        // What is still in the buffer would be missing from the stream.
        output.Flush();
        return stream.ToArray();
    }

    internal static byte[] Of<T>(T value, int capacity = 2048) => Of(output => Assert.True(new USerializer(new()).Serialize(output, value)), capacity);

    internal static SerializerInput Input(byte[] bytes, int capacity = 64) => new(capacity, new MemoryStream(bytes));

    internal static T? Read<T>(byte[] bytes, T? into = default)
    {
        var input = Input(bytes);
        Assert.True(new USerializer(new()).TryDeserialize(input, ref into));
        // Bytes left over mean that reader and writer disagree about the length, even if the value
        // looks right.
        Assert.Equal(0, input.Remaining);
        return into;
    }

    /// <summary>Bytes as texts show them: "FF 01 | 00".</summary>
    internal static byte[] Parse(string text) => Convert.FromHexString(text.Replace(" ", "").Replace("|", ""));

    /// <summary>
    /// Writes no bars, so expected texts that have them must go through Parse and Show before they
    /// are compared.
    /// </summary>
    internal static string Show(byte[] bytes) => string.Join(" ", bytes.Select(one => one.ToString("X2")));
}
