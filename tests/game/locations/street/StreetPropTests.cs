/*
 * Tries the things in the street's rooms that remember something: a mask its wearer, a ticket
 * machine its number, curtains their state, a seat the size it gave and a scooter its home and
 * rider. The tests bring a thing into a state by gestures, then leave by Go or by a second Open,
 * and compare. Go only changes the room, while Open stands for the next day, and the two are mixed
 * on purpose where both must keep the state.
 */
using Wrenfold.Custom.Street;

namespace Wrenfold.Tests;

public sealed class StreetPropTests() : InPlace("street")
{
    /// <summary>
    /// Looked up at each use, so it remains valid after the room is opened again. It needs at least
    /// one mask in the scene.
    /// </summary>
    static WFDraggableObject Mask => Scenes.All<WFCStreetMask>()[0].GetObject<WFDraggableObject>()!;

    [Fact]
    public void TheMaskWaitsForWhoeverSitsThere()
    {
        Open("DentistOffice", 0.4f);
        Carry(Person("dentist"), At("rabbit-chair/lap"));
        Carry(Mask, Person("dentist").socketData.mask!.WorldPosition);
        IsWorn();
        // A tap on the wearer's clothes must not shake the mask off.
        finger.Tap(Person("dentist").socketData.outfit!.Collider!.Bounds.Centre.Flat()).Rest(1);
        IsWorn();
        // Out of view, and back.
        Go("Library");
        // Out of view the mask hangs on its hook, and only lastWearer still ties it to the
        // dentist; that is what brings it back on return.
        Assert.Equal("hook", Mask.CurrentSocketParent!.Name);
        Assert.True(Scenes.All<WFCStreetMask>()[0].lastWearer.IsAssigned());
        Go("DentistOffice", 0.4f);
        IsWorn();
        // And the next day.
        Open("DentistOffice", 0.4f);
        stage.Wait(1);
        IsWorn();
        // Whoever only looked away finds it as it was.
        World.Pause(true);
        World.Pause(false);
        stage.Wait(1);
        IsWorn();
        // The next day may begin in another room.
        Open("Library");
        stage.Wait(1);
        Go("DentistOffice", 0.4f);
        IsWorn();
        // Carried off the chair, the dentist stands, and the mask has to go home by itself.
        Carry(Person("dentist"), At("rabbit-chair") + new Vector2(3, -1));
        Assert.Equal("hook", Mask.CurrentSocketParent!.Name);
        // Nobody who stands gets it.
        Carry(Mask, Person("dentist").socketData.mask!.WorldPosition);
        Assert.Equal("hook", Mask.CurrentSocketParent!.Name);

        // Compares sockets: the one that holds the mask must be the dentist's own. Both sides are
        // looked up anew at each call.
        static void IsWorn() => Assert.Equal(Person("dentist").socketData.mask, Mask.CurrentSocketParent);
    }

    [Fact]
    public void EachTicketHasItsNumber()
    {
        Open("Dentist Waiting Room", 0);
        for (var number = 1; number <= 9; number++)
        {
            finger.Tap(The<WFClickableObject>("number-snail/button")).Rest(0.8f);
            // The tickets are laid out 0.3 apart, the first 2.3 and the ninth 4.7 to the right of
            // the machine, so that the slot is free for the next.
            finger.Drag(The<WFCStreetTicketMachineSpawner>("number-snail/slot"), At("number-snail") + new Vector2(2 + number * 0.3f, -0.8f)).Rest(1);
            Assert.Contains(Scenes.All<WorldText>(), text => text.Object.Path.Contains("number-ticket") && text.Text == $"{number}");
        }
        // Without the button nothing comes.
        finger.Tap(At("number-snail/slot")).Rest(1);
        // Ten would be the next number, so its absence shows that the tap on the slot alone
        // printed nothing.
        Assert.DoesNotContain(Scenes.All<WorldText>(), text => text.Object.Path.Contains("number-ticket") && text.Text == "10");
    }

    [Theory, InlineData("Restaurant", 1, "noodle-window"), InlineData("FlatBedroom", 0, "bedroom-pane")]
    public void CurtainsStayDrawnOvernight(string room, float share, string window)
    {
        Open(room, share);
        // This tap, to the right of the middle, draws the curtains; the check comes only after the
        // room was opened again.
        finger.Tap(At(window) + new Vector2(1.2f, 1.5f)).Rest(0.3f);
        Open(room, share);
        Assert.True(The<Transform>($"{window}/front/closed").Object.Active);
        // Now there is cloth in the middle as well.
        finger.Tap(At(window) + new Vector2(-0.3f, 1)).Rest(0.3f);
        Assert.False(The<Transform>($"{window}/front/closed").Object.Active);
    }

    [Fact]
    public void WhoeverGrewInTheSeatStaysLarge()
    {
        Open("Dentist Waiting Room", 0.2f);
        BringIn(Person("skater"), At("growing-seat/seat"));
        var size = Person("skater").DraggableObject.Scale;
        // Makes sure that the seat did enlarge the skater, or the comparison below would hold for
        // somebody who never grew.
        Assert.True(size.X > 1, $"{size}");
        Open("Dentist Waiting Room", 0.2f);
        stage.Wait(1);
        Assert.Equal(size, Person("skater").DraggableObject.Scale);
    }

    [Fact]
    public void WhoeverComesBackOnTheScooterUnseenIsInTheTray()
    {
        Open("SkateShop", 1);
        finger.Tap(At("motor-scooter") + new Vector2(-0.5f, 0.35f)).Rest(0.5f);
        // The camera goes to the other end of the same room, so the scooter returns unseen
        // although the room did not change.
        Cameras.GoToRoom("SkateShop", 0, 0);
        stage.Wait(12);
        Assert.True(Person("neighbour-in-slippers").IsInMenu());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void TheScooterComesHomeWithItsRider(bool closed)
    {
        Open("SkateShop", 1);
        // Kept as a value before the ride, since At gives the scooter's place at the moment of
        // asking.
        var home = At("motor-scooter");
        finger.Tap(At("motor-scooter") + new Vector2(-0.5f, 0.35f)).Rest(3);
        Assert.NotEqual(home, At("motor-scooter"));
        if (closed) Open("SkateShop", 1);
        else stage.Wait(12);
        Assert.Equal(home.X, At("motor-scooter").X, 0.01f);
        Assert.Equal(1, The<WFSocket>("motor-scooter/seat").Count);
        // After a return by Open the motor is off already and the next tap sends the scooter away;
        // otherwise a tap is needed first to stop it.
        if (!closed) TurnOff();
        finger.Tap(At("motor-scooter") + new Vector2(-0.5f, 0.35f)).Rest(3);
        Assert.NotEqual(home, At("motor-scooter"));

        // Its motor runs until then.
        void TurnOff()
        {
            Assert.NotNull(Heard("scooter"));
            // This tap silences the motor and puts out the light, and the scooter must stay at
            // home in spite of it.
            finger.Tap(At("motor-scooter") + new Vector2(-0.5f, 0.35f)).Rest(3);
            Assert.Null(Heard("scooter"));
            Assert.False(The<Transform>("motor-scooter/headlight").Object.Active);
            Assert.Equal(home.X, At("motor-scooter").X, 0.01f);
        }
    }
}
