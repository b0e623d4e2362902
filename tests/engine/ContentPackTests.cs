/*
 * Checks that damaged pack data is refused with InvalidDataException and that names are found by
 * short form only where that is unambiguous.
 */
namespace Wrenfold.Engine.Tests;

public class ContentPackTests
{
    [Theory]
    [InlineData(new byte[0])]
    [InlineData(new byte[] { 1, 2, 3, 4, 5, 6, 7, 8 })]
    [InlineData(new byte[] { 0x57, 0x46, 0x50, 0x31, 0, 0, 0, 0, 9, 0, 0, 0 })]
    public void A_damaged_pack_is_refused_with_one_sentence(byte[] data) =>
        Assert.Throws<InvalidDataException>(() => new ContentPack(new MemoryStream(data)));

    /// <summary>
    /// "fork" is found since only kitchen has one, while "cup" is in two folders and gives null
    /// until a folder settles it.
    /// </summary>
    [Theory]
    [InlineData("kitchen/cup", "", "kitchen/cup")]
    [InlineData("fork", "", "kitchen/fork")]
    [InlineData("cup", "", null)]
    [InlineData("cup", "garden", "garden/cup")]
    [InlineData("spoon", "", null)]
    public void A_short_name_serves_as_long_as_only_one_has_it(string name, string folder, string? found)
    {
        var names = new NameIndex<string>();
        foreach (var one in new[] { "kitchen/cup", "garden/cup", "kitchen/fork" }) names.Add(one, one);

        Assert.Equal(found, names.Find(name, folder));
    }
}
