/*
 * Compares the exact bytes written for pictures, sounds, sprites and game assets with agreed
 * texts, and reads records back, damaged ones too. Trees plays the table of known assets: Asset
 * registers one, and the records refer to it by a number that follows the order of registration,
 * with 0 for an asset that is not known. Known assets come back as the same object, while others
 * are built again from the values in the record.
 */
namespace Wrenfold.Tests;

/// <summary>How saves name pictures, sounds, materials and other assets, and make those that an app has not brought along.</summary>
public sealed class AssetRecordTests : IDisposable
{
    readonly Stage stage = new();
    readonly Trees assets = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The buffer holds only 16 bytes, so longer records have to pass through it in pieces.
    /// </summary>
    static string Written(Action<SerializerOutput> write) => Bytes.Show(Bytes.Of(write, 16));

    static string Shown(string expected) => Bytes.Show(Bytes.Parse(expected));

    [Fact]
    public void CopiesOfPicturesAndSoundsLieInFilesAsAgreed()
    {
        // The one coloured pixel is the second of the first row, so its four bytes come after four
        // zeros. The length 10 00 00 00 is 16, from 2 × 2 pixels of 4 bytes.
        var picture = new Texture(2, 2) { Name = "a", [1, 0] = new ColorBytes(1, 2, 3, 4) };
        Assert.Equal(Shown("02 61 00 | 02 00 02 00 | 00 01 01 01 00 04 | 10 00 00 00 | 00 00 00 00 01 02 03 04" + new string('0', 16)),
            Written(output => TextureEncoder.Serialize(picture, output)));

        var sound = new SoundClip("b", 4, 1, 22050);
        // Samples become 16-bit numbers, low byte first. 0.5 × 32767 is cut to 16383, or FF 3F; -1
        // becomes -32767, or 01 80; and -3 is held at -1 and gives the same bytes.
        sound.Write([0.5f, -1, 1, -3], 0);
        Assert.Equal(Shown("02 62 00 | 04 00 00 00 01 22 56 00 00 | FF 3F 01 80 FF 7F 01 80"), Written(output => AudioClipEncoder.Serialize(sound, output)));
    }

    /// <summary>
    /// The first picture announces 16 bytes and brings one, the second claims 65535 pixels each way
    /// with 4 bytes, and the third has 07 where the valid record above has 04.
    /// </summary>
    [Theory]
    [InlineData("02 61 00 02 00 02 00 00 01 01 01 00 04 10 00 00 00 00")]
    [InlineData("02 61 00 FF FF FF FF 00 01 01 01 00 04 04 00 00 00 00 00 00 00")]
    [InlineData("02 61 00 01 00 01 00 00 01 01 01 00 07 04 00 00 00 00 00 00 00")]
    public void DamagedPicturesAreRefused(string bytes) =>
        Assert.Throws<FormatException>(() => TextureEncoder.Deserialize(Bytes.Input(Bytes.Parse(bytes))));

    /// <summary>
    /// One sound claims two samples but brings a single byte, one claims 2147483647 samples, and
    /// one has no channels.
    /// </summary>
    [Theory]
    [InlineData("01 02 00 00 00 01 22 56 00 00 00 00")]
    [InlineData("01 FF FF FF 7F 01 22 56 00 00 00 00")]
    [InlineData("01 01 00 00 00 00 22 56 00 00 00 00")]
    public void DamagedSoundsAreRefused(string bytes) =>
        Assert.Throws<FormatException>(() => AudioClipEncoder.Deserialize(Bytes.Input(Bytes.Parse(bytes))));

    [Fact]
    public void SpritesSayHowTheyAreCut()
    {
        var sheet = assets.Asset(new Texture(200, 100));
        // Registered after its sheet, so the sprite is number 2 and the sheet number 1 in the
        // bytes below. Changing the order of these calls changes the expected text.
        var part = assets.Asset(new Sprite(sheet, new(100, 0, 100, 50), new(0.5f, 0.5f), 50, new(1, 2, 3, 4)) { Name = "c" });
        Assert.Equal(Shown("02 00 00 00 01 00 00 00 | 02 63 00 | 00 | 00 00 48 42 | 00 00 80 3F 00 00 00 40 00 00 40 40 00 00 80 40"
            + "00 00 C8 42 00 00 00 00 00 00 C8 42 00 00 48 42 | 00 00 80 3E 00 00 80 3E"), Written(output => new SpriteSerializer().Write(part, false, output, assets)));

        var ofUnknownPicture = assets.Asset(new Sprite(new Texture(1, 1)));
        // The sprite is the third asset, but its picture was never registered, so a 0 stands in
        // the picture's place and nothing follows.
        Assert.Equal("03 00 00 00 00 00 00 00", Written(output => new SpriteSerializer().Write(ofUnknownPicture, false, output, assets)));
        // A sprite that is itself unknown is written as a bare 0, even though its sheet is known.
        Assert.Equal("00 00 00 00", Written(output => new SpriteSerializer().Write(new Sprite(sheet), false, output, assets)));
    }

