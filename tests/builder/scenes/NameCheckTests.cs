namespace Wrenfold.Builder.Tests;

public sealed class NameCheckTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    IEnumerable<string> Mistakes()
    {
        var build = new Build(folder.Content, folder.Output);
        build.Run(() => [new SceneBuilder()]);
        return build.Mistakes.Lines();
    }

    const string Lamp = """
        "ContentMachine": {
          "States": [{ "Name": "off", "Links": { "Event": "OnPointerDown", "To": "on" } }, { "Name": "on", "Links": { "Event": "tired", "To": "off" } }]
        },
        """;

    [Theory]
    [InlineData("""{ "ContentMachine": { "States": { "Name": "off", "Links": { "Event": "OnPointerDwn", "To": "off" } } } }""", "nothing sends the event \"OnPointerDwn\"; did you mean \"OnPointerDown\"?")]
    [InlineData("""{ "ContentMachine": { "States": { "Name": "off", "Links": { "Event": "OnPointerDown", "To": "of" } } } }""", "the machine has no state \"of\"; did you mean \"off\"?")]
    [InlineData("""{ "ContentMachine": { "States": { "Name": "off" } }, "ShowAction": { "State": "offf" } }""", "the machine has no state \"offf\"; did you mean \"off\"?")]
    [InlineData("""{ "name": "x", "ShowAction": { "State": "off" } }""", "there is no ContentMachine beside it")]
    [InlineData("""{ "ContentMachine": { "States": "off" }, "EventListener": { "State": "off", "targetObject": { "Kind": "WFSocket" }, "eventName": "OnRecievedObject" } }""", "WFSocket has no event \"OnRecievedObject\"; did you mean \"OnReceivedObject\"?")]
    [InlineData("""{ "WFSocket": { "socketTag": "Home\\Kye" } }""", "nothing fits into a region with the tag \"Home\\\\Kye\"; did you mean \"Home\\\\Key\"?")]
    [InlineData("""{ "WFDraggableObject": { "socketTags": ["Default\\CharLeftHnd"] } }""", "no socket or region has the tag \"Default\\\\CharLeftHnd\"; did you mean \"Default\\\\CharLeftHand\"?")]
    [InlineData("""{ "WFRoom": "Kitchn" }""", "no room in rooms.jsonc is called \"Kitchn\"; did you mean \"Kitchen\"?")]
    [InlineData("""{ "at": [5, 0], "WFRoom": "Kitchen" }""", "it stands at 5, but its limits begin at 60: see rooms.jsonc(1)")]
    [InlineData("""{ "at": [60, 0], "WFRoom": "Kitchen", "children": [{ "name": "things", "children": [{ "name": "ball", "at": [200, 1] }, { "name": "bat", "at": [10, 1] }] }] }""", "ball: it stands at 200, 1, far outside its room, which is 20 wide")]
    [InlineData("""{ "at": [60, 0], "WFRoom": { "RoomTag": "Kitchen", "PreviousRoom": "Menu" } }""", "no room in rooms.jsonc is called \"Menu\"")]
    [InlineData("""{ "WFRoomNavigator": { "goToRoom": "Kitchhen" } }""", "no room in rooms.jsonc is called \"Kitchhen\"; did you mean \"Kitchen\"?")]
    [InlineData("""{ "template": "apple" }""", "or toys/apple in ")]
    public void ANameThatNothingHasIsToldWithItsPlace(string thing, string message)
    {
        folder.Write("assets/rooms.jsonc", """{ "WFGeneralGameManager": { "rooms": [{ "RoomName": "Kitchen", "leftLimit": 60, "rightLimit": 80 }] } }""");
        folder.Write("templates/toys.jsonc", """{ "templates": { "apple": { "name": "a" } } }""");
        folder.Write("templates/food.jsonc", """{ "templates": { "apple": { "name": "b" } } }""");
        folder.Write("locations/home/Home.jsonc", $$"""
            {
              "objects": [
                { "WFGameManager": { "managers": ["rooms"] } },
                { "name": "lamp", {{Lamp.ReplaceLineEndings(" ")}} "EventListener": { "State": "on", "calledEvent": "tired" } },
                { "WFSocket": { "socketTag": "Home\\Key" } },
                { "WFDraggableObject": { "socketTags": ["Home\\Key"] } },
                {{thing}}
              ]
            }
            """);

        var line = Assert.Single(Mistakes());

        Assert.Contains("Home.jsonc(7)", line);
        Assert.Contains(message, line);
    }

    [Fact]
    public void APlaceWithoutAHouseInTheTownIsTold()
    {
        folder.Write("locations/home/Home.jsonc", """{ "objects": [{ "GPSMapGame": { "androidIdentifier": "com.lanterby.home", "gameName": "Home" } }] }""");
        folder.Write("locations/farm/Farm.jsonc", """{ "objects": [] }""");

        Assert.Contains("the place \"farm\" has no house", Assert.Single(Mistakes()));
    }

    [Fact]
    public void APlaceIsNotCalledLikeWhatAllShare()
    {
        folder.Write("locations/pets/Pets.jsonc", """{ "objects": [] }""");
        folder.Write("locations/farm/Farm.jsonc", """{ "objects": [] }""");
        folder.Write("templates/pets.jsonc", """{ "templates": { "dog": { "name": "dog" } } }""");
        folder.Write("assets/pets.jsonc", """{ "assets": { "walk": { "AnimatorContent": {} } } }""");
        folder.Write("assets/farm.jsonc", """{ "WFGeneralGameManager": { "rooms": [] } }""");

        Assert.Collection(Mistakes(),
            line => Assert.Contains("assets/pets.jsonc(1): all places share these assets, but one is called \"pets\" as well", line),
            line => Assert.Contains("templates/pets.jsonc(1): all places share these templates, but one is called \"pets\" as well", line));
    }

    [Theory]
    [InlineData("""{ "name": "sparks", "WFEInstantiateParticleSystem": "sparks" }""", "sparks would copy itself without end")]
    [InlineData("""{ "name": "wood", "WFEChoppingWood": { "particle": { "target": "sparks" } } }""", "nothing near wood is called \"sparks\", and the template of that name is in no room; did you mean \"fire/spark\"?")]
    [InlineData("""{ "name": "bell", "ShowAction": { "State": "on", "Target": "window" }, "ContentMachine": { "States": "on" } }""", "a save of Hall/things loses Hall/window, which is not saved with it")]
    [InlineData("""{ "name": "cup", "WFDraggableObject": {}, "ShowAction": { "State": "on", "Target": "fire" }, "ContentMachine": { "States": "on" } }""", "cup loses Hall/things/fire when it is carried to another place: ShowAction.Target has to be an RObject or RComponent")]
    [InlineData("""{ "name": "cup", "WFDraggableObject": {}, "WFEChoppingWood": { "particle": { "target": "fire" } } }""", "give fire a WFIdentifier")]
    [InlineData("""{ "name": "cup", "WFDraggableObject": {}, "WFEChoppingWood": { "particle": { "target": "fire/spark" } } }""", null)]
    [InlineData("""{ "name": "rain", "saved": false, "WFEChoppingWood": { "particle": { "target": "fire" } } }""", "rain is not saved, and loses Hall/things/fire, which each day brings anew: give fire a WFIdentifier")]
    [InlineData("""{ "name": "rain", "saved": false, "WFEChoppingWood": { "particle": { "target": "fire/spark" } } }""", null)]
    [InlineData("""{ "name": "cup", "ShowAction": { "State": "on", "Target": "fire" }, "ContentMachine": { "States": "on" } }""", null)]
    public void AReferenceThatPlayWouldLoseIsTold(string thing, string? message)
    {
        folder.Write("templates/care.jsonc", """{ "templates": { "sparks": { "name": "sparks" } } }""");
        folder.Write("assets/home.jsonc", """{ "WFGeneralGameManager": { "rooms": [{ "RoomName": "Hall", "leftLimit": 0, "rightLimit": 20 }] } }""");
        folder.Write("locations/home/Hall.jsonc", $$"""
            {
              "WFRoom": { "RoomTag": "Hall", "SaveHierarchy": "things" },
              "children": [
                { "name": "window" },
                { "name": "things", "children": [{ "name": "fire", "children": [{ "name": "spark", "WFIdentifier": {} }] }, {{thing}}] }
              ]
            }
            """);
        folder.Write("locations/home/Home.jsonc", """{ "objects": [{ "template": "Hall", "at": [0, 0] }] }""");

        if (message == null) Assert.Empty(Mistakes());
        else Assert.Contains(message, Assert.Single(Mistakes()));
    }

    [Fact]
    public void AMissingCommaIsToldAlone()
    {
        folder.Write("templates/toys.jsonc", "{ \"templates\": {\n\"apple\": { \"name\": \"a\" }\n\"pear\": { \"name\": \"b\" } } }");
        folder.Write("locations/home/Home.jsonc", """{ "objects": [{ "template": "apple" }, { "template": "toys/pear" }] }""");

        Assert.Contains("toys.jsonc(3): this is no valid JSON", Assert.Single(Mistakes()));
    }

    [Fact]
    public void AnAnimatorLeadsToStatesThatItHas()
    {
        folder.Write("assets/lid.jsonc", """
            { "AnimatorContent": { "Layers": { "States": [{ "Name": "open", "Links": { "To": "shut" } }, { "Name": "closed", "Links": { "To": "open", "When": "pushed" } }] } } }
            """);

        Assert.Collection(Mistakes(), line => Assert.Contains("lid.jsonc(1): lid: the animator has no value \"pushed\"", line), line => Assert.Contains("the layer has no state \"shut\"", line));
    }
}
