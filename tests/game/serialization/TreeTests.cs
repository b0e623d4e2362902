/*
 * Saves trees of objects and loads them again, comparing the two as text, by references or byte
 * for byte. Trees does the saving and loading, while Stage or Location supplies the scene. Besides
 * plain round trips, the tests cover what a save leaves out, how references inside and outside the
 * tree come back, in which state parts wake, and what a failed save or load leaves in the shared
 * serializer.
 */
namespace Wrenfold.Tests;

public class TreeTests
{
    /// <summary>Particles are made anew, and these two stand in every tree anyway.</summary>
    static readonly Type[] others = [typeof(ParticleEffect), typeof(ParticleDisplay), typeof(Transform), typeof(LayoutRect)];

    [Fact]
    public void EverySettingOfEveryComponentSurvives()
    {
        using var stage = new Stage();
        var trees = new Trees();
        var asleep = new SceneObject("asleep") { Active = false };
        // The list is copied, so the loop does not depend on the table staying unchanged while
        // components are made.
        foreach (var info in ClassTable.All.ToList())
        {
            if (!info.CanMake || !info.Type.IsAssignableTo(typeof(Component)) || others.Contains(info.Type)) continue;
            // Both the thing and its copy hang below the same inactive object. That keeps them
            // asleep and gives them equal paths, which Describe prints for references.
            var thing = new SceneObject(info.Name, asleep);
            var part = thing.Add(info);
            if (part is Behaviour behaviour) behaviour.Enabled = false;
            trees.Fill(part, thing);
            var before = Trees.Describe(thing);
            var back = trees.Load(trees.Save(thing), asleep.Transform)[0]!;
            Assert.Equal(before, Trees.Describe(back));
            // The tested component was added last, so it is looked for at the end. For parts that
            // are no Behaviour both sides are null.
            Assert.Equal((part as Behaviour)?.Enabled, (back.Part(back.PartCount - 1) as Behaviour)?.Enabled);
        }
    }

    [Fact]
    public void ARoomComesBackAsItWas()
    {
        using var location = new Location();
        var trees = new Trees();
        var room = new SceneObject("shelf") { Tag = "Furniture", SaveFlags = 16, IsStatic = true };
        room.Transform.LocalPosition = new(5, -1, 0);
        room.Transform.LocalAngles = new(0, 0, -90);
        for (var i = 0; i < 3; i++)
        {
            var thing = Location.Thing("thing" + i, new(i, i)).Object;
            thing.Transform.Parent = room.Transform;
            trees.Asset(thing.FirstBelow<SpriteDisplay>()!.Sprite!);
        }
        Location.Socket("socket", new(2, 3), socket => socket.Object.First<BoxCollider>()!.Enabled = false).Transform.Parent = room.Transform;
        room.Transform.Children[1].Object.Active = false;
        room.Transform.Children[0].LocalScale = new(-1, 1, 1);

        var before = Trees.Describe(room);
        var back = trees.Renew(room);
        // A negative zero may come back as plain zero, so a "-0" at the end of a printed vector is
        // evened out first. The text before was taken early, because Renew removes the room.
        Assert.Equal(before.Replace("-0>", "0>"), Trees.Describe(back));
        Assert.False(back.FirstBelow<WFSocket>()!.Object.First<BoxCollider>()!.Enabled);
        // Lets the loaded room run for three frames, so that parts which only look right get a
        // chance to fail.
        location.stage.Frames(3);
    }

    [Fact]
    public void WhatIsHeldComesBackFreeAndWhatGoesStaysAway()
    {
        using var stage = new Stage();
        var trees = new Trees();
        var room = new SceneObject("room");
        var box = room.Add<BoxCollider>();
        new Hold().Take(box);
        room.Add<BoxCollider>().Offset = Vector2.One;
        var machine = room.Add<ContentMachine>();
        var outside = new SceneObject("outside");
        SceneObject Below(string name) => new(name, room);
        Below("hidden").Active = false;
        // Remove does not take effect at once: the object is still among the children when the
        // list below is filled, yet the save must leave it out.
        Below("leaving").Remove();
        Below("effect").NeverSaved = true;
        new SceneObject("spark", room.Transform.Child("effect")!.Object);
        var sprite = trees.Asset(new Sprite(new Texture(1, 1)));
        // The template is registered, not its root. References to the root and to its display must
        // still lead back to the same objects, even though the root is marked NeverSaved.
        var spark = trees.Asset(new Template(SceneObject.Asleep("spark"))).Root;
        spark.NeverSaved = true;
        var light = spark.Add<SpriteDisplay>();
        // Nine entries: the three children, then six others. What is not saved or known by a
        // number comes back as null but keeps its place, so the later entries do not move up.
        machine.Lists.Add(new() { Value = [.. Children(room), outside, sprite, sprite.Texture, null!, spark, light] });

        var back = trees.Renew(room);
        Assert.Equal(["hidden"], Children(back).Select(child => child.Name));
        Assert.False(back.Transform.Children[0].Object.Active);
        var colliders = back.All<BoxCollider>();
        Assert.Equal([Vector2.Zero, Vector2.One], colliders.Select(one => one.Offset));
        // The first box was held when it was saved, but its copy has no holder and must work.
        Assert.True(colliders[0].Works);
        Assert.Equal(new EngineObject?[] { back.Transform.Children[0].Object, null, null, null, sprite, null, null, spark, light }, back.First<ContentMachine>()!.Lists[0].Value!);
    }

