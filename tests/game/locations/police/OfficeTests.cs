using Wrenfold.Custom.Police;

namespace Wrenfold.Tests;

public sealed class OfficeTests() : InPlace("police")
{
    static WFCPoliceCoffeeMachine Machine => The<WFCPoliceCoffeeMachine>("coffee-machine");

    /// <summary>Also when the game was left in the middle of it.</summary>
    [Theory, InlineData(0), InlineData(0.3f), InlineData(2.5f)]
    public void EachPressBringsAFreshCupOfCoffee(float leftAfter)
    {
        Open("Office", 0.7f);
        for (var round = 0; round < 6; round++)
        {
            finger.Tap(The<WFClickableObject>("coffee-machine/button")).Rest(0.3f);
            Assert.True(Machine.isPouring);
            if (leftAfter > 0)
            {
                stage.Wait(leftAfter);
                Open("Office", 0.7f);
            }
            else stage.Wait(6);
            Assert.False(Machine.isPouring);
            var cup = The<WFSocket>("coffee-machine/holder").FirstChild!;
            Assert.True(cup.Object.First<WFECoffeeCup>()!.IsFull);
            if (round % 2 == 1) continue;
            Carry(cup, new(290 + 15, 1));
            Assert.Equal(0, The<WFSocket>("coffee-machine/holder").Count);
            Assert.Equal(0.896f, The<WFSocket>("coffee-machine/holder").LocalPositionY, 0.01f);
        }
    }
}
