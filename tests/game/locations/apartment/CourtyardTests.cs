namespace Wrenfold.Tests;

public sealed class CourtyardTests() : InPlace("apartment")
{
    [Fact]
    public void LettersComeByThemselvesAndNeverRunOut()
    {
        Open("Courtyard", 0.1f);
        for (var day = 0; day < 3; day++)
        {
            stage.Wait(181 * 4);
            var found = 0;
            for (var box = 1; box <= 6; box++)
            {
                finger.Tap(At($"postwall/box-{box}")).Rest(0.4f);
                if (The<WFSocket>($"box-{box}/open/letter").FirstChild is not { } letter) continue;
                found++;
                Carry(letter, new(61.5f + box * 0.5f, 0.3f), wait: 0.5f);
                Assert.Equal(0, The<WFSocket>($"box-{box}/open/letter").Count);
            }
            Assert.True(found >= 2, $"{found} letters on day {day}");
            Open("Courtyard", 0.1f);
        }
    }

    [Fact]
    public void TheFrogCatchesTheDragonflyOnceADay()
    {
        Open("Courtyard", 0.7f);
        for (var day = 0; day < 2; day++)
        {
            var before = At("dragonfly");
            stage.Wait(181.2f);
            Assert.True(The<Transform>("frogpond/eats").Object.Active);
            stage.Wait(2);
            Assert.False(The<Transform>("frogpond/eats").Object.Active);
            Assert.NotEqual(before, At("dragonfly"));
            Open("Courtyard", 0.7f);
            Assert.Equal(before, At("dragonfly"));
        }
    }
}
