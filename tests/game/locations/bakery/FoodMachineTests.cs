/*
 * Sends food through the two machines that join the bakery's rooms, the pair of teapots and the
 * cup lift, and checks in which socket it ends. Food is put into one end by hand or straight
 * through Receive, the button is tapped, and after a wait CurrentSocketParent tells where it is.
 * Reopening in the middle of a journey checks that it counts as finished on the next day.
 */
using Wrenfold.Custom;
using Wrenfold.Custom.Bakery;

namespace Wrenfold.Tests;

/// <summary>Cupcakes on their way from the kitchens to the party.</summary>
public sealed class FoodMachineTests() : InPlace("bakery")
{
    const string Near = "CakeKitchen/things/teapot", Far = "PartyRoom/things/party-teapot", LiftUp = "CakeStudio/things/cuplift", LiftDown = "PartyRoom/things/cuplift";

    static WFDraggableObject Cupcake => The<WFDraggableObject>("party-cupcake");

    /// <summary>
    /// The lift keeps its food in another child than the teapots: LiftUp gives
    /// "CakeStudio/things/cuplift/cup", Near gives "CakeKitchen/things/teapot/inside". A new
    /// machine whose path ends in "lift" would be taken for a lift here.
    /// </summary>
    static WFSocket Inside(string machine) => The<WFSocket>(machine + (machine.EndsWith("lift") ? "/cup" : "/inside"));

    static int Lamps(string machine) => The<WFCBakeryBlueMachine>(machine).topLights.Count(lamp => lamp!.Enabled);

    [Fact]
    public void ACupcakeFliesFromTeapotToTeapotAndPushesOutTheOneBefore()
    {
        Open("CakeKitchen", 1);
        // Pressed before the cupcake is in, the button must light no lamp.
        TapOn(Near + "/button", 0.5f);
        Assert.Equal(0, Lamps(Near));
        TapOn(Near + "/door", 0.5f);
        Carry(Cupcake, At(Near + "/inside"));
        Assert.Same(Inside(Near), Cupcake.CurrentSocketParent);
        var cookie = Thing("cookie");
        // The cookie fills the far end first, so the arriving cupcake has something to push out.
        Assert.True(Inside(Far).Receive(cookie));
        TapOn(Near + "/button", 0.5f);
        Assert.InRange(Lamps(Near), 3, 5);
        stage.Wait(1.5f);
        Assert.Same(Inside(Far), Cupcake.CurrentSocketParent);
        Assert.Null(cookie.CurrentSocketParent);
        // The flight must leave no shift or shrinking on the cupcake once it lies in the far
        // socket.
        Assert.Equal((Vector2.Zero, Vector2.One), (Cupcake.LocalPosition, Cupcake.Scale));
        Go("PartyRoom", 0.9f);
        stage.Wait(2);
        TapOn(Far + "/door", 0.5f);
        Carry(Cupcake, At(Far) + new Vector2(0, -1));
        Assert.Null(Cupcake.CurrentSocketParent);
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.7f)]
    public void FoodThatFliesWhenTheGameClosesHasArrivedInTheMorning(float after)
    {
        Open("CakeKitchen", 1);
        TapOn(Near + "/door", 0.5f);
        Carry(Cupcake, At(Near + "/inside"));
        // The two values of after close the game at different moments of the flight, 0.3 and 0.7
        // after the tap.
        finger.Tap(The<WFClickableObject>(Near + "/button").WorldPosition).Rest(after);
        Open("CakeKitchen", 1);
        Assert.Same(Inside(Far), Cupcake.CurrentSocketParent);
        Assert.Equal(0, Lamps(Near));
        // Both still work, and it flies back.
        Go("PartyRoom", 0.9f);
        TapOn(Far + "/button", 0.5f);
        stage.Wait(1.5f);
        Assert.Same(Inside(Near), Cupcake.CurrentSocketParent);
    }

    [Fact]
    public void ABrokenWireKeepsFoodHereUntilATapMendsIt()
    {
        Open("CakeKitchen", 1);
        Inside(Near).Receive(Cupcake);
        The<WFCBakeryWire>(Near + "/wire").BreakWire();
        // Reopening between the break and the tap shows that the wire is still broken the next
        // day.
        Open("CakeKitchen", 1);
        TapOn(Near + "/button", 0.5f);
        stage.Wait(1.5f);
        Assert.Same(Inside(Near), Cupcake.CurrentSocketParent);
        Assert.True(The<Transform>(Near + "/flap/second").Object.Active);
        TapOn(Near + "/wire", 0.5f);
        // Mending alone sends nothing; the button has to be pressed a second time.
        TapOn(Near + "/button", 0.5f);
        stage.Wait(1.5f);
        Assert.Same(Inside(Far), Cupcake.CurrentSocketParent);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheLiftCarriesOnePieceWhileTheOtherEndIsEmpty(bool closes)
    {
        Open("CakeStudio", 1);
        Inside(LiftUp).Receive(Cupcake);
        TapOn(LiftUp + "/button", 0.5f);
        stage.Wait(1);
        Assert.True(The<Transform>(LiftUp + "/gate/closed").Object.Active);
        // Both ways must end alike: the ride runs out, or the game closes while the gate is shut
        // and the cupcake is found below.
        if (closes) Open("CakeStudio", 1);
        else stage.Wait(5);
        Assert.Same(Inside(LiftDown), Cupcake.CurrentSocketParent);
        var next = Thing("cookie");
        Assert.True(Inside(LiftUp).Receive(next));
        TapOn(LiftUp + "/button", 0.5f);
        // The cupcake still lies below, so the cookie has to stay above although there was time
        // for a whole ride. Once DiscardAll has cleared the lower end, the same tap takes it down.
        stage.Wait(6);
        Assert.Same(Inside(LiftUp), next.CurrentSocketParent);
        Inside(LiftDown).DiscardAll();
        TapOn(LiftUp + "/button", 0.5f);
        stage.Wait(6);
        Assert.Same(Inside(LiftDown), next.CurrentSocketParent);

        var bars = The<SpriteDisplay>(LiftUp + "/gate/closed");
        Assert.True(bars.Object.Active);
        finger.Tap(bars.Bounds.Centre.Flat()).Rest(1);
        Assert.False(bars.Object.Active);
    }
}
