/*
 * Plays the police garage through finger gestures and waited time, then checks where the car, its
 * riders, the jack and the tyres end up. Open starts a test and, called again, stands for the next
 * day, while Go only moves about within the same day. Seats need an open door before BringIn can
 * fill them, and OpenGate then sends the car off. The jack tests place the jack first, then press
 * or pump, and read the car's rotation.
 */
using Wrenfold.Custom.Police;

namespace Wrenfold.Tests;

public sealed class PatrolCarTests() : InPlace("police")
{
    static readonly string[] seats = ["front-far", "front-near", "back-far", "back-near"];

    /// <summary>
    /// Looked up again at each access, like the members below, so after a second Open a test does
    /// not check a car kept from before.
    /// </summary>
    static WFCPoliceCarController Car => The<WFCPoliceCarController>("car-bay/car");
    static Transform Shadow => Car.Transform.Child("frame/shadow")!;
    static WFCCarJack Jack => Scenes.All<WFCCarJack>()[0];
    static WFSocket Seat(string name) => The<WFSocket>("frame/seats/" + name);
    static WFSocket Wheel(string name) => The<WFSocket>("frame/wheels/" + name);

    void OpenDoor(string name)
    {
        finger.Tap(At($"doors/{name}") + new Vector2(-1.1f, -0.4f));
        stage.Wait(0.6f);
    }

    /// <summary>Lets go of the jack under the left or the right side.</summary>
    void PutJack(string side) => finger.Down(Jack.WorldPosition + new Vector2(0, 0.3f)).Rest(0.2f).Move(At("spots/" + side) + new Vector2(0.3f, 0.5f), 0.6f).Rest(0.2f).Up().Rest(0.3f);

    /// <summary>
    /// Shows the end of the garage with the button first. The second waited here counts towards the
    /// drive: a following Wait(6) looks at the car 7 seconds after the press.
    /// </summary>
    void OpenGate()
    {
        Go("PoliceGarage", 1);
        finger.Tap(At("street-gate/shutter/button"));
        stage.Wait(1);
    }

    [Fact]
    public void FourGetInOnlyThroughTheDoorsAndDriveOutAndBack()
    {
        Open("PoliceGarage", 0.75f);
        var four = WFECharacterController.characters.Take(4).ToArray();
        // No door is open yet, so nobody may get in. Both front seats are counted because a person
        // aimed at the near one can land in the far one.
        BringIn(four[0], At("frame/seats/front-near"));
        Assert.Equal(0, Seat("front-far").Count + Seat("front-near").Count);

        OpenDoor("front-door");
        OpenDoor("Police_backDoor");
        Assert.True(The<WFEClickObjectAnimation>("doors/front-door").IsOpen());
        // `i | 1` picks the near seat of a pair: 0 and 1 give 1, 2 and 3 give 3. Persons 0 and 1
        // are both aimed at front-near and must end in front-far and front-near.
        for (var i = 0; i < 4; i++)
        {
            // The first one of each pair slides through to the far seat.
            BringIn(four[i], At("frame/seats/" + seats[i | 1]));
            Assert.Equal(seats[i], four[i].DraggableObject.CurrentSocketParent?.Name);
        }
        // For a fifth one there is no room, but a place before the car.
        var fifth = WFECharacterController.characters.Find(one => !four.Contains(one) && one.bodyType == CharacterBodyType.Adult)!;
        BringIn(fifth, At("frame/seats/front-near"));
        StandsBeforeTheCar(fifth);
        OpenGate();
        stage.Wait(6);
        // At rest the car stands at 9.81. While it is out, its riders must not turn up in the
        // tray, and the open door must have shut.
        Assert.True(Car.LocalPositionX > 23, $"{Car.LocalPositionX}");
        Assert.DoesNotContain(four, static one => one.IsInMenu());
        Assert.False(The<WFEClickObjectAnimation>("doors/front-door").IsOpen());
        stage.Wait(10);
        Assert.Equal(9.81f, Car.LocalPositionX, 0.001f);
        Assert.Equal(0, The<WFEClickObjectAnimation>("street-gate/shutter").index);
        for (var i = 0; i < 4; i++) Assert.Same(Seat(seats[i]), four[i].DraggableObject.CurrentSocketParent);

        // Closed in the middle of a drive, it stands in the garage the next morning, with everybody in it, and drives again.
        OpenGate();
        stage.Wait(5);
        // Proves that the car has left 9.81 before the room is opened again; without this, finding
        // it at 9.81 afterwards would show nothing.
        Assert.True(Car.LocalPositionX > 12);
        Open("PoliceGarage", 1);
        stage.Wait(2);
        Assert.Equal(9.81f, Car.LocalPositionX, 0.001f);
        Assert.All(seats, static seat => Assert.Equal(1, Seat(seat).Count));
        OpenGate();
        stage.Wait(6);
        Assert.True(Car.LocalPositionX > 23);
    }

