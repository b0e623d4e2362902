namespace Wrenfold.Builder.Tests;

public sealed class SceneBuilderTests : IDisposable
{
    const string Lamp = """
        {
          // Shines in every room.
          "layer": "L_INTERACTIVE",
          "Lamp": { "Bright": 0.5, "Colours": ["#ff0000", "#00ff0080"], "Cord": "cord" },
          "children": [{ "name": "cord", "Knob": {}, "at": [0, -1, 2] }],
        }
        """;

    readonly TemporaryFolder folder = new();
    readonly string shipped = Folders.Shipped;

    public void Dispose()
    {
        Folders.Shipped = shipped;
        folder.Dispose();
    }

    Build Run()
    {
        var build = new Build(folder.Content, folder.Output);
        build.Run(() => [new SceneBuilder()]);
        return build;
    }

    /// <summary>What was built, with the scene of the home on the stage.</summary>
    ContentPack OpenHome(Stage stage)
    {
        var pack = ContentPack.Open(Path.Combine(folder.Output, "world.pack"));
        Resources.Add(pack);
        Scenes.Source = Resources.ScenesOf("home");
        Scenes.Load("Home");
        stage.Frames(1);
        return pack;
    }

    [Fact]
    public void ASceneComesBackAsItWasWritten()
    {
        using var stage = new Stage();
        folder.Write("templates/lights/lamp.jsonc", Lamp);
        folder.Write("assets/plan.jsonc", """{ "Plan": { "Steps": [{ "Name": "one" }, { "class": "LongStep", "Name": "two", "Seconds": 3 }] } }""");
        folder.Write("locations/home/Hall.jsonc", """
            {
              "turn": 90,
              "children": [
                { "template": "lamp", "at": [[1, 2], [3, 4]], "Lamp": { "Bright": 1 }, "set": { "cord": { "active": false, "scale": 2 } } },
                { "name": "switch", "Knob": { "Turns": "lamp 2", "Spare": "lamp", "Plan": "plan", "Kind": "Second", "Path": [[0, 1], [2, 5]], "Where": [1, 2, 3] } },
              ],
            }
            """);
        folder.Write("locations/home/Home.jsonc", """{ "number": 1, "objects": [{ "template": "Hall", "tag": "room", "id": 7 }, { "name": "sky", "static": true, "saved": false }] }""");
        folder.Write("locations/home/Loader.jsonc", """{ "number": 0, "objects": [] }""");

        Assert.Equal([], Run().Mistakes.Lines());
        using var pack = OpenHome(stage);
        Assert.Equal(["Loader", "Home"], Scenes.Source!.SceneNames);

        var hall = Scenes.ByName("Hall")!;
        Assert.Equal(("room", 90f), (hall.Tag, hall.Transform.LocalAngles.Z));
        var lamps = hall.AllBelow<Lamp>();
        Assert.Equal(["lamp", "lamp 2"], lamps.Select(lamp => lamp.Name));
        Assert.Equal(new Vector3(3, 4, 0), lamps[1].Transform.LocalPosition);
        Assert.Equal(1, lamps[1].Bright);
        Assert.Equal(Color.Red, lamps[1].Colours[0]);
        Assert.Same(lamps[1].Transform.Child("cord")!.Object.First<Knob>(), lamps[1].Cord);
        Assert.False(lamps[1].Cord!.Object.Active);
        Assert.Equal(new Vector3(2, 2, 1), lamps[1].Cord!.Transform.LocalScale);
        Assert.Equal(Layers.Number("L_INTERACTIVE"), lamps[0].Object.Layer);
        Assert.True(lamps[0].Object.Has<Plug>());

        var knob = hall.Transform.Child("switch")!.Object.First<Knob>()!;
        Assert.Same(lamps[1], knob.Turns);
        Assert.Equal((LampKind.Second, new Vector3(1, 2, 3), 3f), (knob.Kind, knob.Where, knob.Path!.At(1)));
        Assert.Equal(3, Assert.IsType<LongStep>(knob.Plan!.Steps[1]).Seconds);
        Assert.Same(knob.Plan, Resources.Get<Plan>("plan"));
        Assert.True(Scenes.ByName("sky")!.NeverSaved);

        var template = Resources.Get<Template>("lamp")!;
        Assert.Equal(0.5f, template.Copy().First<Lamp>()!.Bright);
        Assert.Equal(3, Scenes.All<Lamp>().Count);
        var numbers = Scenes.All<Lamp>().Take(2).Select(lamp => lamp.Number).ToList();
        Assert.Equal(2, numbers.Distinct().Count(number => number is not (0 or -1)));
    }

