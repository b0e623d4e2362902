namespace Wrenfold.Tests;

public sealed class OldGarageTests() : InPlace("grandparents")
{
    [Theory]
    [InlineData("inside")]
    [InlineData("out")]
    public void ABallFallsThroughTheNetWhereverItIsLetGoThere(string place)
    {
        Open("OldGarage", 1);
        var ball = Thing("basketball");
        Carry(ball, The<WFSocket>("ghostnet/" + place).Collider!.Bounds.Centre.Flat());
        stage.Wait(3);
        Assert.InRange(ball.WorldPositionY, -1, 2);
    }
}
