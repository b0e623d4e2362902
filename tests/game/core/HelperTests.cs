/*
 * Pins down small helpers that need no world: text hashes, ordered actions, lists of questions,
 * CSV rows, hulls, main colours and counted claims. The tests share no state, and they mostly
 * compare whole results, so a change in order shows as well as a change in value.
 */
using System.Text;

namespace Wrenfold.Tests;

public sealed class HelperTests
{
    /// <summary>
    /// The values fit a hash that starts at 23, multiplies by 31 and adds the next character: 810,
    /// 25208, 781547.
    /// </summary>
    [Theory]
    [InlineData("", 23)]
    [InlineData("abc", 781547)]
    public void TextsHaveTheirHash(string text, uint hash) => Assert.Equal(hash, WFUtilities.Hash(text));

    [Fact]
    public void OrderedActionsRunByOrderAndCanStopTheRest()
    {
        var calls = new List<string>();
        var stops = true;
        var action = new OrderedAction();
        action.Add(100, (ref bool _) => calls.Add("a"));
        action.Add(99, Leave);
        action.Add(98, (ref bool _) => calls.Add("b"));
        action.Add(100, (ref bool stop) =>
        {
            calls.Add("c");
            stop = stops;
        });
        action.Add(101, (ref bool _) => calls.Add("d"));
        action.Invoke();
        stops = false;
        action.Invoke();
        // The first run ends at c, which stops d. The second lacks "leave" and reaches d. Equal
        // orders keep the sequence in which they were added, a before c.
        Assert.Equal("b leave a c b a c d", string.Join(' ', calls));

        void Leave(ref bool stop)
        {
            calls.Add("leave");
            // It removes itself while the action is running, and a must still be called next.
            action.Remove(Leave);
        }
    }

    [Fact]
    public void InterogationsAnswerAtTheFirstYes()
    {
        var asked = 0;
        var list = new ObjectInterogation<int>();
        Func<int, bool> isBig = value => ++asked > 0 && value > 10;
        list += isBig;
        list += isBig;
        list += value => ++asked > 0 && value < 0;
        Assert.False(list.Invoke(5));
        // isBig was added twice but is asked once, so 5 costs two questions. For 11 the first yes
        // ends the search at three.
        Assert.Equal(2, asked);
        Assert.True(list.Invoke(11));
        Assert.Equal(3, asked);
        list -= isBig;
        Assert.False(list.Invoke(11));
    }

    [Theory]
    [InlineData("a,b", "a|b")]
    [InlineData("a,b,", "a|b|")]
    [InlineData(",b", "|b")]
    [InlineData("\"a,\"\"x\"\"\",b", "a,\"x\"|b")]
    [InlineData("\"two\nlines\",b", "two\nlines|b")]
    [InlineData("\"open", "open")]
    public void RowsOfTextReadBackAsTheyWereWritten(string text, string values)
    {
        // The old values must be gone after reading, since the row is filled afresh.
        var row = new CsvRow { "left", "over", "from", "before" };
        Assert.True(new CsvFileReader(new MemoryStream(Encoding.UTF8.GetBytes(text))).ReadRow(row));
        Assert.Equal(values, string.Join('|', row));

        var stream = new MemoryStream();
        // The writer is disposed before the bytes are taken, so nothing is left in a buffer.
        using (var writer = new CsvFileWriter(stream)) writer.WriteRow(row);
        var again = new CsvRow();
        new CsvFileReader(new MemoryStream(stream.ToArray())).ReadRow(again);
        Assert.Equal(row, again);
    }

    [Fact]
    public void TheHullOfASquareLeavesOutItsMiddle()
    {
        var hull = ConvexHull.MakeConvexHull([new(1, 1), new(2, 2), new(0, 0), new(0, 2), new(2, 0)]);
        // The corners come counterclockwise from the lowest left one, and (1, 1) lies inside.
        Assert.Equal([new(0, 0), new(2, 0), new(2, 2), new(0, 2)], hull);
    }

    [Fact]
    public void APictureOfOneColourHasThatColour()
    {
        var picture = new Texture(4, 4);
        for (var x = 0; x < 4; x++)
            for (var y = 0; y < 4; y++) picture[x, y] = new(255, 0, 0, 255);
        Assert.All(KMeansPredominantColor.Compute(picture, 3), color => Assert.Equal(Color.Red, color));
        Assert.Empty(KMeansPredominantColor.Compute(new(2, 2), 3));
    }

    [Fact]
    public void ClaimsCountOnceAndAreGivenBackOnce()
    {
        var counts = new List<uint>();
        var counter = new RefCounter();
        counter.CountChanged += (_, count) => counts.Add(count);
        var first = counter.GetHandle();
        var second = counter.GetHandle();
        first.Dispose();
        first.Dispose();
        second.Dispose();
        // The repeated Dispose adds no entry. If it counted, zero would be reported while the
        // second handle is still held.
        Assert.Equal([1u, 2u, 1u, 0u], counts);
    }
}
