namespace Wrenfold.Tests;

/// <summary>The hanging seats of the home.</summary>
public sealed class SwingTests : AtHome
{
    [Theory]
    [InlineData("Terrace", 0.6f)]
    [InlineData("Bedroom", 0.9f)]
    public void WhoeverSitsInAHangingSeatSwingsAndHoldsOn(string room, float share)
    {
        WFCHomeSwingSeat Seat() => Scenes.All<WFCHomeSwingSeat>().Find(seat => seat.Object.Path.StartsWith(room))!;
        Open(room, share);
        var seat = Seat();
        var grandma = Person("grandma");
        TakeOut(grandma, new(seat.WorldPositionX - 2.5f, 0.5f));
        Assert.True(grandma.socketData.leftHand!.Receive(Thing(room == "Terrace" ? "volleyball" : "teddy-bear")));
        Carry(grandma, seat.mySocket!.WorldPosition + new Vector2(0, 0.2f));
        for (var day = 1; day <= 3; day++)
        {
            (seat, grandma) = (Seat(), Person("grandma"));
            Assert.Equal((seat.mySocket, 0, false), (grandma.DraggableObject.CurrentSocketParent, grandma.socketData.leftHand!.Count, grandma.socketData.leftHand.Works));
            var angles = new List<float>();
            for (var i = 0; i < 30; i++)
            {
                stage.Wait(0.1f);
                angles.Add((seat.myObject!.LocalAngles.Z + 180) % 360 - 180);
            }
            Assert.Equal((-seat.myAngle, seat.myAngle), (angles.Min(), angles.Max()), static (one, other) => MathF.Abs(one.Item1 - other.Item1) + MathF.Abs(one.Item2 - other.Item2) < 2);
            Open(room, share);
        }
        Carry(Person("grandma"), new(Seat().WorldPositionX - 2.5f, 0.5f));
        Assert.Equal(0, Seat().myObject!.LocalAngles.Z);
        Assert.True(Person("grandma").socketData.leftHand!.Works);
    }
}
