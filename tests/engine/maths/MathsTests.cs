namespace Wrenfold.Engine.Tests;

public class MathsTests
{
    [Theory]
    [InlineData(350, 10, 0.5f, 360)]
    [InlineData(10, 350, 0.5f, 0)]
    [InlineData(0, 90, 2, 90)]
    [InlineData(0, 270, 1, -90)]
    public void Angles_blend_along_the_shorter_arc(float a, float b, float share, float expected) =>
        Assert.Equal(expected, Maths.BlendAngle(a, b, share), 3);

    [Fact]
    public void An_arc_turns_the_direction_and_changes_the_length()
    {
        var middle = Maths.BlendArc(new(2, 0, 0), new(0, 4, 0), 0.5f);
        Assert.Equal(3, middle.Length(), 4);
        Assert.Equal(45, Maths.AngleOf(middle.Flat()), 3);
        Assert.Equal(Vector3.Zero, Maths.BlendArc(new(1, 0, 0), new(-1, 0, 0), 0.5f));
    }

    [Theory]
    [InlineData("", 23)]
    [InlineData("abc", 781547)]
    [InlineData("Wrenfold garden", 2086200025)]
    public void A_text_keeps_its_number(string text, int expected) => Assert.Equal(expected, TextHash.Of(text));

    [Fact]
    public void A_seed_brings_the_same_numbers()
    {
        Chance.Seed(5);
        var first = (Chance.Value, Chance.Int(0, 1000), Chance.Float(3, -3));
        Chance.Seed(5);
        Assert.Equal(first, (Chance.Value, Chance.Int(0, 1000), Chance.Float(3, -3)));
    }

    [Fact]
    public void Whole_numbers_leave_out_the_upper_end()
    {
        Chance.Seed(1);
        var drawn = Enumerable.Range(0, 200).Select(_ => Chance.Int(2, 5)).Distinct().Order();
        Assert.Equal([2, 3, 4], drawn);
        Assert.Equal(7, Chance.Int(7, 7));
    }

    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(0, 0, true)]
    [InlineData(2, 1, false)]
    [InlineData(1, 0, true)]
    [InlineData(1, 2, false)]
    public void The_lower_end_of_an_edge_belongs_to_a_polygon(float x, float y, bool inside) =>
        Assert.Equal(inside, Outline.Contains([new(0, 0), new(2, 0), new(2, 2), new(0, 2)], new(x, y)));

    [Fact]
    public void A_hull_has_no_dents() =>
        Assert.Equal([new(0, 0), new(2, 0), new(2, 2), new(0, 2)], Outline.Hull([new(2, 2), new(1, 1), new(0, 0), new(1, 0), new(0, 2), new(2, 0), new(1, 1.5f)]));

    [Theory]
    [InlineData("#ff8000", 255, 128, 0, 255)]
    [InlineData("#ff800040", 255, 128, 0, 64)]
    [InlineData("0f0", 0, 255, 0, 255)]
    public void Colours_are_read_from_text(string text, byte r, byte g, byte b, byte a) =>
        Assert.Equal(new ColorBytes(r, g, b, a), (ColorBytes)Color.Parse(text));
}