    [Fact]
    public void ASoundThatIsGoneIsMissedAtOnce()
    {
        const string recipe = """{ "knock": { "kind": "touch", "layers": [{ "play": "wood" }] } }""";
        folder.Write("sounds/doors.jsonc", recipe);
        folder.Write("templates/door.jsonc", """{ "SoundSource": "knock" }""");
        Assert.Equal([], Build());
        folder.Write("sounds/doors.jsonc", recipe.Replace("knock", "knocks"));
        Assert.Contains("there is no SoundClip \"knock\"; did you mean \"knocks\"?", Assert.Single(Build()));

        IEnumerable<string> Build()
        {
            var build = new Build(folder.Content, folder.Output);
            build.Run(() => [new Wrenfold.Builder.Sounds.SoundBuilder(), new SceneBuilder()]);
            return build.Mistakes.Lines();
        }
    }

    [Fact]
    public void WhatIsHandedOverIsWrittenPlainly()
    {
        using var stage = new Stage();
        folder.Write("locations/home/Home.jsonc", """
            {
              "objects": [{
                "name": "bell",
                "ContentMachine": { "States": { "Name": "still", "Links": { "Event": "ring", "To": "still" } } },
                "CallAction": [{ "State": "still", "Method": "Send", "Value": "ring" }, { "State": "still", "Method": "Twist", "Value": true }, { "State": "still", "Method": "Twist", "Value": 2.5 }]
              }]
            }
            """);
        Assert.Equal([], Run().Mistakes.Lines());
        using var pack = OpenHome(stage);
        Assert.Equal(["ring", true, 2.5f], Scenes.All<CallAction>().Select(action => action.Value.Boxed));
    }

    [Theory]
    [InlineData("locations/home/Hall.jsonc", "[1, 2]", "[1, 3]")]
    [InlineData("templates/lamp.jsonc", "0.5", "0.6")]
    [InlineData("templates/lamp.jsonc", "\"children\"", "\n\"children\"")]
    [InlineData("templates/socket.jsonc", "Lamp", "Knob")]
    [InlineData("assets/plan.jsonc", "one", "two")]
    [InlineData("templates/toys.jsonc", "ball", "lamp")]
    [InlineData("templates/toys.jsonc", "\"name\": \"cube\"", "\"name\": \"big cube\"")]
    [InlineData("templates/toys.jsonc", "\"id\": 9", "\"id\": 8")]
    public void WhatIsKeptOfTheLastBuildChangesNothing(string file, string old, string changed)
    {
        folder.Write("templates/lamp.jsonc", Lamp);
        folder.Write("templates/socket.jsonc", """{ "Lamp": {}, "SpriteDisplay": "socket" }""");
        folder.Write("templates/outlet.jsonc", """{ "template": "socket" }""");
        folder.Write("templates/toys.jsonc", """{ "templates": { "ball": { "name": "ball" }, "cube": { "name": "cube" }, "bulb": { "id": 9, "Lamp": {} } } }""");
        folder.Write("assets/plan.jsonc", """{ "Plan": { "Steps": [{ "Name": "one" }] } }""");
        folder.Write("locations/home/Hall.jsonc", """
            { "children": [{ "template": "lamp", "at": [1, 2] }, { "name": "switch", "Knob": { "Plan": "plan", "Turns": "outlet" } }, { "name": "lamp-hole", "WFObjectsSocket": "bulb" }] }
            """);
        folder.Write("locations/home/Home.jsonc", """{ "number": 1, "objects": [{ "template": "Hall" }, { "template": "cube" }, { "template": "bulb" }] }""");
        folder.Write("locations/farm/Farm.jsonc", """{ "number": 1, "objects": [{ "template": "lamp" }, { "template": "bulb" }] }""");
        Run();

        folder.Write(file, File.ReadAllText(Path.Combine(folder.Content, file)).Replace(old, changed));
        var again = Run();
        var anew = new Build(folder.Content, folder.Output + "-anew");
        anew.Run(() => [new SceneBuilder()]);

        Assert.Equal(anew.Mistakes.Lines(), again.Mistakes.Lines());
        Assert.Equal(anew.Uses.Select(use => $"{use}").Order(), again.Uses.Select(use => $"{use}").Order());
        Assert.Equal(File.ReadAllBytes(anew.PathOf("world.pack")), File.ReadAllBytes(again.PathOf("world.pack")));
    }

