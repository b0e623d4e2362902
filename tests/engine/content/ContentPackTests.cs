/*
 * Checks what a content pack refuses and how a short name finds its entry. Packs are written into
 * memory with ContentPack.Write and read back by the constructor; the last test gives two of them
 * to Resources, which is shared, so a Stage surrounds it. The name rules are tried on a NameIndex
 * alone.
 */
namespace Wrenfold.Engine.Tests;

public class ContentPackTests
{
    [Theory]
    [InlineData(new byte[0])]
    [InlineData(new byte[] { 1, 2, 3, 4, 5, 6, 7, 8 })]
    public void ADamagedPackIsRefusedWithOneSentence(byte[] data) =>
        Assert.Throws<InvalidDataException>(() => new ContentPack(new MemoryStream(data)));

    /// <summary>A byte anywhere in the list, or in what is asked for, is enough.</summary>
    [Fact]
    public void APackWithOneWrongByteNeverGivesWrongThings()
    {
        var file = new MemoryStream();
        ContentPack.Write(file, [], [(new(EntryKind.Template, "cup", "", 0), [1, 2, 3, 4, 5, 6, 7, 8, 9])]);
        for (var i = 0; i < file.Length; i++)
        {
            var bytes = file.ToArray();
            // Flips one bit, in a fresh copy for each place. Opening and getting are in one
            // lambda, as either may be what notices.
            bytes[i] ^= 8;
            Assert.Throws<InvalidDataException>(() => new ContentPack(new MemoryStream(bytes)).Get(typeof(Template), "cup"));
        }
    }

    [Theory]
    [InlineData("kitchen/cup", "", "kitchen/cup")]
    [InlineData("fork", "", "kitchen/fork")]
    [InlineData("cup", "", null)]
    [InlineData("cup", "garden", "garden/cup")]
    [InlineData("spoon", "", null)]
    [InlineData("food/apple", "home", "food/apple")]
    [InlineData("apple", "home", "food/apple")]
    [InlineData("food/apple", "farm/field", "farm/food/apple")]
    [InlineData("apple", "farm/field", "farm/food/apple")]
    [InlineData("pig", "home", "farm/pig")]
    public void AShortNameMeansWhatIsNearest(string name, string folder, string? found)
    {
        // The set holds the top folders that stand apart. From "farm/field", "apple" is
        // farm/food/apple; from "home" it is food/apple. "cup" without a folder fits two entries
        // and gives null.
        var names = new NameIndex<string>(new HashSet<string> { "home", "farm" });
        foreach (var one in new[] { "kitchen/cup", "garden/cup", "kitchen/fork", "food/apple", "farm/food/apple", "farm/pig" }) names.Add(one, one);

        Assert.Equal(found, names.Find(name, folder));
    }

    [Fact]
    public void AShortNameIsClearAgainOnceThePackIsGoneThatHadItToo()
    {
        using var stage = new Stage();
        var (own, guest) = (PackOf("kitchen/cup"), PackOf("guest/cup"));
        Resources.Add(own);
        Resources.Add(guest);
        Assert.Null(Resources.TemplateFor("cup"));
        Resources.Drop(guest, unload: true);
        Assert.Same(Resources.Get<Template>("kitchen/cup"), Resources.TemplateFor("cup"));
        // Two nulls would also be the same, so this rules them out.
        Assert.NotNull(Resources.TemplateFor("cup"));
    }

    /// <summary>One template without any parts.</summary>
    static ContentPack PackOf(string template)
    {
        var file = new MemoryStream();
        // The bytes are the same for any template; only the name in the list differs.
        ContentPack.Write(file, [], [(new(EntryKind.Template, template, "", 0), [2, 6, .. "cup"u8, 0, 0, 0, 0, 0, 0])]);
        // Writing leaves the stream at its end.
        file.Position = 0;
        return new(file);
    }
}
