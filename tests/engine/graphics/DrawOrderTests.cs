/*
 * Checks the order in which DrawOrder.Update lists the displays, from the back to the front. Most
 * tests give displays names of one letter and compare the joined names after each change, so the
 * expected text is the order itself. Update is called again after changes and has to notice them
 * by itself. The last tests look at what a frame allocates and at the window a SortGroup hands on.
 */
namespace Wrenfold.Engine.Tests;

public sealed class DrawOrderTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    static string Order() => string.Concat(DrawOrder.Update().Select(display => display.Name));

    /// <summary>
    /// With nothing given, displays differ only by their place in the hierarchy, which is the order
    /// they were added in.
    /// </summary>
    static SpriteDisplay Add(string name, SceneObject? parent = null, int order = 0, float z = 0, SortingLayer layer = default)
    {
        var display = new SceneObject(name, parent).Add<SpriteDisplay>();
        display.Transform.LocalPosition = new(0, 0, z);
        (display.SortingOrder, display.SortingLayer) = (order, layer);
        return display;
    }

    [Fact]
    public void LayerThenOrderThenDepthThenHierarchy()
    {
        // Added out of order, so that the hierarchy can't give the right answer by chance. The
        // layer outweighs even the highest order of f and the lowest of g; a larger z is farther
        // back; d and e are equal and keep their order in the hierarchy.
        Add("h", layer: SortingLayer.L_DRAGGABLE, order: -5);
        Add("f", order: int.MaxValue, z: 100);
        Add("g", layer: SortingLayer.S_INTERACTIVE, order: int.MinValue, z: 32000);
        Add("d", z: -9);
        Add("b", z: 0.5f);
        Add("c");
        Add("a", order: -1, z: -32000);
        Add("e", z: -9);
        Assert.Equal("abcdefgh", Order());
    }

    [Fact]
    public void AGroupIsOrderedAsOneThing()
    {
        var outer = new SceneObject("outer");
        var inner = new SceneObject("inner", outer);
        Add("c", outer, order: 7);
        Add("a", inner, order: 9, layer: SortingLayer.S_DRAGGABLE);
        Add("b", outer);
        Add("d", order: 1);
        var outerGroup = outer.Add<SortGroup>();
        var innerGroup = inner.Add<SortGroup>();
        // Both groups have order 0. The 9 and the layer of a count only within inner, which comes
        // before b in the hierarchy, and the 7 of c only within outer, so d with 1 is last.
        Assert.Equal("abcd", Order());

        outerGroup.SortingOrder = 2;
        Assert.Equal("dabc", Order());

        innerGroup.Enabled = false;
        // Without its group, a is compared with b and c directly, and its layer puts it last among
        // them.
        Assert.Equal("dbca", Order());

        outerGroup.Enabled = false;
        // Now all four are compared with each other: orders 0, 1 and 7, then the layer of a.
        Assert.Equal("bdca", Order());
    }

    [Fact]
    public void FollowsEveryChange()
    {
        var room = new SceneObject("room");
        var a = Add("a");
        var b = Add("b", room);
        var c = Add("c", room);
        // The room was made before a, so what is in it comes first.
        Assert.Equal("bca", Order());

        // Beyond the last place, which puts it at the end.
        b.Transform.SiblingIndex = 5;
        Assert.Equal("cba", Order());
        a.Transform.Put(room.Transform);
        a.Transform.SiblingIndex = 0;
        Assert.Equal("acb", Order());
        // Nearer than the others, so it goes last whatever its place in the room.
        c.Transform.LocalPosition = new(0, 0, -1);
        Assert.Equal("abc", Order());
        a.Object.Active = false;
        Assert.Equal("bc", Order());
        a.Object.Active = true;
        Assert.Equal("abc", Order());
        b.Object.RemoveNow();
        Assert.Equal("ac", Order());
        Add("d", room);
        Assert.Equal("adc", Order());
        room.Active = false;
        Assert.Equal("", Order());
    }

    /// <summary>Whatever happens to whom, the order is that of a full sort.</summary>
    [Fact]
    public void ManyChangesAtOnceKeepTheOrderRight()
    {
        // A fixed seed, so that a failure can be repeated.
        var chance = new Random(3);
        // Few orders and depths for 300 displays make many ties, which the hierarchy has to
        // settle.
        var displays = Enumerable.Range(0, 300).Select(i => Add(i + ",", order: chance.Next(4), z: chance.Next(3))).ToList();
        for (var round = 0; round < 60; round++)
        {
            for (var change = chance.Next(40); change > 0; change--)
            {
                var one = displays[chance.Next(displays.Count)];
                switch (chance.Next(5))
                {
                    case 0: one.SortingOrder = chance.Next(4); break;
                    case 1: one.Transform.LocalPosition = new(0, 0, chance.Next(3)); break;
                    case 2: one.Enabled = !one.Enabled; break;
                    case 3: one.Transform.SiblingIndex = chance.Next(300); break;
                    // A target that is the thing itself, or has it as its root, is replaced by
                    // null, which puts the thing at the top.
                    case 4: one.Transform.Put(displays[chance.Next(10)].Transform is var to && to != one.Transform && to.Root != one.Transform ? to : null, Keep.Local); break;
                }
            }
            var all = Scenes.All<SpriteDisplay>(inactiveToo: true).Where(display => display.IsOn).ToList();
            // OrderBy is stable, so ties stay as Scenes.All listed them, and Update must agree
            // with that.
            var right = all.OrderBy(display => display.SortingOrder).ThenByDescending(display => display.Transform.Position.Z);
            Assert.Equal(right, DrawOrder.Update());
        }
    }

    [Fact]
    public void ASteadyFrameLeavesNothingBehind()
    {
        new SceneObject("camera").Add<Camera>();
        var displays = Enumerable.Range(0, 600).Select(i => Add("thing", order: i % 7)).ToArray();
        // The first frames may allocate, while lists grow and code is compiled; only those after
        // them are measured.
        Frame(200);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frame(100);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Frame(int count)
        {
            for (var frame = 0; frame < count; frame++)
            {
                // Moves every tenth display, also in depth, so the order has to be worked out
                // again and not just kept.
                for (var i = 0; i < 60; i++) displays[i * 10].Transform.LocalPosition = new(frame % 3, i % 2, frame % 5);
                Cameras.Draw();
            }
        }
    }

    [Fact]
    public void WhoeverJoinsAGroupShowsInItsWindow()
    {
        var (car, seat, street) = (new SceneObject("car"), new SceneObject("seat"), new SceneObject("street"));
        seat.Transform.Parent = car.Transform;
        var group = seat.Add<SortGroup>();
        var (rider, hat, other) = (Add("rider", seat), Add("hat", street), Add("other", car));
        hat.Object.Add<SortGroup>();
        var window = group.Window = ClipWindow.Above(car.Transform, 0.3f);
        // The rider is below the seat with the group. The other is in the car too, but not below
        // the seat, so it gets no window.
        Assert.Equal((window, null, null), Windows());

        // Put on during the ride, and in a group of its own.
        hat.Transform.Parent = rider.Transform;
        // The hat's own group has no window set and takes that of the group around it.
        Assert.Equal((window, window, null), Windows());

        rider.Transform.Parent = street.Transform;
        Assert.Equal((null, null, null), Windows());

        (ClipWindow?, ClipWindow?, ClipWindow?) Windows()
        {
            // The windows are handed out during Update, so they are read only after it.
            DrawOrder.Update();
            return (rider.Window, hat.Window, other.Window);
        }
    }
}