    [Fact]
    public void AssetsAreLoadedOnceAndKnownByLastingNumbers()
    {
        using var stage = new Stage();
        folder.Write("assets/plans.jsonc", """{ "assets": { "long": { "Plan": { "Steps": "one" } }, "short": { "Plan": {} } } }""");
        folder.Write("templates/cup.jsonc", """{ "Plug": {} }""");
        Assert.Equal([], Run().Mistakes.Lines());
        var pack = ContentPack.Open(Path.Combine(folder.Output, "world.pack"));
        Resources.Add(pack);

        var plan = Resources.Get<Plan>("plans/long")!;
        Assert.Equal(("one", true), (Assert.Single(plan.Steps).Name, plan.IsOn));
        Assert.Same(plan, Resources.Get<Plan>("long"));
        Assert.Same(plan, Resources.ByNumber(Resources.NumberOf(plan)));
        Assert.Equal(0, Resources.NumberOf(new Plan()));
        Assert.Equal(2, Resources.All<Plan>("plans/").Count);

        var number = Resources.Get<Template>("cup")!.InstanceNumber;
        var used = Resources.Get<Template>("cup")!;
        Resources.UnloadUnused();
        Assert.Equal(number, Resources.Get<Template>("cup")!.InstanceNumber);
        GC.KeepAlive(used);

        Resources.Drop(pack, unload: true);
        Assert.False(plan.IsOn);
    }

    [Theory]
    [InlineData("""{ "Lmap": {} }""", "there is no component Lmap; did you mean \"Lamp\"?")]
    [InlineData("""{ "Fitting": {} }""", "there is no component Fitting")]
    [InlineData("""{ "Wire": {} }""", "the component Wire needs a constructor without parameters")]
    [InlineData("""{ "Knob": { "Ticks": 3 } }""", "its field \"Ticks\" is readonly, so that content cannot set it")]
    [InlineData("""{ "Knob": { "turned": 3 } }""", "its field \"turned\" is private: content sets public ones, and those marked [Stored]")]
    [InlineData("""{ "Lamp": { "Brigt": 1 } }""", "Lamp: it has no field \"Brigt\"; did you mean \"Bright\"?")]
    [InlineData("""{ "Lamp": { "Bright": 1, "Bright": 2 } }""", "\"Bright\" stands here twice")]
    [InlineData("""{ "Lamp": { "Bright": "much" } }""", "Lamp/Lamp.Bright: \"much\" stands where a number is expected")]
    [InlineData("""{ "Lamp": { "Number": 0 } }""", "an id is a whole number, but neither 0 nor -1")]
    [InlineData("""{ "Lamp": { "Colours": ["red"] } }""", "\"red\" is no colour such as")]
    [InlineData("""{ "Knob": { "Kind": "Secnd" } }""", "there is no LampKind \"Secnd\"; did you mean \"Second\"?")]
    [InlineData("""{ "Knob": { "Where": [1] } }""", "a list stands where 2 or 3 numbers in [ ] are expected")]
    [InlineData("""{ "Knob": { "Where": [1, "two"] } }""", "\"two\" stands where a number is expected")]
    [InlineData("""{ "Knob": { "Turns": "lmp" } }""", "there is no Lamp \"lmp\"; did you mean \"lamp\"?")]
    [InlineData("""{ "Knob": { "Turns": "Lamp" }, "Lamp": {} }""", "there is no Lamp \"Lamp\"; did you mean \".\"?")]
    [InlineData("""{ "Knob": { "Turns": "flor" } }""", "there is no Lamp \"flor\"")]
    [InlineData("""{ "Knob": { "Turns": "floor" } }""", "floor has no Lamp")]
    [InlineData("""{ "Knob": { "Plan": "pln" } }""", "there is no Plan \"pln\"; did you mean \"plan\"?")]
    [InlineData("""{ "Knob": { "Anything": "plan" } }""", "\"plan\" can mean the template lights/plan or the asset plan: write more of the name")]
    [InlineData("""{ "Knob": { "Click": "click" } }""", "there is no SoundClip \"click\"")]
    [InlineData("""{ "Knob": { "Calls": "Twsit" } }""", "no component has a method \"Twsit\"; did you mean \"Twist\"?")]
    [InlineData("""{ "template": "lights/lam" }""", "there is no template \"lights/lam\"; did you mean \"lights/lamp\"?")]
    [InlineData("""{ "template": "lamp", "set": { "chord": null } }""", "there is no \"chord\" below it; did you mean \"cord\"?")]
    [InlineData("""{ "template": "lamp", "set": { "cord": "lamp" } }""", "\"lamp\" stands where an object is expected")]
    [InlineData("""{ "name": "x", "plce": [1, 2] }""", "an object has no \"plce\"")]
    [InlineData("""{ "name": "x", "position": [1, 2] }""", "an object has no \"position\", only at, turn, scale, ")]
    [InlineData("""{ "name": "x", "layer": "L_FLOR" }""", "there is no layer \"L_FLOR\"; did you mean \"L_FLOOR\"?")]
    [InlineData("""{ "name": "x", "active": 1 }""", "\"active\" is true or false")]
    [InlineData("""{ "at": [1, 2] }""", "needs a \"name\"")]
    [InlineData("""{ "name": "x", "": 1 }""", "a field needs a name")]
    [InlineData("""{ "name": "x", "copies": -1 }""", "-1 stands where a number of copies is expected")]
    [InlineData("""{ "name": "x", "GPSMapGame": {} }""", "this house in the town needs a \"place\"")]
    [InlineData("""{ "name": "x", "GPSMapGame": "com.lanterby.home" }, { "name": "y", "GPSMapGame": "com.lanterby.home" }""", "the place \"home\" has another house in the town")]
    [InlineData("""{ "name": "x" """, "this is no valid JSON")]
    [InlineData("""{ "name": "x }""", "this is no valid JSON: a text ends with a quotation mark in its own line")]
    public void AMistakeIsNamedWithItsPlaceAndWhatWouldFit(string thing, string message)
    {
        folder.Write("templates/lights/lamp.jsonc", Lamp);
        folder.Write("templates/lights/plan.jsonc", Lamp);
        folder.Write("assets/plan.jsonc", """{ "Plan": {} }""");
        folder.Write("locations/home/Home.jsonc", $$"""
            {
              "objects": [
                { "template": "lamp", "name": "lamp" },
                { "name": "floor" },
                {{thing}}
              ]
            }
            """);

        var line = Assert.Single(Run().Mistakes.Lines());

        Assert.Contains(message, line);
        Assert.Contains(message.Contains("JSON") ? "Home.jsonc(" : "Home.jsonc(5)", line);
    }

