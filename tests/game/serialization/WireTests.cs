/*
 * Pins the binary form of values by comparing written bytes with hex text. The large theory takes
 * each row of the table through one round: write the value, compare, step over it by its data type
 * alone, read it back and write it again. The smaller tests give Bytes.Of a callback that writes
 * straight to the output, and so check number packing, null marks and size slots without a
 * serializer. The nested types exist to be rows of the table or, for the last test, to be refused.
 */
namespace Wrenfold.Tests;

/// <summary>What other apps and older saves rely on, byte for byte.</summary>
public class WireTests
{
    /// <summary>
    /// Here b is declared before a, yet the expected bytes hold the 1 of a before the "x" of b, so
    /// the order of declaration does not decide the order in the file.
    /// </summary>
    [Record] public class Pair { public string? b; public int a; }
    [Record] public struct Whole { public int x; }
    [Record] public class Nothing;
    [Record] public class Above { public int Aa; }
    /// <summary>
    /// Inherits Aa and adds BB. The names differ but get the same field number, which the last test
    /// needs.
    /// </summary>
    [Record] public class Colliding : Above { public float BB; }
    public enum Small : byte { None, One }
    public enum Large { None, One = 1, Huge = int.MaxValue }

    public static TheoryData<string, object> Values => new()
    {
        { "FF FF FF FF", -1 },
        { "00 01 00 00", 256u },
        { "FE FF", (short)-2 },
        { "FF FF FF FF FF FF FF FF", -1L },
        { "00 00 80 3F", 1f },
        { "00 00 00 00 00 00 F0 3F", 1d },
        { "01", true },
        { "41 00", 'A' },
        { "01", "" },
        { "04 61 00 62 00 63 00", "abc" },
        { "01", Small.One },
        { "FF FF FF 7F", Large.Huge },
        { "00 00 80 3F 00 00 00 C0", new Vector2(1, -2) },
        { "00 00 80 3F 00 00 00 3F 00 00 00 00 00 00 80 3F", new Color(1, 0.5f, 0) },
        { "FF 80 00 FF", new ColorBytes(255, 128, 0) },
        { "00 00 80 3F 00 00 00 C0 00 00 00 00", new Vector3(1, -2, 0) },
        { "00 00 80 3F 00 00 00 C0 00 00 00 00 00 00 80 3F", new Vector4(1, -2, 0, 1) },
        { "00 00 00 00 00 00 00 00 00 00 00 00 00 00 80 3F", Quaternion.Identity },
        { "00 02 00 80", new LayerBits(1 << 9 | 1 << 31) },
        { "80 00 3B 6D 30 8F D7 48", new DateTime(2020, 1, 2, 3, 4, 5, DateTimeKind.Utc) },
        { "14 00 00 00 | 02 42 0B 69 01 0D 9A 17 29 2C 18 | 03 52 00 5F 00 FF FF FF FF | 00 00 00 00", new SceneObjectVariable { Name = "R_" } },
        { "1A 00 00 00 | 03 4B CC 67 01 0D 42 0B 69 01 0D 9A 17 29 2C 18 | 01 03 52 00 5F 00 FF FF FF FF | 00 00 00 00", new ObjectVariable { Name = "R_" } },
        { "00 00 00 00 00 00 80 3F 00 00 00 00 00 00 00 00 AB AA AA 3E AB AA AA 3E 00", new CurveKey(0, 1) },
        { "31 00 00 00 | 03 01 00 00 00 0E 03 00 00 00 01 04 00 00 00 01 | 1B 00 00 00 17 01 00 00 00 00 00 00 80 3F 00 00 00 00 00 00 00 00 AB AA AA 3E AB AA AA 3E 00 | 00 00", new Curve(new CurveKey(0, 1)) },

        { "01 00 00 00 00", Array.Empty<int>() },
        { "01 00 00 00 00", new List<string>() },
        { "0A 00 00 00 02 06 01 00 00 00 02 00 00 00", new[] { 1, 2 } },
        { "05 00 00 00 03 04 01 00 01", new List<bool> { true, false, true } },
        { "08 00 00 00 02 0D 03 61 00 62 00 00", new[] { "ab", null } },
        { "0A 00 00 00 01 10 00 00 80 3F 00 00 00 C0", new[] { new Vector2(1, -2) } },
        { "04 00 00 00 02 01 01 00", new List<Small> { Small.One, Small.None } },
        { "04 00 00 00 02 01 01 00", new[] { Small.One, Small.None } },
        { "0D 00 00 00 02 0E 03 00 00 00 01 01 07 FF FF FF FF", new[] { new byte[] { 7 }, null } },

        { "12 00 00 00 | 02 | 2A 03 00 00 06 | 2B 03 00 00 0D | 01 00 00 00 | 02 78 00", new Pair { a = 1, b = "x" } },
        { "0A 00 00 00 | 01 | 41 03 00 00 06 | 05 00 00 00", new Whole { x = 5 } },
        { "01 00 00 00 00", new Nothing() },
        { "10 00 00 00 01 0F 0A 00 00 00 01 41 03 00 00 06 05 00 00 00", new List<Whole> { new() { x = 5 } } },
    };

