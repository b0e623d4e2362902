/*
 * Plays the airport's flight by taps, drags and waits, then reads positions, sprites and flags
 * back. Tests open a room, act through TapOn or the finger, and let stage.Wait run the game until
 * the effect has come. AssertFlies is the shared check for flying or standing, so the cockpit's
 * lever and the tower's console are held to the same result. Opening a room again inside a test
 * stands for closing the game and loading the save, so objects found before it have to be looked
 * up again.
 */
using Wrenfold.Custom.Airport;

namespace Wrenfold.Tests;

/// <summary>One flight, which cockpit, cabin and control room show alike, on the next day too.</summary>
public sealed class FlightTests() : InPlace("airport")
{
    /// <summary>
    /// Seconds in which a take-off or a landing has to be finished.
    /// </summary>
    const float Manoeuvre = 6;

    /// <summary>
    /// Looked up on each use, so it still finds the right lever after Open has loaded the scene
    /// again.
    /// </summary>
    static WFCAirportSpeedLever Lever => The<WFCAirportSpeedLever>("throttle");

    /// <summary>What each of the three rooms shows, once it has come to rest.</summary>
    static void AssertFlies(bool flies)
    {
        Assert.Equal(flies, Lever.inAir);
        Assert.Equal(flies, Shows("Takeofflandsign/landing"));
        // In flight the land lies below y 0, on the ground at 0 or above.
        Assert.Equal(flies, At("Cockpit/land").Y < 0);
        Assert.Equal(flies, At("Cabin/land").Y < 0);
        // The gangway and the way to it go together and way-round is their opposite: in flight the
        // three must read false, false, true.
        Assert.Equal((!flies, !flies, flies), (Shows("Cabin/gangway"), Shows("Cabin/things/way-left"), Shows("way-round")));
        Assert.Equal(!flies, Shows("side-door/way-in"));
        Assert.Equal(flies, At("window-plane").X > 450);
        Assert.Equal(flies ? "sky" : "runway", The<SpriteDisplay>("top-screen/picture").Sprite!.Name.Split('/')[^1]);
        // The room is found by name in the list of rooms, so the check does not depend on where
        // the camera is.
        Assert.Equal(flies ? "music-clouds" : "music-runway", WFRoom.rooms.Find(static room => room.Name == "Cabin")!.backgroundAudioInterpolation.soundData[0].clip!.Name);
    }