    [Fact]
    public void MaterialsMadeInPlayComeBackEachWithItsOwnValues()
    {
        var picture = assets.Asset(new Texture(1, 1));
        var liquid = new Material("Liquid") { Name = "soup", Queue = 7, IsInstanced = true, Keywords = ["DEEP"] };
        liquid.Properties.Set("_Color", new Color(1, 0.5f, 0));
        liquid.Properties.Set("_localRectangle", new Vector4(1, 2, 3, 4));
        liquid.Properties.Set("_Radian", 0.25f);
        var line = new Material("Line") { Picture = new(picture, new(1, 2), new(3, 4)) };
        var room = new SceneObject("room");
        // Two materials are made in play and the third is a registered asset, so one room covers
        // both ways of coming back.
        foreach (var material in (Material[])[liquid, line, assets.Asset(new Material("Sprite"))]) room.Add<SpriteDisplay>().SharedMaterial = material;

        var before = room.All<SpriteDisplay>().ConvertAll(static display => display.SharedMaterial!);
        var back = assets.Renew(room).All<SpriteDisplay>().ConvertAll(static display => display.SharedMaterial!);
        // The registered material must be the very same object and not an equal copy.
        Assert.Same(before[2], back[2]);
        // The three properties are the colour, the rectangle and the radian set above; a fourth
        // would mean that something slipped in from elsewhere.
        Assert.Equal(("soup", "Liquid", 7, true, "DEEP", 3), (back[0].Name, back[0].Shader.Name, back[0].Queue, back[0].IsInstanced, back[0].Keywords.Single(), back[0].Properties.Count));
        Assert.Equal((new Color(1, 0.5f, 0), new Vector4(1, 2, 3, 4), 0.25f), (back[0].Color, back[0].Properties.Vector("_localRectangle"), back[0].Properties.Float("_Radian")));
        // The picture, with its two vectors, is the one property of the line material.
        Assert.Equal((line.Picture, 1, 0), (back[1].Picture, back[1].Properties.Count, back[1].Keywords.Length));
    }

    /// <summary>
    /// The starting values differ from those the test sets, so a field that was not read would show
    /// up as 1 or as empty text.
    /// </summary>
    public class Recipe : DataAsset
    {
        public int a = 1;
        public string b = "";
    }

    [Fact]
    public void AssetsOfTheGameCarryTheirValuesForThoseWhoLackThem()
    {
        var serializer = new AssetObjectSerializer(ClassTable.Of<Recipe>(), assets.serializer.Records);
        var cake = new Recipe { Name = "c", a = 5, b = "x" };
        var bytes = Bytes.Of(output => serializer.Write(cake, false, output, assets));
        // The number is 0 because the cake is not registered yet. Its name follows, then an entry
        // for each of the two fields, then their values 5 and "x".
        Assert.Equal(Shown("00 00 00 00 | 02 63 00 | 02 | 2A 03 00 00 06 | 2B 03 00 00 0D | 05 00 00 00 | 02 78 00"), Bytes.Show(bytes));
        EngineObject? made = null;
        serializer.Read(Bytes.Input(bytes), assets, ref made);
        Assert.Equal(("c", 5, "x"), made is Recipe copy ? (copy.Name, copy.a, copy.b) : default);

        assets.Asset(cake);
        bytes = Bytes.Of(output => serializer.Write(cake, false, output, assets));
        // Only the number has changed, from 0 to 1. The record still has 25 bytes, so the values
        // travel along for an app that lacks the asset.
        Assert.Equal((1, 25), (bytes[0], bytes.Length));
        // The variable still holds the copy from the first reading, which has to give way to the
        // registered cake.
        serializer.Read(Bytes.Input(bytes), assets, ref made);
        Assert.Same(cake, made);
    }
}