    [Theory]
    [MemberData(nameof(Values))]
    public void ValuesLieInFilesAsAgreed(string expected, object value)
    {
        // Writing and reading must give the same result for each capacity. At 1, even a four-byte
        // int is larger than the capacity given.
        foreach (var capacity in (int[])[1, 16, 4096])
        {
            var bytes = Bytes.Of(value, capacity);
            // The expected text goes through Parse and Show too, so spacing and bars do not count,
            // and a failure shows two readable texts.
            Assert.Equal(Bytes.Show(Bytes.Parse(expected)), Bytes.Show(bytes));

            var type = new USerializer(new()).TryGetDataSerializer(value.GetType())!;
            var passedOver = Bytes.Input(bytes, capacity);
            // Skipping sees the data type but not the value. If it stopped early or late, whatever
            // follows in a real file would be misread, so nothing may remain.
            DataTypesDatabase.SkipData(type.DataType, passedOver);
            Assert.Equal(0, passedOver.Remaining);

            // What is read back is written the same again.
            var back = type.ReadObject(Bytes.Input(bytes, capacity), null);
            // Bytes alone would not show a wrong type: the List<Small> and the Small[] in the
            // table are written identically.
            Assert.Equal(value.GetType(), back!.GetType());
            // Compares bytes and not objects, because a class like Pair has no equality of its own
            // and two equal copies would count as different.
            Assert.Equal(bytes, Bytes.Of(back));
        }
    }

    [Theory]
    [InlineData(0, "00")]
    [InlineData(127, "7F")]
    [InlineData(128, "80 01")]
    [InlineData(300, "AC 02")]
    [InlineData(16384, "80 80 01")]
    [InlineData(-1, "FF FF FF FF 0F")]
    public void SmallNumbersAreShort(int number, string expected)
    {
        // Seven bits go into each byte, lowest first, and the high bit says that more follow. 300
        // is 2 * 128 + 44, so 44 with the high bit gives AC, then 02. The sign bit makes -1 take
        // five bytes.
        var bytes = Bytes.Of(output => output.Write7BitEncodedInt(number));
        Assert.Equal(Bytes.Parse(expected), bytes);
        Assert.Equal(number, Bytes.Input(bytes).Read7BitEncodedInt());
    }

    [Fact]
    public void WhatIsMissingIsMarked()
    {
        var bytes = Bytes.Of(output =>
        {
            output.WriteNull();
            output.WriteString(null);
        });
        // A null string is a single 00. The empty string in the table is 01 and "abc" starts with
        // 04, so the length is stored plus one and zero is left free for null.
        Assert.Equal(Bytes.Parse("FF FF FF FF 00"), bytes);
        var input = Bytes.Input(bytes);
        Assert.False(input.BeginReadSize(out _));
        Assert.Null(input.ReadString());
    }

    [Theory]
    [InlineData(8)]
    [InlineData(409600)]
    public void SizesAreFilledInWhereverTheyWent(int capacity)
    {
        // A size does not count its own four bytes. The inner one is 10 (0A), the outer one is 4 +
        // 10 = 14 (0E), and the last 9 belongs to neither. With capacity 8 the two slots alone use
        // up the capacity, yet both are filled in after ten more bytes.
        var bytes = Bytes.Of(output =>
        {
            var outer = output.BeginSizeTrack();
            var inner = output.BeginSizeTrack();
            output.WriteBytes(new byte[10]);
            output.WriteSizeTrack(inner);
            output.WriteSizeTrack(outer);
            output.WriteByte(9);
        }, capacity);
        Assert.Equal(Bytes.Parse("0E 00 00 00 0A 00 00 00" + string.Concat(Enumerable.Repeat("00", 10)) + "09"), bytes);
    }

    [Fact]
    public void TwoFieldsWithOneNumberAreRefused() =>
        Assert.Equal($"Field hash collision! {typeof(Above)}-System.Int32 Aa and {typeof(Colliding)}- System.Single BB", Assert.Throws<ArgumentException>(() => Bytes.Of(new Colliding())).Message);
}
