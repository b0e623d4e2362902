using Wrenfold.Builder.Art;

namespace Wrenfold.Builder.Tests;

public sealed class FoodDrawingTests
{
    sealed class Kitchen : IDrawingSource
    {
        public IEnumerable<string> Names => ["set/plum", "set/popcorn"];

        public Drawing? Find(string name) => name switch
        {
            "set/plum" => new("<circle r=\"16\" cx=\"16\" cy=\"16\" fill=\"#f00\"/>", 0, 0, 32, 32, new(16)),
            "set/popcorn" => new("<g fill=\"none\"><path fill=\"#fcd53f\" d=\"M0 0h32v16h-32z\"/><path fill=\"#f8312f\" d=\"M0 16h32v16h-32z\"/></g>", 0, 0, 32, 32, new(16)),
            _ => null,
        };
    }

    static readonly FoodSource food = new(new Kitchen());

    static int Seen(string name) => Raster.Draw(food.Find(name) ?? new Kitchen().Find(name)!, 1)!.Pixels.Count(static pixel => pixel >> 24 > 127);

    [Fact]
    public void EachBiteLeavesLess()
    {
        string[] looks = ["set/plum", "set/plum/bite-1", "set/plum/bite-2", "set/plum/bite-3"];
        var left = looks.Select(Seen).ToList();
        Assert.Equal(left.OrderDescending(), left);
        Assert.Equal(4, left.Distinct().Count());
        Assert.InRange(left[3], 50, left[0] / 2);
    }

    [Fact]
    public void NobodyBitesTheDish()
    {
        Assert.InRange(Seen("set/popcorn/bite-3"), 16 * 32, 18 * 32);
        Assert.InRange(Seen("set/popcorn/bite-1"), 20 * 32, 31 * 32);
    }

    [Theory]
    [InlineData("set/plum/burnt", "#5C0000")]
    [InlineData("set/plum/burnt/bite-1", "#5C0000")]
    [InlineData("set/plum/burnt-1", "#C90000")]
    [InlineData("set/plum/bite-4", null)]
    [InlineData("set/pear/bite-1", null)]
    public void FireRepaintsIt(string name, string? colour)
    {
        var drawing = food.Find(name);
        Assert.Equal(colour != null, drawing != null);
        if (colour != null) Assert.Contains(colour, drawing!.Svg);
    }
}