    [Fact]
    public void ThePilotFliesAndAllThreeRoomsShowItAlsoTomorrow()
    {
        Open("Cockpit");
        TapOn("throttle", 1);
        AssertFlies(false);

        // The engine has to run before the lever does anything, as the pull above has just shown.
        TapOn("engine-button", 2);
        TapOn("throttle");
        // Another pull on the way changes nothing.
        finger.Rest(1);
        // This pull falls into the climb that the first one began; if it turned the plane back,
        // the check below would fail.
        TapOn("throttle", Manoeuvre);
        AssertFlies(true);
        var cloud = At("Cockpit/clouds/cloud-whale");
        stage.Wait(0.3f);
        Assert.NotEqual(cloud, At("Cockpit/clouds/cloud-whale"));

        Open("Cockpit");
        stage.Wait(2);
        AssertFlies(true);
        // Two seconds after loading, the cloud must have left the spot 3 units to the left of its
        // group.
        Assert.NotEqual(At("Cabin/clouds/cloud-rabbit").X, At("Cabin/clouds").X - 3, 0.01f);
        // Stopped in the air, the engine brings the plane down first. The game is closed meanwhile.
        TapOn("engine-button", 1);
        // Only two seconds pass in all, less than a landing takes, so the loaded game must have
        // the plane down already.
        Open("Cockpit");
        stage.Wait(1);
        AssertFlies(false);
        Assert.False(Lever.engine);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheTowerSendsThePlaneUpAndDownWhateverItsEngineDoes(bool engineRuns)
    {
        Open("Cockpit");
        if (engineRuns) TapOn("engine-button");
        stage.Wait(2);
        Go("ControlRoom", 0);
        // The plane is down already, so this order must change nothing.
        TapOn("console/land", 1);
        AssertFlies(false);
        TapOn("console/take-off", Manoeuvre);
        AssertFlies(true);
        TapOn("console/lever", Manoeuvre);
        AssertFlies(false);
    }

    [Fact]
    public void TheTowerWaitsForTheOtherPlane()
    {
        Open("ControlRoom", 0);
        var other = The<WFCAirportBgAirplane>("other-planes");
        // Waits at most 200 times 0.1, which is 20 seconds, because the order has to be given
        // while the other plane is in the air.
        for (var patience = 0; !other.isInFlight && patience < 200; patience++) stage.Wait(0.1f);
        TapOn("console/take-off", 0.5f);
        Assert.False(Lever.inAir);
        // Seven seconds for the other plane to be gone, then a whole take-off.
        stage.Wait(7 + Manoeuvre);
        AssertFlies(true);
    }

    [Fact]
    public void DoorsSlideAndAreLockedWhileThePlaneRises()
    {
        Open("Cabin", 0);
        var shut = At("cabin-door/door").X;
        TapOn("cabin-door/door", 3);
        Assert.True(At("cabin-door/door").X > shut + 1);
        Open("Cabin", 0);
        Assert.True(At("cabin-door/door").X > shut + 1);

        // Open as it is, it shuts for the flight, and nobody opens it meanwhile.
        WFCAirportControlRoomPlaneManager.Instance!.TurnAround();
        // The tap comes 2.5 seconds into the flight and is given one second; at 3.5 the door must
        // still be shut, and after two more it opens again.
        stage.Wait(2.5f);
        TapOn("cabin-door/door", 1);
        Assert.Equal(shut, At("cabin-door/door").X, 0.01f);
        stage.Wait(2);
        TapOn("cabin-door/door", 3);
        Assert.True(At("cabin-door/door").X > shut + 1);
        Assert.True(The<Transform>("cabin-door/wind").Object.FirstBelow<ParticleEffect>()!.IsPlaying);
        TapOn("cabin-door/door", 5);
        Assert.Equal(shut, At("cabin-door/door").X, 0.01f);
        Assert.False(The<Transform>("cabin-door/wind").Object.FirstBelow<ParticleEffect>()!.IsPlaying);
    }

    [Fact]
    public void WhoeverIsHeldToTheOpenDoorOfTheWaitingPlaneGetsIn()
    {
        Open("Apron", 0.6f);
        var (door, boy) = (At("side-door/way-in"), Thing("small-traveller"));
        void Board() => finger.Down(MiddleOf(boy)).Rest(0.2f).Move(door).Rest(2).Up().Rest(2);
        // With the door still shut, the same drag leaves the child on the apron.
        Board();
        Assert.Equal("Apron", Cameras.currentRoom!.RoomName);
        Carry(boy, door + new Vector2(2, -3));
        TapOn("side-door/grip/handle", 1.5f);
        TapOn("side-door/leaf/door", 1.5f);
        Board();
        Assert.Equal("Cabin", Cameras.currentRoom!.RoomName);
        Assert.Equal("Cabin", boy.Object.FirstAbove<WFRoom>()?.Object.Name);
        Assert.True(Places.IsInReach(boy));
    }

    [Fact]
    public void NoWindComesThroughADoorThatASaveShuts()
    {
        Open("Cabin", 0);
        // Set directly, so that the wind blows at the open door without a whole take-off.
        Lever.inAir = true;
        TapOn("cabin-door/door", 3);
        var wind = The<Transform>("cabin-door/wind").Object.FirstBelow<ParticleEffect>()!;
        Assert.True(wind.IsEmitting);
        TapOn("cabin-door/door", 0.2f);
        SaveCare.BeforeSave();
        Assert.False(wind.IsEmitting);
    }

    [Fact]
    public void AWireThatNobodyMendsBurnsUntilItIsPutOutAndMended()
    {
        Open("Cockpit");
        var (wire, fire) = (The<WFCAirportShortcircuit>("wire"), The<WFEFire>("wire/fire"));
        // The wire must be whole before each of the five taps, so it is the fifth that cuts it.
        for (var tap = 0; tap < 5; tap++)
        {
            Assert.True(wire.wireFull!.IsShown);
            TapOn("wire/touch", 0.4f);
        }
        Assert.True(wire.wireCut!.IsShown);
        stage.Wait(12);
        Assert.Equal(1, fire.fireHealth, 0.01f);
        // While the fire burns, a tap must not mend the wire.
        TapOn("wire/touch");
        Assert.True(wire.wireCut.IsShown);
        fire.StopFire(1);
        stage.Wait(1);
        TapOn("wire/touch", 12);
        Assert.Equal((true, 0f), (wire.wireFull!.IsShown, fire.fireHealth));
        // Closed while it still trembles.
        TapOn("wire/touch", 0.1f);
        Open("Cockpit");
        // The tilt of the trembling wire must not be kept by the save.
        Assert.Equal(0, The<WFCAirportShortcircuit>("wire").wireFull!.Transform.LocalAngles.Z);
    }

    /// <summary>Whoever turns one turns both.</summary>
    [Fact]
    public void BothPilotsCanLetGoOfTheirHandlesAtOnce()
    {
        Open("Cockpit");
        Collider[] handles = [The<WFClickableObject>("things/yoke").EventCollider!, The<WFClickableObject>("things/yoke-right").EventCollider!];
        Finger[] pilots = [finger, stage.Finger(1)];
        for (var i = 0; i < 2; i++)
        {
            var place = handles[i].Bounds.Centre.Flat();
            pilots[i].Down(place).Move(place + Vector2.UnitX);
        }
        // Both fingers go up with no wait between them, and both handles must take touches again
        // afterwards.
        foreach (var pilot in pilots) pilot.Up();
        stage.Wait(1);
        Assert.All(handles, static handle => Assert.True(handle.Works));
    }
}
