/*
 * Checks what ClassTable knows of a class: its members, events, steps, hooks and parent, and how
 * NamedCalls picks a method by name. The classes at the end are the material, and their modifiers
 * and attributes are the cases, so a change there changes what the tests expect. Lamp gets its T
 * from Holder<string>, TallLamp adds to Lamp, and Bell and Spot serve for events and for values in
 * a box.
 */
using System.Text;

namespace Wrenfold.Engine.Tests;

public class ClassTableTests
{
    [Fact]
    public void MembersComeFromEveryClassAboveAlsoFromGenericOnes()
    {
        var info = ClassTable.Of<Lamp>();

        // Members of the classes above come first, then those of Lamp in the order they are
        // declared. Missing are constants, statics, readonly fields, delegates, the dictionary,
        // and what isn't open to set from outside and has no Stored.
        Assert.Equal(["Enabled", "item", "things", "hidden", "size", "Light", "names"], info.Members.ToArray().Select(member => member.Name));
        Assert.Equal(typeof(string), info.Find("item")!.Type);
        Assert.Equal(typeof(List<string>), info.Find("things")!.Type);
        // Apart from Enabled, only the field marked Unsaved has this use.
        Assert.Equal(["size"], info.Members.ToArray().Where(member => member.Use == MemberUse.Content && member.Name != "Enabled").Select(member => member.Name));
    }

    class Late;

    /// <summary>
    /// A description made by hand. Its getter and setter do nothing real, since the test compares
    /// only which objects come back.
    /// </summary>
    sealed unsafe class LateInfo() : ClassInfo(typeof(Late))
    {
        protected override Member[] DeclaredMembers() => [new Member<int>("Size", MemberUse.Content, &Get, &Set)];

        static int Get(object owner) => 0;
        static void Set(object owner, int value) { }
    }

    [Fact]
    public void AllThreadsGetTheSameClassAndMembers()
    {
        ClassTable.Add("Tests", Encoding.UTF8.GetBytes(typeof(Late).FullName!), _ =>
        {
            // Keeps the first thread busy long enough for the others to ask while the class is
            // still being made.
            Thread.Sleep(20);
            return new LateInfo();
        });
        var found = new (ClassInfo Info, Member Member)[4];
        var threads = found.Select((_, i) => new Thread(() =>
        {
            ClassTable.TryFind(typeof(Late).FullName!, out var info);
            // Each thread writes its own slot, so no lock is needed. The member is taken too,
            // because DeclaredMembers makes a new one whenever it is called.
            found[i] = (info!, info!.Members[0]);
        })).ToList();
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());