    static IEnumerable<SceneObject> Children(SceneObject of)
    {
        for (var i = 0; i < of.Transform.Children.Count; i++) yield return of.Transform.Children[i].Object;
    }

    [Fact]
    public void TreesLieInFilesAsAgreed()
    {
        using var stage = new Stage();
        var trees = new Trees();
        var top = new SceneObject("a") { Tag = "b", Layer = 9, SaveFlags = 16, IsStatic = true };
        top.Add<SortGroup>().Enabled = false;
        var child = new SceneObject("", top) { Active = false };
        child.Transform.LocalPosition = new(1, -2, 0.01f);
        child.Transform.LocalScale = new(-1, 1, 1);
        child.Transform.LocalAngles = new(0, 0, -90);

        // The outer size, hex 95 or 149, is the sum of the five records, each with 12 bytes ahead
        // of its content: 28 + 30 + 19 + 38 + 34. Parts other than the transform come after all
        // objects. The child has no tag and no save flags, so its record takes 7 bytes against 16.
        // Its transform stores only x of the scale, and the angle -90 as 270. The bars merely set
        // off the contents.
        Assert.Equal(Bytes.Show(Bytes.Parse($"01 {Id(top)} 95 00 00 00"
            + $"{Id(top)} {Kind("SceneObject")} 10 00 00 00 | 1A 02 61 00 09 02 62 00 10 00 00 00 {Id(top.Transform)}"
            + $"{Id(top.Transform)} {Kind("Transform")} 12 00 00 00 | 00 {Id(top)} 01 {Id(child.Transform)} 00 00 00 00 00 00 00 00"
            + $"{Id(child)} {Kind("SceneObject")} 07 00 00 00 | 04 01 00 {Id(child.Transform)}"
            + $"{Id(child.Transform)} {Kind("Transform")} 1A 00 00 00 | C2 {Id(child)} 00 00 00 80 3F 00 00 00 C0 0A D7 23 3C 00 00 80 BF 00 00 87 43"
            + $"{Id(top.Part(1))} {Kind("SortGroup")} 16 00 00 00 | 02 {Id(top)} 02 01 00 00 00 06 02 00 00 00 05 00 00 00 00 00 00")), Bytes.Show(trees.Save(top)));

        static string Id(EngineObject thing) => Convert.ToHexString(BitConverter.GetBytes(thing.InstanceNumber));
        // The class number is the hash of one unbroken text, for example
        // "WrenfoldEngineWrenfoldEngineSortGroup", with no dots between the names.
        static string Kind(string type) => Convert.ToHexString(BitConverter.GetBytes(TextHash.Of("WrenfoldEngineWrenfoldEngine" + type)));
    }

    [Fact]
    public void TreesWakeWholeAndInTheirPlace()
    {
        using var stage = new Stage();
        var trees = new Trees();
        // With no roots there is still a count of 0 and a size of 0 in four bytes.
        Assert.Equal(Bytes.Parse("00 00 00 00 00"), trees.Save());

        SceneObject first = new("first"), second = new("second") { Active = false }, effect = new("effect") { NeverSaved = true };
        // What is next to nothing is rounded off.
        first.Transform.Position = new(1, 2, 0.004f);
        second.Add<Waker>().Other = first.Add<Waker>();
        first.First<Waker>()!.Other = second.First<Waker>();
        var bytes = trees.Save(first, effect, second);

        var parent = new SceneObject("room");
        parent.Transform.Position = new(10, 0, 0);
        var back = trees.Load(bytes, parent.Transform);
        // A root that is not saved leaves a null in its place, so results line up with the roots
        // handed to Save.
        Assert.Equal(["first", null, "second"], back.Select(root => root?.Name));
        Assert.Equal(new(1, 2, 0), back[0]!.Transform.Position);
        // The place in the world is kept, so below a parent at 10 the local x is 1 - 10 = -9.
        Assert.Equal(new(-9, 2, 0), back[0]!.Transform.LocalPosition);
        Assert.All([back[0]!, back[2]!], root => Assert.True(root.First<Waker>()!.FoundOther));
    }

    public class Waker : Behaviour
    {
        public Waker? Other;
        [Unsaved] public bool FoundOther;

