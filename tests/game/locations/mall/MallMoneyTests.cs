namespace Wrenfold.Tests;

/// <summary>Money comes out of a pig and out of a till, today and tomorrow.</summary>
public sealed class MallMoneyTests() : InPlace("mall")
{
    [Fact]
    public void FourPressesUnlockThePigAndOneMorePays()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("Plaza", 0.8f);
            var pig = Scenes.First<WFCMallAtm>()!;
            var slot = pig.spawner!.Object.FirstAbove<WFSocket>()!;
            int Stars() => pig.buttons.asterisk.Count(static star => star.Enabled);
            void Press() => finger.Tap(pig.buttons.clickable!).Rest(0.2f);

            Assert.Equal((WFCMallAtm.State.locked, pig.screen.locked), (pig.state, pig.atm!.Sprite));
            Press();
            Press();
            Assert.Equal(2, Stars());
            // Nobody comes back to it.
            stage.Wait(pig.buttons.resetDelay + 1);
            Assert.Equal((0, pig.screen.locked), (Stars(), pig.atm.Sprite));

            for (var press = 1; press <= 3; press++)
            {
                Press();
                Assert.Equal((press, WFCMallAtm.State.locked), (Stars(), pig.state));
            }
            Press();
            Assert.Equal((0, WFCMallAtm.State.unlocked), (Stars(), pig.state));
            var sum = pig.atm.Sprite;
            Assert.Contains(sum, pig.screen.sum);
            finger.Tap(pig.screen.clickable!).Rest(0.2f);
            Assert.NotSame(sum, pig.atm.Sprite);

            var last = slot.FirstChild;
            Press();
            Press();
            stage.Wait(pig.animDelay * 5);
            Assert.Equal((WFCMallAtm.State.locked, 1), (pig.state, slot.Count));
            Assert.NotSame(last, slot.FirstChild);

            // The night falls while it shows a sum.
            for (var press = 1; press <= 4; press++) Press();
        }
    }

    [Fact]
    public void TheThirdTapOpensTheTillAndMoneyThatIsPutInOpensItToo()
    {
        Open("GroundFloor", 0.8f);
        var till = Scenes.First<WFCMallCashRegister>()!;
        void Tap() => finger.Tap(till.WorldPosition + new Vector2(0, 0.6f)).Rest(0.4f);

        Tap();
        Tap();
        Assert.Equal((false, 0), (till.isOpen, till.socket!.Count));
        Tap();
        Assert.Equal((true, 1), (till.isOpen, till.socket.Count));
        var coin = till.socket.FirstChild!;
        Assert.Same(coin, Cameras.GetObjectAtPosition(coin.WorldPosition));
        // The front of its drawer shuts it also before the coin.
        finger.Tap(till.WorldPosition + new Vector2(0, 0.05f)).Rest(0.4f);
        Assert.False(till.isOpen);
        Assert.NotSame(coin, Cameras.GetObjectAtPosition(coin.WorldPosition));

        Open("GroundFloor", 0.8f);
        till = Scenes.First<WFCMallCashRegister>()!;
        coin = till.socket!.FirstChild!;
        Assert.NotSame(coin, Cameras.GetObjectAtPosition(coin.WorldPosition));
        for (var tap = 1; tap <= 3; tap++) Tap();
        // The old coin made room, and is put back into the shut drawer.
        Assert.Equal(1, till.socket.Count);
        Assert.NotSame(coin, till.socket.FirstChild);
        Tap();
        Assert.False(till.isOpen);
        finger.Down(coin).Rest(0.1f).Move(till.socket.WorldPosition, 0.4f).Rest(0.2f).Up().Rest(1);
        Assert.Equal((true, 1), (till.isOpen, till.socket.Count));
        // More than it has in all.
        for (var tap = 1; tap <= 20; tap++) Tap();
        Assert.Equal(1, till.socket.Count);
    }

    /// <summary>Friends bring it along, and who pays lays it anywhere on the till.</summary>
    [Theory]
    [InlineData("mall/plaza/coin", 0.75f)]
    [InlineData("museum/steps/coin")]
    [InlineData("garage/tools/garage-coin")]
    [InlineData("hotel/lobby/money")]
    [InlineData("airport/shop-hall/money")]
    public void MoneyOfOtherPlacesOpensTheTillAsWell(string kind, float height = 0.27f)
    {
        Open("GroundFloor", 0.8f);
        var till = Scenes.First<WFCMallCashRegister>()!;
        var coin = Resources.Get<Template>(kind)!.Copy((till.WorldPosition + new Vector2(1, 0.5f)).At(0)).First<WFDraggableObject>()!;
        stage.Wait(1);
        finger.Down(coin).Rest(0.1f).Move(till.WorldPosition + new Vector2(0, height), 0.4f).Rest(0.2f).Up().Rest(1);
        Assert.True(till.isOpen);
    }
}
