/*
 * Checks how WFUtilities.IsAInFront ranks two sort groups, and which order a clickable object
 * takes from groups below it. Chain builds nested groups from a short text, so that a row of data
 * spells out two whole lines of ancestors.
 */
namespace Wrenfold.Tests;

public sealed class FrontTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>Makes a chain of groups from orders and depths such as "1 2:-0.5", the root first, and gives the last.</summary>
    static SortGroup Chain(string groups)
    {
        SortGroup? last = null;
        foreach (var group in groups.Split(' '))
        {
            var parts = group.Split(':');
            var thing = new SceneObject(group, last?.Object);
            last = thing.Add<SortGroup>();
            last.SortingOrder = int.Parse(parts[0]);
            if (parts.Length > 1) thing.Transform.Position = new(0, 0, float.Parse(parts[1], System.Globalization.CultureInfo.InvariantCulture));
        }
        return last!;
    }

    /// <summary>
    /// Roots decide first: "5 1" beats "4 9" because 5 is above 4, whatever lies inside. With equal
    /// roots the inner orders count, so "5 1" loses to "5 9". Equal orders fall back on depth,
    /// where the smaller one is in front, and a full tie is no.
    /// </summary>
    [Theory]
    [InlineData("2", "1", true)]
    [InlineData("1", "2", false)]
    [InlineData("1:-1", "1:0", true)]
    [InlineData("1:0", "1:-1", false)]
    [InlineData("1:0", "1:0", false)]
    [InlineData("5 1", "4 9", true)]
    [InlineData("5 1", "5 9", false)]
    [InlineData("5 1", "5", false)]
    [InlineData("5 9", "5", true)]
    public void GroupsCompareFromTheRootDown(string a, string b, bool isInFront) =>
        Assert.Equal(isInFront, WFUtilities.IsAInFront(Chain(a), Chain(b)));

    [Theory]
    [InlineData(20, 21, 20)]
    [InlineData(0, 21, 0)]
    public void DoorsStayWhereTheyWereDrawnWhenAFingerFindsThem(int left, int right, int together)
    {
        // The parent's 9 differs from the door orders, so an answer of 20 or 0 must come from the
        // doors.
        var doors = new SceneObject("doors", Chain("9").Object);
        foreach (var order in (int[])[left, right]) new SceneObject("door", doors).Add<SortGroup>().SortingOrder = order;
        Assert.Equal(together, doors.Add<WFClickableObject>().SortingGroup.SortingOrder);
    }

    /// <summary>
    /// No order is set on the child, while its parent has 9. Being the child is enough to lie in
    /// front.
    /// </summary>
    [Fact]
    public void AChildLiesInFrontOfItsParentAndNothingInFrontOfItself()
    {
        var parent = Chain("9");
        var child = new SceneObject("child", parent.Object).Add<SortGroup>();
        Assert.True(WFUtilities.IsAInFront(child, parent));
        Assert.False(WFUtilities.IsAInFront(parent, child));
        Assert.False(WFUtilities.IsAInFront(parent, parent));
    }
}