    /// <summary>Older worlds kept everybody out of it who sat there.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void WhoeverIsLeftInTheCarWaitsInTheTray(bool isOlderWorld)
    {
        Open("PoliceGarage", 0.75f);
        // Keeps the name instead of the object, because the older-world case opens the room a
        // second time.
        var name = WFECharacterController.characters[0].Name;
        OpenDoor("front-door");
        BringIn(Person(name), At("frame/seats/front-near"));
        if (isOlderWorld)
        {
            Person(name).addToMenu = false;
            Open("PoliceGarage", 0.75f);
        }
        Go("EntranceRoom");
        Assert.True(Person(name).IsInMenu());
        Go("PoliceGarage", 0.75f);
        Assert.Equal((false, Person(name).DraggableObject), (Person(name).IsInMenu(), Seat("front-far").FirstChild));
    }

    [Fact]
    public void WhoeverGetsInAtTheOpenGateDrivesAtTheNextPress()
    {
        Open("PoliceGarage", 0.75f);
        // Nobody sits in the car at this first press. The second press finds a rider and must send
        // the car off, with the gate shut again (index 0) at the end.
        OpenGate();
        OpenDoor("front-door");
        BringIn(WFECharacterController.characters[0], At("frame/seats/front-near"));
        OpenGate();
        stage.Wait(7);
        Assert.True(Car.LocalPositionX > 23, $"{Car.LocalPositionX}");
        stage.Wait(12);
        Assert.Equal(9.81f, Car.LocalPositionX, 0.001f);
        Assert.Equal(0, The<WFEClickObjectAnimation>("street-gate/shutter").index);
    }

    [Fact]
    public void WhoeverSwipesAcrossTheGateSendsNobodyOff()
    {
        Open("PoliceGarage", 0.8f);
        var gate = The<WFEClickObjectAnimation>("street-gate/shutter");
        // C# runs Down before it evaluates the argument of Move, so finger.Place is read after the
        // touch. Up comes 3 units further left, and the shutter must not count that as a press.
        finger.Down(gate.WorldPosition - new Vector2(0.4f, 1)).Move(finger.Place - new Vector2(3, 0), 0.2f).Up().Rest(1);
        Assert.Equal(0, gate.index);
    }

    [Theory, InlineData("front-far"), InlineData("front-near"), InlineData("back-near")]
    public void WhoeverDoesNotGetInStandsBeforeTheCar(string seat)
    {
        Open("PoliceGarage", 0.75f);
        var person = WFECharacterController.characters[0];
        BringIn(person, At("frame/seats/" + seat));
        StandsBeforeTheCar(person);
    }

    static void StandsBeforeTheCar(Creature person)
    {
        Assert.Null(person.DraggableObject.CurrentSocketParent);
        Assert.True(person.DraggableObject.SortingOrder > Car.Object.First<SortGroup>()!.SortingOrder);
    }