    [Fact]
    public void AFileWithAnotherEndingIsNotPassedOverInSilence()
    {
        folder.Write("templates/cup.json", """{ "name": "cup" }""");
        Assert.Contains("templates/cup.json: only files with the ending .jsonc", Assert.Single(Run().Mistakes.Lines()));
    }

    [Fact]
    public void ANameThatManyPlacesHaveIsNotListedWithAllOfThem()
    {
        foreach (var place in (string[])["airport", "beach", "cinema", "farm"]) folder.Write($"locations/{place}/Title.jsonc", Lamp);
        folder.Write("locations/home/Home.jsonc", """{ "objects": [{ "template": "Title" }] }""");

        Assert.Contains("can mean airport/Title in ", Assert.Single(Run().Mistakes.Lines()));
        Assert.DoesNotContain("cinema", Assert.Single(Run().Mistakes.Lines()));
    }

    [Fact]
    public void AMaterialChangesValuesOfAnother()
    {
        using var stage = new Stage();
        folder.Write("shaders/Glow.glsl", "uniform vec4 _Color = vec4(1);\nvec4 paint() { return _Color; }");
        folder.Write("assets/red.jsonc", """{ "MaterialContent": { "Base": "Glow", "Values": { "Name": "_Color", "Color": "#ff0000" } } }""");
        folder.Write("templates/lamp.jsonc", """{ "SpriteDisplay": { "SharedMaterial": "red" } }""");
        var build = new Build(folder.Content, folder.Output);
        build.Run(() => [new Copies([]), new SceneBuilder()]);
        Assert.Equal([], build.Mistakes.Lines());
        Folders.Shipped = folder.Output;
        Resources.Open();

        var material = Resources.Get<Template>("lamp")!.Root.First<SpriteDisplay>()!.SharedMaterial!;

        Assert.Equal(("Glow", Color.Red), (material.Shader.Name, material.Color));
        Assert.Same(material, Resources.ByNumber(Resources.NumberOf(material)));
    }

