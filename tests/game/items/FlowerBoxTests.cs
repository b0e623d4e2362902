/*
 * Drags flowers out of a window box on the hotel's driveway and compares the box's count of
 * available ones with where the flowers end up, also after reopening.
 */
namespace Wrenfold.Tests;

/// <summary>Flowers below windows can be picked and put back, there or among others.</summary>
public sealed class FlowerBoxTests() : InPlace("hotel")
{
    WFClickSpawner Box => The<WFClickSpawner>("WindowBox/flowers");

    /// <summary>
    /// Takes a flower by pressing on the box and dragging away. The box's latest spawned item is
    /// read after the drop, so use the result before picking again.
    /// </summary>
    WFDraggableObject Pick(Vector2 to)
    {
        finger.Down(Box.WorldPosition).Rest(0.2f).Move(to, 0.5f).Rest(0.2f).Up().Rest(1);
        return Box.SpawnedDraggable!;
    }

    [Fact]
    public void ThereIsAlwaysOneMoreFlower()
    {
        Open("Driveway");
        for (var i = 0; i < 14; i++)
        {
            // The places run from 1 to 7.5 beside the box, half a unit apart, which gives each
            // flower a spot of its own.
            var wanted = Box.WorldPosition + new Vector2(1 + i * 0.5f, -2.2f);
            Assert.Equal(wanted.X, Pick(wanted).WorldPositionX, 0.3f);
        }
    }

    [Fact]
    public void AFlowerGoesBackIntoItsBoxAndStandsInAnotherOneAlsoTheNextDay()
    {
        Open("Driveway");
        var all = Box.AvailItemsCount;
        var flower = Pick(Box.WorldPosition - new Vector2(0, 2));
        Assert.Equal(all - 1, Box.AvailItemsCount);
        Carry(flower, Box.WorldPosition);
        Assert.Equal((all, false), (Box.AvailItemsCount, flower.Object.IsShown));

        var other = The<WFSocket>("WindowBox 2/guests");
        flower = Pick(other.WorldPosition + new Vector2(0.2f, 0.3f));
        for (var day = 1; day <= 2; day++)
        {
            // Found by name, since the flower picked on day 1 belongs to the opening before.
            Assert.Same(Thing(flower.Name), The<WFSocket>("WindowBox 2/guests").FirstChild);
            Assert.Equal(all - 1, Box.AvailItemsCount);
            Open("Driveway");
        }
    }
}
