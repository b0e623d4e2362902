namespace Wrenfold.Tests;

public sealed class CourtyardTests() : InPlace("apartment")
{
    [Fact]
    public void TheFrogCatchesTheDragonflyOnceADay()
    {
        Open("Courtyard", 0.7f);
        for (var day = 0; day < 2; day++)
        {
            var before = At("dragonfly");
            for (var passed = 0f; passed < 181 && !The<Transform>("frogpond/eats").Object.Active; passed += 0.5f) stage.Wait(0.5f);
            Assert.True(The<Transform>("frogpond/eats").Object.Active);
            stage.Wait(2);
            Assert.False(The<Transform>("frogpond/eats").Object.Active);
            Assert.NotEqual(before, At("dragonfly"));
            Open("Courtyard", 0.7f);
            Assert.Equal(before, At("dragonfly"));
        }
    }
}
