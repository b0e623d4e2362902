/*
 * Exercises the scene builder from source text to finished objects. Each test writes small JSONC
 * files into a temporary folder, and Mistakes builds them into an output folder and hands back the
 * complaints. Tests of good input expect no complaint, then open the built world.pack and look at
 * the objects that come out of it. Tests of bad input stop at the wording and place of the
 * complaint. The constructor's shelf template is the base that most template cases inherit from.
 */
using Wrenfold.Core;

namespace Wrenfold.Builder.Tests;

public sealed class TemplateTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly Stage stage = new();

    /// <summary>
    /// The shelf has a default width of 2, while cup is null, so its last child appears only once
    /// an heir fills cup. The "..." among the children marks where an heir's own children go,
    /// between board and floor.
    /// </summary>
    public TemplateTests() => folder.Write("templates/shelf.jsonc", """
        {
          "values": { "width": 2, "cup": null },
          "Knob": { "Where": ["$width", "$width + 1.5"] },
          "Lamp": { "Colours": ["#ff0000"] },
          "children": [{ "name": "board" }, "...", { "name": "floor" }, { "when": "$cup", "name": "$cup", "at": ["$width * 0.5", 0] }]
        }
        """);

    /// <summary>
    /// The stage goes before the folder, because the folder holds the pack that a test may have
    /// opened.
    /// </summary>
    public void Dispose()
    {
        stage.Dispose();
        folder.Dispose();
    }

    IEnumerable<string> Mistakes()
    {
        var build = new Build(folder.Content, folder.Output);
        build.Run(() => [new SceneBuilder()]);
        return build.Mistakes.Lines();
    }

    /// <summary>
    /// With width 6, wide-shelf gives Where 6 and 6 + 1.5 = 7.5. Its two children land at the
    /// shelf's "...", hence board, mug/handle, big-mug, floor, and the shelf's own mug last.
    /// "$name" resolves to Twist, the name of the file that uses the template. In a list of
    /// colours, "..." keeps the one inherited, so adding two makes three.
    /// </summary>
    [Theory]
    [InlineData("""{ "template": "shelf" }""", "2 3.5", "board floor", 1)]
    [InlineData("""{ "template": "shelf", "values": { "width": 4, "cup": "mug" } }""", "4 5.5", "board floor mug", 1)]
    [InlineData("""{ "template": "shelf", "values": { "width": 4, "cup": "$name" }, "children": [{ "name": "a" }, { "name": "b" }] }""", "4 5.5", "board a b floor Twist", 1)]
    [InlineData("""{ "template": "shelf", "children": [{ "name": "a", "copies": 3 }] }""", "2 3.5", "board a a 2 a 3 floor", 1)]
    [InlineData("""{ "template": "shelf", "Lamp": { "Colours": ["...", "#00ff00", "#0000ff"] } }""", "2 3.5", "board floor", 3)]
    [InlineData("""{ "template": "wide-shelf", "values": { "cup": "mug" } }""", "6 7.5", "board mug/handle big-mug floor mug", 1)]
    public void ATemplateTakesWhatItLeftOpenAndListsGrow(string thing, string where, string children, int colours)
    {
        // Written for every case, though only the last one uses it, so it must build without
        // complaint even while its cup is left open.
        folder.Write("templates/wide-shelf.jsonc", """{ "template": "shelf", "values": { "width": 6, "cup": null }, "children": [{ "when": "$cup", "name": "$cup/handle" }, { "when": "$cup", "name": "big-$cup" }] }""");
        folder.Write("templates/Twist.jsonc", thing);
        // This call also does the build, so it must come before the pack is opened.
        Assert.Equal([], Mistakes());
        Resources.Add(ContentPack.Open(Path.Combine(folder.Output, "world.pack")));

        var made = Resources.Get<Template>("Twist")!.Copy();

        // The invariant format keeps the decimal point whatever the culture of the machine, as the
        // expected text is "2 3.5".
        Assert.Equal(where, FormattableString.Invariant($"{made.First<Knob>()!.Where.X} {made.First<Knob>()!.Where.Y}"));
        Assert.Equal(children, string.Join(" ", ((Transform[])[.. made.Transform.Children]).Select(child => child.Object.Name)));
        Assert.Equal(colours, made.First<Lamp>()!.Colours.Length);
    }

    /// <summary>
    /// The misspelt names must be answered with the nearest known one. A sum has to begin with the
    /// value and then add to it, so "$width / 2" and "0.5 + $width" are both refused.
    /// </summary>
    [Theory]
    [InlineData("""{ "template": "shelf", "values": { "widht": 4 } }""", "shelf leaves no value \"widht\" open; did you mean \"width\"?")]
    [InlineData("""{ "name": "x", "values": { "width": 4 }, "at": ["$widht", 0] }""", "the template has no value \"$widht\"; did you mean \"width\"?")]
    [InlineData("""{ "name": "x", "values": { "width": 4 }, "at": ["$width / 2", 0] }""", "\"$width / 2\" is no sum such as \"$width + 5\"")]
    [InlineData("""{ "name": "x", "values": { "width": 4 }, "at": ["0.5 + $width", 0] }""", "\"0.5 + $width\" is no sum such as \"$width + 5\"")]
    [InlineData("""{ "template": "shelf", "values": { "width": "wide" } }""", "\"wide\" stands where a number is expected")]
    public void AValueThatNobodyKnowsIsTold(string thing, string message)
    {
        folder.Write("templates/Twist.jsonc", thing);
        // The recipe is a single line of text, hence place (1). Other complaints may stand beside
        // the expected one.
        Assert.Contains(Mistakes(), line => line.Contains("Twist.jsonc(1)") && line.Contains(message));
    }

    [Fact]
    public void ARoomBeginsWhereItsScenePlacesItAndIsAsWideAsItSays()
    {
        folder.Write("assets/rooms.jsonc", """{ "WFGeneralGameManager": { "rooms": ["Hall", { "RoomName": "Attic", "DisableSliderInThisRoom": true }] } }""");
        folder.Write("locations/home/Hall.jsonc", """{ "values": { "width": 20.5 }, "WFRoom": "$name" }""");
        // Attic takes "$name" from Hall's WFRoom but resolves it to its own name, and replaces the
        // width.
        folder.Write("locations/home/Attic.jsonc", """{ "template": "Hall", "values": { "width": 13.5 } }""");
        folder.Write("locations/home/Home.jsonc", """{ "objects": [{ "WFGameManager": { "managers": "rooms" } }, { "template": "Hall", "at": [60, 0] }, { "template": "Attic", "at": [100, 0] }] }""");
        Assert.Equal([], Mistakes());
        Resources.Add(ContentPack.Open(Path.Combine(folder.Output, "world.pack")));

        var rooms = Resources.Get<WFGeneralGameManager>("rooms")!.rooms;

        // The left limit is where the scene places the room and the right one adds its width: 60 +
        // 20.5 = 80.5 and 100 + 13.5 = 113.5.
        Assert.Equal(["Hall 60 80.5", "Attic 100 113.5"], rooms.Select(room => FormattableString.Invariant($"{room.RoomName} {room.leftLimit} {room.rightLimit}")));
    }

    /// <summary>
    /// Both listed rooms are 20.5 wide, so Hall at 60 ends at 80.5 and an Attic at 70 overlaps it.
    /// In the last case Attic ends at 120.5, before Cellar at 140, which leaves the unlisted name
    /// as the only mistake.
    /// </summary>
    [Theory]
    [InlineData("""{ "template": "Hall", "at": [60, 0] }""", "home/Home does not place \"Attic\"", "Attic.jsonc: no scene beside it places this room")]
    [InlineData("""{ "template": "Hall", "at": [60, 0] }, { "template": "Attic", "at": [70, 0] }""", "\"Attic\" begins at 70, and \"Hall\" before it ends at 80.5")]
    [InlineData("""{ "template": "Hall", "at": [60, 0] }, { "template": "Attic", "at": [100, 0] }, { "template": "Cellar", "at": [140, 0] }""", "Home.jsonc(1): Cellar: no room in rooms.jsonc is called \"Cellar\"")]
    public void ARoomThatNobodyCouldEnterIsTold(string placed, params string[] messages)
    {
        folder.Write("assets/rooms.jsonc", """{ "WFGeneralGameManager": { "rooms": ["Hall", "Attic"] } }""");
        folder.Write("templates/Room.jsonc", """{ "values": { "width": 20.5 }, "WFRoom": "$name" }""");
        // Cellar gets a file only where the scene places it, so the other cases have no room
        // beyond the two listed.
        foreach (var room in (string[])["Hall", "Attic", .. placed.Contains("Cellar") ? ["Cellar"] : Array.Empty<string>()]) folder.Write($"locations/home/{room}.jsonc", """{ "template": "Room" }""");
        folder.Write("locations/home/Home.jsonc", $$"""{ "objects": [{ "WFGameManager": { "managers": "rooms" } }, {{placed}}] }""");
        // Assert.Collection wants one complaint for each message, in the same order, so an extra
        // complaint fails the test too.
        Assert.Collection(Mistakes(), [.. messages.Select(message => new Action<string>(line => Assert.Contains(message, line)))]);
    }
}
