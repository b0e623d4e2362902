/*
 * Pins down the saved form of components: the number and kind of each setting and, for chosen
 * settings, the exact bytes. A component is made on a fresh object, changed if need be, saved
 * through Trees and handed to RecordOf, which walks the saved bytes step by step and returns that
 * component's settings by number. The tests compare those with texts written out here. Since the
 * walk does not go through the loader, a change of layout that writer and reader share still shows
 * up.
 */
namespace Wrenfold.Tests;

/// <summary>Other apps know the settings of components by their numbers and by the kinds of their values.</summary>
public sealed class ComponentWireTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each case, so each case has a stage of its own,
    /// which Dispose takes down.
    /// </summary>
    readonly Stage stage = new();
    readonly Trees trees = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Each pair is a setting's number and the kind of its value: "5:16" says that setting 5 holds
    /// kind 16. Gaps, such as 3 to 5 in BoxCollider, belong to the agreement, so closing them would
    /// break it.
    /// </summary>
    [Theory]
    [InlineData(typeof(BoxCollider), "1:24 2:1 6:16 7:16 8:11")]
    [InlineData(typeof(CapsuleCollider), "1:24 2:1 5:6 6:16 7:16")]
    [InlineData(typeof(CircleCollider), "1:24 2:1 5:16 6:11")]
    [InlineData(typeof(EdgeCollider), "1:24 2:1 5:16 6:11 7:14")]
    [InlineData(typeof(PolygonCollider), "1:24 2:1 6:16 7:14")]
    [InlineData(typeof(PhysicsBody), "1:1 2:24 3:4 4:4 5:11 6:11 7:11 8:11 9:1 10:1 11:1 12:1")]
    [InlineData(typeof(AnchoredJoint), "1:16 2:16 3:4 4:11 5:11 6:24 7:4")]
    [InlineData(typeof(HingeJoint), "1:11 2:11 3:4 4:11 5:11 6:4 7:16 8:16 9:4 10:11 11:11 12:24 13:4")]
    [InlineData(typeof(DistanceJoint), "1:4 2:24 3:4 4:16 5:16 6:4 7:11 8:4 9:11")]
    [InlineData(typeof(TargetJoint), "1:16 2:16 3:4 4:11 5:11 6:11 7:11")]
    [InlineData(typeof(AreaEffector), "1:4 2:4 3:11 4:11 5:11 6:6 7:11 8:11")]
    [InlineData(typeof(PlatformEffector), "1:4 2:4 3:4 4:4 5:11 6:11 7:11 8:4 9:6")]
    [InlineData(typeof(SurfaceEffector), "1:4 2:6 3:11 4:11 5:11 6:4 7:4 8:4")]
    [InlineData(typeof(SpriteDisplay), "1:20 2:4 3:4 4:24 5:1 6:6 7:5 8:1 9:24 10:4 11:16 12:1 13:11")]
    [InlineData(typeof(SpriteClipMask), "1:11 2:4 4:6 5:6 6:6 7:6 8:24")]
    [InlineData(typeof(SortGroup), "1:6 2:5")]
    [InlineData(typeof(LineDisplay), "1:6 2:4 3:4 4:6 5:14 6:14 7:4 8:4 9:11 10:20 11:6 12:6 13:6 14:6 15:4 16:13 17:6 18:6 19:6 20:15 21:4")]
    [InlineData(typeof(MeshDisplay), "1:6 2:6 3:24 4:6 5:4 7:6 8:14 9:24 10:4")]
    [InlineData(typeof(WorldText), "1:13 2:11 3:11 4:11 5:6 6:6 7:11 8:6 9:6 10:4 11:24 12:20")]
    [InlineData(typeof(LayoutRect), "1:14 2:14 3:17 4:17 5:19 6:16 7:16 8:17 9:16 10:16 11:16 12:16 13:16")]
    [InlineData(typeof(AnimatorComponent), "1:24 2:17 3:19 4:4 5:4 6:4 7:4 9:11 10:11 11:11 12:11 13:6 14:6")]
    [InlineData(typeof(SoundSource), "1:4 2:4 3:4 4:4 5:4 6:4 7:6 8:11 9:11 10:11 11:11 12:11 13:11 14:11 15:1 16:11 17:11 19:24 20:24")]
    public void SettingsHaveLastingNumbers(Type type, string expected)
    {
        var record = RecordOf(new SceneObject("thing").Add(ClassTable.Of(type)));
        // RecordOf sorts by number, so the order in which a record lists its settings does not
        // matter here.
        Assert.Equal(expected, string.Join(" ", record.Select(member => $"{member.Key}:{(int)member.Value.Type}")));
    }

    [Fact]
    public void SettingsLieInFilesAsAgreed()
    {
        // Switches share one byte, a bit for each: the first two make 03, the next two 0C, and all
        // four together 0F, as the polygon shows.
        Check<BoxCollider>(2, "03", box => box.IsTrigger = box.UsedByEffector = true);
        Check<BoxCollider>(2, "0C", box => box.UsedByComposite = box.AutoTiling = true);
        Check<PolygonCollider>(2, "0F", polygon => polygon.IsTrigger = polygon.UsedByEffector = polygon.UsedByComposite = polygon.AutoTiling = true);
        Check<CapsuleCollider>(2, "07", capsule => capsule.IsTrigger = capsule.UsedByEffector = capsule.UsedByComposite = true);
        Check<CapsuleCollider>(5, "01 00 00 00", capsule => capsule.Direction = CapsuleDirection.Horizontal);
        // The size, hex 22 or 34, covers a byte for the count 4, a byte for the element kind 16
        // and four points of 8 bytes. An empty array is its count alone, so the edge below has
        // size 1.
        Check<PolygonCollider>(7, "22 00 00 00 04 10" + new string('0', 64), polygon => polygon.Points = new Vector2[4]);
        Check<EdgeCollider>(7, "01 00 00 00 00", edge => edge.Points = []);
        Check<PhysicsBody>(1, "02", body => body.Kind = BodyKind.Static);
        Check<PhysicsBody>(10, "00", body => body.SleepMode = SleepMode.NeverSleep);
        Check<PhysicsBody>(12, "05", body => body.Frozen = FrozenAxes.X | FrozenAxes.Rotation);
        // Nothing is changed here, so the joint refers to nothing, which is written as -1.
        Check<HingeJoint>(12, "FF FF FF FF");
        Check<AreaEffector>(6, "01 00 00 00", area => area.ForceTarget = ForceTarget.Collider);
        Check<SpriteDisplay>(5, "02", display => display.DrawMode = DrawMode.Tiled);
        Check<SpriteDisplay>(7, "FB FF", display => display.SortingOrder = -5);
        Check<SpriteDisplay>(8, "02", display => display.MaskInteraction = MaskInteraction.Outside);
        // Here the element kind 17 comes before the count: 1 + 1 + 3 points of 12 bytes make hex
        // 26, or 38. Without points the kind is still written, hence size 2 on the next line.
        Check<LineDisplay>(6, "26 00 00 00 11 03" + new string('0', 72), line => line.PointCount = 3);
        Check<LineDisplay>(6, "02 00 00 00 11 00");
        // A text begins with its length plus one: 8 for the seven letters of "Default", then two
        // bytes a letter.
        Check<LineDisplay>(16, "08 44 00 65 00 66 00 61 00 75 00 6C 00 74 00");
        Check<MeshDisplay>(8, "01 00 00 00 00");
        Check<WorldText>(5, "08 00 00 00", text => text.Anchor = TextAnchor.LowerRight);
        Check<SoundSource>(15, "02", sound => sound.Falloff = SoundFalloff.Own);

        LayoutRect? child = null;
        // The child is made inside the callback, so it is known only once Make has returned.
        // Setting 1 refers to the child's LayoutRect, setting 2 to its object.
        var children = RecordOf(Make<LayoutRect>(rect => child = new SceneObject("child", rect.Object).Add<LayoutRect>()));
        Assert.Equal([6, 0, 0, 0, 24, 1, .. BitConverter.GetBytes(child!.InstanceNumber)], children[1].Value);
        Assert.Equal([6, 0, 0, 0, 24, 1, .. BitConverter.GetBytes(child.Object.InstanceNumber)], children[2].Value);
    }

    [Fact]
    public void SwitchesThatAFileDoesNotSetStayAsTheyAre()
    {
        var thing = Make<CircleCollider>(circle => circle.IsTrigger = true).Object;
        var bytes = trees.Save(thing);
        // Its record ends with the switches, the offset and the radius. Circles know two of the switches only.
        Assert.Equal(1, bytes[^13]);
        // FE clears the lowest bit, the trigger, and sets the other seven. The circle must take
        // over the two bits it knows and load in spite of the rest.
        bytes[^13] = 0xFE;
        var circle = trees.Load(bytes)[0]!.First<CircleCollider>()!;
        Assert.Equal((false, true), (circle.IsTrigger, circle.UsedByEffector));
    }

    /// <summary>
    /// Both texts start with the class and the number, so a failure tells which setting differs.
    /// Parsing and showing the expected bytes again evens out their spacing.
    /// </summary>
    void Check<T>(int key, string expected, Action<T>? change = null) where T : Component =>
        Assert.Equal($"{typeof(T).Name} {key}: {Bytes.Show(Bytes.Parse(expected))}", $"{typeof(T).Name} {key}: {Bytes.Show(RecordOf(Make(change))[key].Value)}");

    static T Make<T>(Action<T>? change) where T : Component
    {
        var part = new SceneObject("thing").Add<T>();
        change?.Invoke(part);
        return part;
    }

    /// <summary>
    /// Returns the first record whose class number fits the part. Where a child has a component of
    /// the same class, this relies on the parent's record coming first.
    /// </summary>
    SortedDictionary<int, (DataType Type, byte[] Value)> RecordOf(Component part)
    {
        var number = SerializationDatas.HashType(part.GetType().Assembly.GetName().Name!, part.GetType().FullName!);
        var input = Bytes.Input(trees.Save(part.Object), 4096);
        // The file begins with the count of roots and their instance numbers, then one size around
        // all records.
        for (var roots = input.Read7BitEncodedInt(); roots > 0; roots--) input.ReadInt();
        input.BeginReadSize(out _);
        while (input.Remaining > 0)
        {
            input.ReadInt();
            var type = input.ReadInt();
            input.BeginReadSize(out var end);
            if (type != number)
            {
                // Leaps to the end of a record of another class and takes back the limit that
                // BeginReadSize set.
                input.EndObject(end);
                continue;
            }
            Assert.Equal(part is Behaviour { Enabled: false } ? 2 : 0, input.ReadByte());
            Assert.Equal(part.Object.InstanceNumber, input.ReadInt());
            // The whole table of numbers and kinds stands before the first value, and the values
            // follow in the same order.
            var members = new (int Key, DataType Type)[input.ReadByte()];
            foreach (ref var member in members.AsSpan()) member = (input.ReadInt(), (DataType)input.ReadByte());
            var record = new SortedDictionary<int, (DataType, byte[])>();
            foreach (var (key, kind) in members)
            {
                var from = input.StreamPosition;
                // A value does not tell its length in a common way, so it is skipped once to
                // measure it, then read again from its start.
                DataTypesDatabase.SkipData(kind, input);
                var length = (int)(input.StreamPosition - from);
                input.SetPosition(from);
                record.Add(key, (kind, input.ReadBytes(length)));
            }
            // Bytes left over within the record would mean that its table does not describe all of
            // it.
            Assert.Equal(0, input.Remaining);
            return record;
        }
        throw new InvalidOperationException($"There is no record of {part}.");
    }
}
