using Wrenfold.Custom.Cinema;

namespace Wrenfold.Tests;

public sealed class SnackBarTests() : InPlace("cinema")
{
    static WFSocket BoxPlace => The<WFSocket>("popcorn-hen/box-place");

    static WFEPopcornBox Box => BoxPlace.FirstChild!.Object.First<WFEPopcornBox>()!;

    [Theory]
    [InlineData("Blue")]
    [InlineData("Red")]
    [InlineData("Yellow")]
    public void ABoxThatWasBeingFilledInTheEveningIsFullAndTheNextOneFillsToo(string color)
    {
        Open("Foyer", 0);
        var button = "popcorn-hen/" + color;
        finger.Tap(At(button)).Rest(1.5f);
        Assert.InRange(Box.currLevel, 1, 3);
        Carry(BoxPlace.FirstChild!, new(At(button).X, 0.6f));
        Assert.Equal(1, BoxPlace.Count);
        Open("Foyer", 0);
        for (var box = 0; box < 8; box++)
        {
            Assert.Equal(5, Box.currLevel);
            var full = BoxPlace.FirstChild!;
            Carry(full, new(At("popcorn-hen").X + box % 4 * 0.7f, 0.6f));
            var heap = full.Object.AllBelow<WFClickSpawner>().Find(one => one.Name == color)!;
            finger.Down(heap.WorldPosition).Rest(0.2f).Move(heap.WorldPosition + new Vector2(0.4f, 0)).Up().Rest(0.5f);
            Assert.Equal(4, full.Object.First<WFEPopcornBox>()!.currLevel);
            stage.Wait(5);
            finger.Tap(At(button)).Rest(5.2f);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACupTakesAStrawAndIsThrownAwayWithIt(bool isFull)
    {
        Open("Foyer", 0.1f);
        if (isFull) finger.Tap(At("drinks-camel/orange/button")).Rest(1.5f);
        var cup = The<WFSocket>("drinks-camel/orange/cup-place").FirstChild!;
        Assert.Equal(isFull, cup.Object.First<WFECup>()!.IsFilled);
        Carry(cup, new(At("strawhog").X, 0.6f));
        finger.Down(At("strawhog") + new Vector2(0, 0.25f)).Rest(0.2f).Move(cup.WorldPosition + new Vector2(0, 0.5f), 0.3f).Up().Rest(0.6f);
        Assert.Contains(cup.Object.AllBelow<WFSocket>(), static place => place.Count == 1);
        cup.DestroyMe();
        Assert.Equal((1, 6), (cup.Object.AllBelow<WFDraggableObject>(inactiveToo: true).Count, The<WFClickSpawner>("strawhog").AvailItemsCount));
    }

    [Fact]
    public void PaperCupsArePiledUpOnTheirTrayAndStayThere()
    {
        Open("Foyer", 0.1f);
        var place = The<WFSocket>("drinks-camel/orange/cup-place");
        for (var cup = 0; cup < 8; cup++)
        {
            Carry(place.FirstChild!, At("cup-tray") + new Vector2(0, 0.3f));
            var pile = The<WFSocket>("cup-tray").Object.AllBelow<WFDraggableObject>().Count;
            Assert.True(pile > Math.Min(cup, 2), $"cup {cup}: {pile}");
            stage.Wait(5);
            // The next one comes alone.
            Assert.Single(place.Object.AllBelow<WFDraggableObject>());
        }
    }

    [Theory]
    [InlineData("orange")]
    [InlineData("berry")]
    [InlineData("mint")]
    public void ACupThatWasBeingFilledInTheEveningIsFilledUpAndTheHumpFillsAgain(string drink)
    {
        Open("Foyer", 0.4f);
        var (button, place) = (At($"drinks-camel/{drink}/button"), $"drinks-camel/{drink}/cup-place");
        finger.Tap(button).Rest(0.3f);
        Open("Foyer", 0.4f);
        Assert.False(Cup().IsEmpty);
        Assert.False(Cup().IsFilled);
        for (var cup = 0; cup < 12; cup++)
        {
            if (cup == 10) stage.Wait(31);
            finger.Tap(button).Rest(1.5f);
            Assert.True(Cup().IsFilled, $"cup {cup}");
            if (cup > 5)
            {
                Cup().Empty();
                continue;
            }
            Carry(The<WFSocket>(place).FirstChild!, new(button.X + cup % 3 * 0.6f - 0.6f, 0.6f));
            stage.Wait(5);
        }

        WFECup Cup() => The<WFSocket>(place).FirstChild!.Object.First<WFECup>()!;
    }
}