    [Fact]
    public void ATyreComesOffWhereTheJackHasLiftedTheCar()
    {
        Open("PoliceGarage", 0.5f);
        var tyre = Wheel("left").FirstChild!;
        Carry(tyre, new(tyre.WorldPositionX - 3, 1));
        Assert.Same(tyre, Wheel("left").FirstChild);

        var shadow = Shadow.Position;
        PutJack("left");
        Assert.True(Jack.IsPlaced);
        // A finger that rolls lifts the car all the same.
        finger.Down(Jack.WorldPosition + new Vector2(0.2f, 0.2f)).Move(Jack.WorldPosition + new Vector2(0.35f, 0.25f), 0.2f).Up().Rest(0.3f);
        // The angle is read as 0 to 360, so a tilt of -3.106 degrees shows as 356.894.
        Assert.Equal(360 - 3.106f, Car.LocalRotation, 0.001f);
        // Its shadow lies on the floor as before.
        Assert.Equal(0, Vector3.Distance(shadow, Shadow.Position), 0.001f);
        // IEEERemainder folds the angle around zero: 359.9999 becomes -0.0001, so a tiny error on
        // either side passes.
        Assert.Equal(0, MathF.IEEERemainder(Shadow.Angles.Z, 360), 0.001f);
        Carry(tyre, new(tyre.WorldPositionX - 4, 1));
        Assert.Equal(0, Wheel("left").Count);

        // The next day it still hangs there, and takes the tyre back.
        Open("PoliceGarage", 0.5f);
        Assert.True(Jack.IsPlaced);
        Carry(Thing("car-tyre"), Wheel("left").WorldPosition);
        Assert.Equal(1, Wheel("left").Count);

        PutAway();
        Assert.Equal((0, 3.04f), (Car.LocalRotation, Car.LocalPositionY));
        Assert.False(Wheel("left").FirstChild!.Works);

        void PutAway() => finger.Down(Jack.WorldPosition + new Vector2(0.2f, 0.2f)).Rest(0.2f).Move(Jack.WorldPosition + new Vector2(-2, -0.6f), 0.6f).Up().Rest(0.3f);
    }

    [Theory]
    [InlineData("left", -1)]
    [InlineData("right", 1)]
    public void PumpingLiftsTheSameAsAPress(string side, int way)
    {
        Open("PoliceGarage", side == "left" ? 0.5f : 0.8f);
        if (side == "right") PutJack("left");
        PutJack(side);
        var grip = Jack.WorldPosition + new Vector2(way * 1.1f, 0.5f);
        finger.Down(grip).Rest(0.1f);
        for (var stroke = 0; stroke < 4; stroke++) finger.Move(grip - new Vector2(0, 0.8f), 0.3f).Move(grip, 0.3f);
        finger.Up().Rest(0.2f);
        // Folded around zero, 356.9 becomes -3.1, which matches way -1 for the left side; the
        // right side must give +3.1.
        Assert.Equal(way * 3.1f, MathF.IEEERemainder(Car.LocalRotation, 360), 0.1f);
        Assert.True(Wheel(side).FirstChild!.Works);
        Assert.False(Wheel(side == "left" ? "right" : "left").FirstChild!.Works);
    }

    [Fact]
    public void APressLiftsTheRestOfTheWay()
    {
        Open("PoliceGarage", 0.5f);
        PutJack("left");
        var grip = Jack.WorldPosition + new Vector2(-1.1f, 0.5f);
        finger.Down(grip).Rest(0.1f).Move(grip - new Vector2(0, 0.5f), 0.3f).Up().Rest(0.2f);
        // Half a stroke must leave a tilt of 0.1 to 2.9 degrees: begun, but short of the full
        // 3.106, so the tap still has something to lift.
        Assert.InRange(Car.LocalRotation, 357.1f, 359.9f);
        finger.Tap(Jack.WorldPosition + new Vector2(0.2f, 0.2f)).Rest(0.3f);
        Assert.Equal(360 - 3.106f, Car.LocalRotation, 0.001f);
    }
}