    [Fact]
    public void TwoObjectsNeverHaveTheSameNumber()
    {
        folder.Write("locations/home/Home.jsonc", """
            {
              "objects": [
                { "name": "a", "id": 5, "Lamp": {} },
                { "name": "b", "id": 5, "Lamp": {} }
              ]
            }
            """);

        Assert.Contains("Home.jsonc(4): b: its id 5 is that of home/Home/a too", Assert.Single(Run().Mistakes.Lines()));
    }

    [Fact]
    public void TwoSaversOnOneObjectHaveNumbersOfTheirOwn()
    {
        using var stage = new Stage();
        folder.Write("locations/home/Home.jsonc", """{ "objects": [{ "name": "a", "id": 5, "Lamp": {}, "DimLamp": {} }] }""");

        Assert.Equal([], Run().Mistakes.Lines());
        using var pack = OpenHome(stage);

        Assert.Equal([true, false], Scenes.All<Lamp>().Select(static lamp => lamp.Number == 5));
    }

    /// <summary>By this a saved world learns what is new in its rooms.</summary>
    [Fact]
    public void ARoomKnowsWhichOfItsPiecesHaveChanged()
    {
        int[] LooksWith(string bench)
        {
            using var stage = new Stage();
            folder.Write("assets/rooms.jsonc", """{ "WFGeneralGameManager": { "rooms": [{ "RoomName": "Hall", "leftLimit": 0, "rightLimit": 20 }] } }""");
            folder.Write("locations/home/Hall.jsonc", $$"""
                { "active": false, "WFRoom": { "RoomTag": "Hall", "SaveHierarchy": "things" }, "children": [{ "name": "things", "children": [{ "name": "lamp", "at": [1, 2] }, {{bench}}] }] }
                """);
            folder.Write("locations/home/Home.jsonc", """{ "number": 0, "objects": [{ "template": "Hall" }] }""");
            Assert.Equal([], Run().Mistakes.Lines());
            using var pack = OpenHome(stage);
            return [.. Scenes.All<Wrenfold.Core.RoomEdition>(inactiveToo: true).Single().pieces.Select(static piece => piece.look)];
        }

        var looks = LooksWith("""{ "name": "bench", "children": [{ "name": "seat" }] }""");
        Assert.Equal(looks, LooksWith("""{ "children": [{ "name": "seat" }],  "name": "bench" }"""));
        var changed = LooksWith("""{ "name": "bench", "children": [{ "name": "seat", "at": [0, 1] }] }""");
        Assert.Equal(looks[0], changed[0]);
        Assert.NotEqual(looks[1], changed[1]);
    }

    [Fact]
    public void PicturesGoToTheRoomsThatNeedThem()
    {
        folder.Write("templates/bubble.jsonc", """{ "SpriteDisplay": "bubble" }""");
        folder.Write("templates/spare.jsonc", """{ "SpriteDisplay": "spare" }""");
        folder.Write("locations/home/Bath.jsonc", """{ "SpriteDisplay": "tiles", "Knob": { "Bubbles": "bubble" } }""");
        folder.Write("locations/home/Home.jsonc", """{ "objects": [{ "template": "Bath" }, { "SpriteDisplay": "sky" }] }""");

        var uses = Run().Uses.Select(use => $"{use.Atlas}: {use.Drawing}").Order();

        Assert.Equal(["home/Bath: bubble", "home/Bath: tiles", "home: sky", "shared: spare"], uses);
    }
}

enum LampKind { First, Second }

[Requires(typeof(Plug))]
class Lamp : Behaviour
{
    [Identity] public int Number;
    public float Bright;
    public Color[] Colours = [];
    public Knob? Cord;
}

class DimLamp : Lamp;

abstract class Fitting : Component;

class Plug : Fitting;

class Wire(int length) : Component
{
    public int Length => length;
}

class Knob : Component
{
    public Lamp? Turns;
    public Template? Bubbles;
    public SceneObject? Spare;
    public Plan? Plan;
    public EngineObject? Anything;
    public SoundClip? Click;
    public LampKind Kind;
    public Curve? Path;
    public Vector3 Where;
    [MethodName] public string Calls = "";

    public readonly int Ticks = 12;
    int turned;

    void Twist()
    {
        turned++;
        Where = -Where;
    }
}

class Plan : DataAsset
{
    public List<PlanStep> Steps = [];

    public bool IsOn { get; private set; }

    protected override void SwitchedOn() => IsOn = true;
    protected override void SwitchedOff() => IsOn = false;
}

[Record]
class PlanStep
{
    public string Name = "";
}

[Record]
class LongStep : PlanStep
{
    public int Seconds;
}
