/*
 * Writes records with one class and reads them into another, or into an object that already holds
 * other values, to show how fields are matched and what is left alone. It also covers nesting
 * depth, callbacks and the written form of a surface. Most tests go through Bytes.Of and
 * Bytes.Read, while those that need a serializer of their own make one.
 */
namespace Wrenfold.Tests;

/// <summary>Records outlive the classes that wrote them.</summary>
public class RecordTests
{
    [Record] public class Before { public float speed = 1; public int count = 1; public string? gone = "long ago"; public Inner? alsoGone = new(); public int[] numbers = [1, 2]; public float typed = 1; }
    [Record] public class Inner { public Curve curve = new(new CurveKey(1, 1)); }
    /// <summary>
    /// Differs from Before on purpose: velocity has a former name, numbers is a list instead of an
    /// array, typed is an int instead of a float, and added is in no file.
    /// </summary>
    [Record] public class After { [FormerName("speed")] public float velocity; public int count; public List<int> numbers = [7, 7, 7]; public int typed = 5; public string added = "new"; }

    [Fact]
    public void FieldsAreFoundUnderNewNamesAndUnknownOnesArePassedOver()
    {
        var after = new After { velocity = 9 };
        var numbers = after.numbers;
        Assert.Same(after, Bytes.Read(Bytes.Of(new Before { speed = 3, count = 4 }), after));
        // The float 1 saved for typed does not fit the int, so the 5 stays.
        Assert.Equal((3, 4, 5, "new"), (after.velocity, after.count, after.typed, after.added));
        Assert.Equal([1, 2], after.numbers);
        // The list is refilled in place: its three sevens give way to 1 and 2, but it remains the
        // same object.
        Assert.Same(numbers, after.numbers);
    }

    [Record] public class Texts { public string[] few = ["a"], many = ["a", "b"]; public float same = 2; }
    [Record] public class Numbers { public Small[] few = [Small.One], many = [Small.One]; public float same; }
    public enum Small : byte { None, One }

    [Fact]
    public void ElementsOfAnotherTypeArePassedOver()
    {
        var back = Bytes.Read(Bytes.Of(new Texts()), new Numbers())!;
        Assert.Equal([Small.One], back.few);
        // The file holds two texts, so the array gets two places, but no text fits them and they
        // stay None. The array few has the right length already and keeps its One.
        Assert.Equal([Small.None, Small.None], back.many);
        // This field comes after the arrays, so it is right only if the texts were skipped to the
        // byte.
        Assert.Equal(2, back.same);
    }

    [Fact]
    public void SurfacesAreWrittenOutWhereNothingCanBeReferredTo()
    {
        using var stage = new Stage();
        var surface = new PhysicsSurface { Name = "a", Bounciness = 1, Friction = 0.5f };
        var bytes = Bytes.Of(output => new USerializer().Serialize(output, surface));
        // Size 27: a count of 3, three entries of 5 bytes, two floats and the 3 bytes of the name.
        Assert.Equal("1B 00 00 00 03 01 00 00 00 0B 02 00 00 00 0B 03 00 00 00 0D 00 00 80 3F 00 00 00 3F 02 61 00", Bytes.Show(bytes));
    }

    [Record] public class Chain { public Chain? next; }

    [Fact]
    public void ARecordThatLeadsBackToItselfIsRefusedAndLeavesNoTrace()
    {
        var serializer = new USerializer();
        Chain Of(int length) => new() { next = length > 1 ? Of(length - 1) : null };
        void Write(Chain chain) => Bytes.Of(output => serializer.Serialize(output, chain));
        var circle = new Chain();
        circle.next = circle;
        // The second round uses the same serializer. Had a refused write left its depth counted,
        // the chain of 31 would now be refused as well.
        for (var i = 0; i < 2; i++)
        {
            Write(Of(31));
            Assert.Throws<CircularReferenceException>(() => Write(Of(32)));
            Assert.Throws<CircularReferenceException>(() => Write(circle));
        }
    }

    [Record]
    public class Told : ISerializationCallbacks
    {
        public string text = "";
        public void BeforeSerialize() => text += "<";
        public void AfterDeserialize() => text += ">";
    }

    [Record] public struct Point { public int x; }
    [Record] public class Mixed { public int? some = 3, none; public Point point = new() { x = 1 }; public Point[] points = [new() { x = 2 }]; public Point? maybe = new Point { x = 3 }; public Told told = new(); public DateTime time = new(2020, 1, 2, 3, 4, 5, DateTimeKind.Utc); }

    [Fact]
    public void ValuesWithinRecordsComeBack()
    {
        var back = Bytes.Read(Bytes.Of(new Mixed()), new Mixed { some = null, none = 5, point = default, points = [], maybe = null, time = default })!;
        // "<" was added before the text was written and ">" after it was read, so both callbacks
        // ran once and in the right place.
        Assert.Equal((3, null, 1, 2, 3, "<>"), (back.some, back.none, back.point.x, back.points[0].x, back.maybe?.x, back.told.text));
        Assert.Equal(new Mixed().time, back.time);
    }

    [Fact]
    public void ACurveThatAClassBeginsWithGivesWay()
    {
        var back = Bytes.Read(Bytes.Of(new Inner()), new Inner { curve = Curve.Line(new(0, 0), new(5, 5)) })!;
        // The line reaches to 5. One key and length 1 show that its keys were replaced, not added
        // to.
        Assert.Equal((1, 1), (back.curve.Count, back.curve.Length));
    }
}