        Assert.Single(found.Distinct());
    }

    [Fact]
    public void PrivateFieldsAndSettersAreReadAndWritten()
    {
        var lamp = new Lamp();
        var info = ClassTable.Of<Lamp>();

        info.Find("hidden")!.Set(lamp, "moth");
        // A former name finds the member Light, and its private setter is used.
        info.Find("brightness")!.Set(lamp, 0.5f);

        Assert.Equal("moth", lamp.Hidden);
        Assert.Equal(0.5f, lamp.Light);
        Assert.Equal("moth", info.Find("hidden")!.Get(lamp));
    }

    [Fact]
    public void EventsAreHeardByNameUntilThatIsEnded()
    {
        var bell = new Bell();
        var heard = new List<object?>();
        // LoudBell declares no event; it is found in Bell and also works on a plain Bell.
        var rang = ClassTable.Of<LoudBell>().FindEvent("Rang")!;
        // The values of one ring come as one list, so AddRange puts 3 and "loud" side by side.
        var end = rang.Listen(bell, heard.AddRange);
        bell.Ring(3, "loud");
        end();
        bell.Ring(4, "loud");
        Assert.Equal(2, rang.Count);
        Assert.Equal([3, "loud"], heard);
        Assert.Null(ClassTable.Of<LoudBell>().FindEvent("rang"));
    }

    [Fact]
    public void ARecordValueIsChangedInsideItsBox()
    {
        var info = ClassTable.Of<Spot>();
        var spot = info.Make()!;

        // The value is held as an object. A setter that unboxed it would change a copy, and the
        // comparison below would fail.
        info.Find("X")!.Set(spot, 3);
        info.Find("note")!.Set(spot, "here");

        Assert.Equal(new Spot { X = 3 }.With("here"), spot);
    }

    [Fact]
    public void StepsAndRequiredComponentsAreInherited()
    {
        var info = ClassTable.Of<TallLamp>();

        // Frame is overridden in Lamp and LateFrame in TallLamp; the steps of both are joined. The
        // required components of the class above come first.
        Assert.Equal(StepKinds.Frame | StepKinds.LateFrame, info.Steps);
        Assert.Equal([typeof(Shade), typeof(Bulb)], info.Requires);
        Assert.False(ClassTable.Of(typeof(Holder<>)).CanMake);
        // The generic class between them is passed over: the parent of Lamp is Behaviour, not
        // Holder<string>.
        Assert.Same(ClassTable.Of<Lamp>(), info.Parent);
        Assert.Same(ClassTable.Of<Behaviour>(), info.Parent!.Parent);
    }

    [Fact]
    public void HooksThatAClassAboveFillsAreFilled()
    {
        // TallLamp fills Lit itself and has Broken from Lamp. The empty bodies in Holder, where
        // the hooks are declared, don't count as filled.
        Assert.Equal(["Lit", "Broken"], ClassTable.Of<TallLamp>().Hooks);
        Assert.Equal(["Broken"], ClassTable.Of<Lamp>().Hooks);
    }

    /// <summary>
    /// A number fits if nothing is lost: 3f becomes the int 3, but 3.5f and the text "3" are
    /// refused. 1 becomes Keep.Local, and a missing value takes its default, while a null that is
    /// given stays null. Private methods count, also from the generic class above; Frame can't be
    /// called this way.
    /// </summary>
    [Theory]
    [InlineData("Turn", new object[] { 2 }, "turned 2")]
    [InlineData("Turn", new object[] { 2.5 }, "turned 2.5")]
    [InlineData("Count", new object[] { 3f }, "counted 3")]
    [InlineData("Count", new object[] { 3.5f }, null)]
    [InlineData("Count", new object[] { "3" }, null)]
    [InlineData("Choose", new object[] { 1 }, "chose Local/False")]
    [InlineData("Choose", new object[] { Keep.World, true }, "chose World/True")]
    [InlineData("Say", new object[0], "said hello")]
    [InlineData("Say", new object?[] { null }, "said ")]
    [InlineData("Say", new object[] { "a", "b" }, null)]
    [InlineData("Secret", new object[] { 1 }, "secret 1")]
    [InlineData("Take", new object[] { "cup" }, "took cup")]
    [InlineData("Frame", new object[0], null)]
    [InlineData("Nothing", new object[0], null)]
    public void MethodsAreCalledByNameWithValuesThatFit(string name, object?[] values, string? done)
    {
        var lamp = new Lamp();

        Assert.Equal(done != null, NamedCalls.TryCall(lamp, name, values, out _));
        // Done stays null after a refusal, so no method ran halfway.
        Assert.Equal(done, lamp.Done);
    }

    [Fact]
    public void ACallGivesBackItsResult()
    {
        Assert.True(NamedCalls.TryCall(new Lamp(), "Sum", [1, 2], out var sum));
        Assert.Equal(3, sum);
    }
}

abstract class Holder<T> : Behaviour where T : class
{
    public T? item;
    protected List<T>? things;
    [Stored] T? hidden;
    public Dictionary<string, T>? byName;
    public string? Done { get; protected set; }

    public T? Hidden => hidden;

    [Hook] protected virtual void Lit() { }
    [Hook] protected virtual void Broken() { }

    void Take(T thing) => Done = $"took {thing}";
}

[Requires(typeof(Shade))]
class Lamp : Holder<string>
{
    public const int Legs = 1;
    public static int Lamps;
    public readonly int Made = 1;
    public Action? Clicked;
    [Unsaved] public Vector2 size;
    /// <summary>
    /// Private and without Stored, so it must not be listed. It is 0 while neither Frame nor Broken
    /// has run, which "secret 1" relies on.
    /// </summary>
    int untold;

    [Stored, FormerName("brightness"), FormerName("glow")]
    public float Light { get; private set; }

    internal string[]? names;

    protected internal override void Frame() => untold++;
    protected override void Broken() => untold--;

    /// <summary>
    /// Invariant, so that 2.5 has a point in any language of the computer.
    /// </summary>
    public void Turn(float degrees) => Done = FormattableString.Invariant($"turned {degrees}");
    public void Count(int number) => Done = $"counted {number}";
    public void Choose(Keep keep, bool really = false) => Done = $"chose {keep}/{really}";
    public void Say(string? word = "hello") => Done = $"said {word}";
    public int Sum(int a, int b) => a + b;
    void Secret(long number) => Done = $"secret {number + untold}";
}

[Requires(typeof(Bulb))]
class TallLamp : Lamp
{
    protected internal override void LateFrame() { }
    protected override void Lit() => Say("lit");
}

class Shade : Component;

class Bulb : Component;

[Record]
struct Spot
{
    public int X;
    [Stored] string note;

    /// <summary>
    /// Works on a copy of the struct, which lets a test set the private note and compare whole
    /// values.
    /// </summary>
    public Spot With(string text) => this with { note = text };
}

public class Bell : Component
{
    public event Action<int, string>? Rang;

    public void Ring(int times, string how) => Rang?.Invoke(times, how);
}

public class LoudBell : Bell;