        /// <summary>
        /// True only if, at the moment of waking, the other part is there, already refers back and
        /// already has a parent. Both parts can manage that only when all links are set before the
        /// first one wakes. FoundOther is not saved, so it cannot come from the file.
        /// </summary>
        protected override void Created() => FoundOther = Other.Live()?.Other == this && Other!.Object.Parent != null;
    }

    [Fact]
    public void AMachineFindsThingsOfOtherRoomsAgain()
    {
        using var location = new Location();
        var trees = new Trees();
        var door = new SceneObject("door");
        door.Add<WFIdentifier>().ID = 42;
        var machine = new SceneObject("machine").Add<ContentMachine>();
        machine.SceneObjects = [new() { Name = "R_Door", Value = door }, new() { Name = "Door", Value = door }];
        machine.Objects = [new() { Name = "R_Lock", Value = door.First<WFIdentifier>(), Kind = nameof(WFIdentifier) }, new() { Name = "R_None" }];

        machine = trees.Renew(machine.Object).First<ContentMachine>()!;
        // The door is outside the saved tree, so loading alone leaves the variables empty.
        Assert.All(machine.SceneObjects, variable => Assert.Null(variable.Value));
        trees.serializer.References.AssignAllObjects(WFIdentifier.GetIdentifierDictionary());
        // Only the variable whose name starts with "R_" gets the door back, by the ID of its
        // WFIdentifier. R_None had no value and stays empty.
        Assert.Equal([door, null], machine.SceneObjects.Select(variable => variable.Value));
        Assert.Equal([door.First<WFIdentifier>(), null], machine.Objects.Select(variable => variable.Value));
    }

    /// <summary>
    /// Throws in the callback that FailsTo names, and in neither when it is empty. FailsTo is saved
    /// itself, so "load" travels with the file and is already read when AfterDeserialize runs.
    /// </summary>
    public class Failing : Behaviour, ISerializationCallbacks
    {
        public string FailsTo = "";
        public void BeforeSerialize() => Try("save");
        public void AfterDeserialize() => Try("load");

        void Try(string what)
        {
            if (what == FailsTo) throw new InvalidOperationException();
        }
    }

    [Fact]
    public void ASaveOrLoadThatFailsLeavesNothingForTheNext()
    {
        using var location = new Location();
        var trees = new Trees();
        var door = new SceneObject("door");
        door.Add<WFIdentifier>().ID = 42;
        var room = new SceneObject("room");
        room.Add<ContentMachine>().SceneObjects = [new() { Name = "R_Door", Value = door }];
        var failing = room.Add<Failing>();
        var bytes = trees.Save(room);
        Assert.ThrowsAny<Exception>(() => trees.Load(bytes[..^30]));
        // The door was waiting to be found by its ID. A leftover entry would be carried into the
        // next load.
        Assert.Empty(trees.serializer.References.Unresolved);

        failing.FailsTo = "save";
        Assert.Throws<InvalidOperationException>(() => trees.Save(room));
        failing.RemoveNow();
        // A serializer that has seen no failure gives the standard. The room is the same, so
        // instance numbers agree and the bytes can be compared directly.
        Assert.Equal(new Trees().Save(room), trees.Save(room));
    }

    [Fact]
    public void OneThatFailsAfterItWasReadCostsNothingButItself()
    {
        using var stage = new Stage();
        // The error is reported to the stage instead of ending the load, so it has to be
        // announced.
        stage.Expect(nameof(InvalidOperationException));
        var room = new SceneObject("room");
        room.Add<Failing>().FailsTo = "load";
        new SceneObject("lamp", room);
        Assert.Equal("lamp", new Trees().Renew(room).Transform.Children[0].Object.Name);
    }

    [Fact]
    public void ElementsKeepTheirPlacesOnEachOther()
    {
        using var stage = new Stage();
        var canvas = new SceneObject("canvas");
        canvas.Add<LayoutRect>().ExtraSize = new(300, 200);
        var element = new SceneObject("element", canvas).Add<LayoutRect>();
        (element.LowAnchor, element.HighAnchor, element.Pivot) = (Vector2.Zero, new(1, 0.5f), new(0, 1));
        (element.ExtraSize, element.Place, element.LocalAngles, element.LocalScale) = (new(-20, 5), new(7, -3), new(0, 0, 33.3f), new(2, 2, 1));
        // The far corner depends on anchors, pivot, size, angle and scale together, so one point
        // checks them all.
        var corner = element.PointAt(Vector2.One);

        var back = new Trees().Renew(canvas);
        Assert.IsType<LayoutRect>(back.Transform);
        element = Assert.IsType<LayoutRect>(back.Transform.Children[0]);
        Assert.Equal(corner, element.PointAt(Vector2.One));
        // Width 300 * 1 - 20 = 280 and height 200 * 0.5 + 5 = 105, from the canvas, the anchors
        // and ExtraSize.
        Assert.Equal((new(280, 105), new(0, 0, 33.3f)), (element.Size, element.LocalAngles));
    }
}
