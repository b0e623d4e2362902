/*
 * Feeds broken bytes to the serializers and checks how they fail. Small handmade inputs go
 * straight to the serializer of one type, and a whole saved room is cut short or altered and
 * loaded through Trees. After each try the components in the scene are counted, so a half-built
 * tree that stays behind is noticed.
 */
namespace Wrenfold.Tests;

/// <summary>Files that end too early or hold nonsense are refused, and nothing of them stays behind.</summary>
public class DamageTests
{
    const string PastEnd = "Trying to read pass the stream!";

    /// <summary>
    /// The sizes are too large, negative or longer than the data. "05 41 00", for example, promises
    /// four letters, since a text stores its length plus one, but holds only one. Messages are
    /// compared to the letter, while the type of the error is left open.
    /// </summary>
    [Theory]
    [InlineData("FF FF FF 7F", typeof(byte[]), PastEnd)]
    [InlineData("FE FF FF FF", typeof(int[]), PastEnd)]
    [InlineData("06 00 00 00 FF FF FF FF 07 06", typeof(int[]), PastEnd)]
    [InlineData("06 00 00 00 FF FF FF FF 0F 06", typeof(List<string>), PastEnd)]
    [InlineData("FF FF FF FF 0F", typeof(string), PastEnd)]
    [InlineData("FF FF FF FF FF", typeof(string), "WTF")]
    [InlineData("05 41 00", typeof(string), PastEnd)]
    [InlineData("", typeof(int), PastEnd)]
    [InlineData("0A 00 00 00 01 41 03 00 00 63 05 00 00 00", typeof(WireTests.Whole), "Unknown data type 99")]
    public void SizesAreNotTrusted(string bytes, Type type, string message)
    {
        var serializer = new USerializer().TryGetDataSerializer(type)!;
        Assert.Equal(message, Assert.ThrowsAny<Exception>(() => serializer.ReadObject(Bytes.Input(Bytes.Parse(bytes)), null)).Message);
    }

    [Fact]
    public void DamagedRoomsAreRefusedOrReadWithoutHarm()
    {
        using var location = new Location();
        location.stage.Expect("Deserializer for");
        var trees = new Trees();
        var room = new SceneObject("room");
        Location.Thing("thing", Vector2.Zero).Transform.Parent = room.Transform;
        new SceneObject("machine", room).Add<ContentMachine>().Objects = [new() { Name = "R_", Value = room.Transform }];
        new SceneObject("rect", room).Add<LayoutRect>();
        trees.Asset(room.FirstBelow<SpriteDisplay>()!.Sprite!);
        var whole = trees.Save(room);
        // Loaded trees hang below an inactive object, so their parts do not come to life. It is
        // made before counting, as it counts too.
        var asleep = new SceneObject("asleep") { Active = false };
        var objects = CountObjects();

        // Each cut, from no bytes to all but the last, has to fail.
        for (var length = 0; length < whole.Length; length++) Try(whole[..length], mustFail: true);
        var chance = new Random(1);
        for (var i = 0; i < 2000; i++)
        {
            var bytes = whole.ToArray();
            // One to three bytes change in a fresh copy. A byte may get its old value or a
            // harmless one, so loading may succeed. The fixed seed makes a failure repeatable.
            for (var changes = chance.Next(1, 4); changes > 0; changes--) bytes[chance.Next(bytes.Length)] = (byte)chance.Next(256);
            Try(bytes, mustFail: false);
        }
        // After all the failures the same Trees must still load the sound file. Only lengths are
        // compared, because the new objects have other instance numbers.
        Assert.Equal(whole.Length, trees.Save(trees.Load(whole, asleep.Transform)[0]!).Length);

        void Try(byte[] bytes, bool mustFail)
        {
            try
            {
                foreach (var root in trees.Load(bytes, asleep.Transform)) root?.RemoveNow();
                // The error this raises is not among those caught below, so it still fails the
                // test.
                Assert.False(mustFail);
            }
            catch (Exception error) when (error is IOException or FormatException or ArgumentException or InvalidOperationException or InvalidCastException or CircularReferenceException)
            {
            }
            Assert.Equal(objects, CountObjects());
        }

        static int CountObjects()
        {
            var found = new List<Component>();
            foreach (var top in Scenes.Active.Tops) top.Object.AllBelow(inactiveToo: true, found);
            return found.Count;
        }
    }
}
