/*
 * Plays the attic, the wardrobe, the pods and the stickers through a simulated finger and a stage
 * clock, then reads the scene objects to see what came of it. Open brings up a room, and a second
 * Open within a test stands for closing the game and starting it again, so what is asserted after
 * it has to have outlived that. Because of this the Stand, Burner and pod properties search the
 * scene at each read, and tests that keep an object in a local look it up again after reopening.
 * Waits are part of the assertions: they place a check before, during or after a timed process.
 */
namespace Wrenfold.Tests;

/// <summary>What works under the roof: the burner with its flasks, the sewing machine and the stickers.</summary>
public sealed class AtticTests : AtHome
{
    /// <summary>
    /// Searched for at each read, so it also gives the right stand after an Open. It throws when
    /// the room with the stand is not loaded.
    /// </summary>
    static WFEStand Stand => Scenes.All<WFEStand>()[0];

    static WFEBurner Burner => Scenes.All<WFEBurner>()[0];

    static bool Smokes => Stand.smoke!.particleSys!.IsEmitting;

    void Switch() => finger.Tap(Burner.burnerSwitch!.WorldPosition).Rest(0.1f);

    /// <summary>
    /// The finger lets go 0.3 above the socket, so the thing comes down onto its place, and the
    /// last 0.4 seconds give it time to settle before the caller looks at counts.
    /// </summary>
    void PutOn(WFDraggableObject thing, WFSocket place) =>
        finger.Down(MiddleOf(thing)).Rest(0.2f).Move(place.WorldPosition + new Vector2(0, 0.3f)).Rest(0.2f).Up().Rest(0.4f);

    /// <summary>
    /// Blue is let go almost exactly on lime, 0.1 above its middle. It must end up beside it, 0.3
    /// to 1.5 away, and at the same height, once where lime stood at first and once on the floor.
    /// </summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void AFlaskThatIsPutRightBeforeAnotherLeavesItInView(bool onTheFloor)
    {
        Open("Attic");
        var (blue, lime) = (Thing("flask-blue"), Thing("flask-lime"));
        // The long rest after letting go covers the fall, so the positions compared below are
        // those of flasks at rest.
        void Put(WFDraggableObject flask, Vector2 to) => finger.Down(MiddleOf(flask)).Rest(0.2f).Move(to).Rest(0.2f).Up().Rest(1.5f);
        if (onTheFloor) Put(lime, new(lime.WorldPositionX, 1));
        Put(blue, MiddleOf(lime) + new Vector2(0, 0.1f));
        Assert.InRange(MathF.Abs(blue.WorldPositionX - lime.WorldPositionX), 0.3f, 1.5f);
        Assert.Equal(lime.WorldPositionY, blue.WorldPositionY, 0.05f);
    }

    /// <summary>Only the other end of the box is in view: whoever stands in it waits in the tray.</summary>
    [Fact]
    public void NobodyIsLostWhoseBoxShutsWhileTheyWaitInTheTray()
    {
        Open("Attic");
        var box = The<WFPlacementCollider>("Attic/things/costume-box/things").Collider.Bounds;
        LookAt(box.Centre.X);
        // Father is let go just inside the right end of the box, which is the end that leaves the
        // view below.
        BringIn(Person("father"), new(box.Right - 0.2f, box.Top + 0.1f));
        Assert.Equal("things", Person("father").Object.Parent!.Name);
        // Puts the right edge of the view half a unit inside the box's left end. With a view 10
        // wide and the box starting at 20, the camera looks at 15.5 and sees up to 20.5, so father
        // at the other end is out of sight and moves to the tray.
        LookAt(box.Left + 0.5f - WFCameraBounds.Instance!.Rect.width / 2);
        Assert.True(Person("father").IsInMenu());
        // The tap has to hit the half unit of the box that is still in view, hence 0.3 from its
        // left edge. It shuts the box, which makes its contents inactive while father is still a
        // child of the tray.
        finger.Tap(new Vector2(box.Left + 0.3f, box.Top - 0.3f)).Rest(0.5f);
        Assert.False(The<Transform>("Attic/things/costume-box/things").Object.Active);
        Open("Attic");
        // The list of characters is read after reopening, since a person lost with the shut box
        // would be missing there.
        Assert.Contains(WFECharacterController.characters, static one => one.Name == "father");
    }

    [Fact]
    public void AFlaskSmokesOverTheBurnerAndThenThereIsABang()
    {
        Open("Attic");
        PutOn(Thing("flask"), Stand.overSocket!);
        Assert.Equal(1, Stand.overSocket!.Count);
        // On for about 1.5 seconds, which is enough for smoke, then off again before the bang.
        // Four seconds later the smoke has stopped and the flask is still in its socket.
        Switch();
        stage.Wait(1.4f);
        Assert.True(Smokes);
        Switch();
        stage.Wait(4);
        Assert.Equal((false, 1), (Smokes, Stand.overSocket.Count));

        // This time the burner stays on while the game is closed. It must still be on afterwards,
        // smoke again within two seconds, and after four more the flask is gone from the socket.
        Switch();
        stage.Wait(1);
        Open("Attic");
        Assert.True(Burner.isOn);
        stage.Wait(2);
        Assert.True(Smokes);
        stage.Wait(4);
        Assert.Equal((false, 0), (Smokes, Stand.overSocket!.Count));
        Switch();
        Assert.False(Burner.isOn);
    }

    [Fact]
    public void ClothThatWasSewnInAnotherPlaceComesHomeWithItsPattern()
    {
        Open("Wardrobe", 1);
        // Receive puts the cloth straight into the hand without the finger, as the way it gets
        // there is not what is tested. The hand then carries it to the other place.
        Assert.True(Person("father").socketData.rightHand!.Receive(The<WFDraggableObject>("cloth-place/cloth")));
        Visit("haunted", "DollRoom", 0);
        BringIn(Person("father"), WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        var (machine, cloth) = (Scenes.First<WFESewingMachine>()!, The<WFDraggableObject>("right-hand/cloth"));
        // The cloth has to leave the hand, and the machine's own fabric has to go, before the loop
        // fills the sockets. Otherwise the doll could come from a cloth that did not travel.
        cloth.CurrentSocketParent!.Remove(cloth);
        machine.fabricSocket!.DiscardAll();
        // Thread and wool go in first and the travelled cloth last, so the machine has its full
        // set when this cloth arrives.
        foreach (var (place, material) in new[] { (machine.stringSocket, The<WFDraggableObject>("left-thread")), (machine.stufflingSocket, The<WFDraggableObject>("wool-ball")), (machine.fabricSocket, cloth) })
            Assert.True(place!.Receive(material));
        stage.Wait(1);
        Assert.Equal("doll", machine.fabricSocket.FirstChild?.Name);
        Visit("home", "Wardrobe", 1);
        // Back home the cloth's sewing component must still refer to a living doll, which is what
        // lets it be sewn again.
        Assert.NotNull(The<WFESewingDoll>("cloth").doll.Live());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WoolThreadAndClothBecomeADollAlsoWhenTheGameIsClosedMeanwhile(bool closes)
    {
        // No cloth is laid down here, because the machine in the wardrobe already holds one. Wool
        // and thread complete the set.
        Open("Wardrobe", 1);
        PutOn(Thing("wool-ball"), Place("sewing-machine", "wool-place"));
        PutOn(Thing("thread"), Place("sewing-machine", "thread-place"));
        // Reopens after the last material is in place and before the doll is checked, so the
        // sewing has to be finished from what was saved.
        if (closes) Open("Wardrobe", 1);
        stage.Wait(1);
        Assert.Equal("doll", Place("sewing-machine", "cloth-place").FirstChild?.Name);
        Assert.Equal((0, 0), (Place("sewing-machine", "wool-place").Count, Place("sewing-machine", "thread-place").Count));
        var doll = Place("sewing-machine", "cloth-place").FirstChild!;
        // The doll's lower edge, not its middle, has to meet the cloth place, or it would hover
        // over the machine or sink into it.
        Assert.Equal(Place("sewing-machine", "cloth-place").WorldPositionY, doll.Physics.DraggableCollider!.Bounds.Bottom, 0.02f);
        // Pulled 1.2 down so that it leaves the socket. The doll then has to be kept as a loose
        // thing when the game is reopened.
        finger.Down(MiddleOf(doll)).Rest(0.3f).Move(doll.WorldPosition + new Vector2(0, -1.2f)).Rest(0.2f).Up().Rest(1);
        Assert.Null(doll.CurrentSocketParent);
        Open("Wardrobe", 1);
        Assert.True(Thing("doll").Object.IsShown);
    }

    [Fact]
    public void ThereIsAlwaysAnotherDollToSew()
    {
        Open("Wardrobe", 1);
        for (var i = 0; i < 5; i++)
        {
            // The cloth place may already hold a cloth, as it does at the start, so teal cloth is
            // added just when it is empty.
            if (Place("sewing-machine", "cloth-place").Count == 0) PutOn(Thing("cloth-teal"), Place("sewing-machine", "cloth-place"));
            PutOn(Thing("wool-ball"), Place("sewing-machine", "wool-place"));
            PutOn(Thing("thread"), Place("sewing-machine", "thread-place"));
            stage.Wait(1);
            var doll = Place("sewing-machine", "cloth-place").FirstChild!;
            Assert.Equal("doll", doll.Name);
            // The drop places lie half a unit apart, from 2 left of the machine's cloth place in
            // the first round to straight below it in the fifth, so the dolls don't land on one
            // spot. 35 seconds pass before the next round looks for wool and thread.
            finger.Down(MiddleOf(doll)).Rest(0.3f).Move(doll.WorldPosition + new Vector2(0.5f * i - 2, -1.2f)).Rest(0.2f).Up().Rest(35);
        }
        Open("Wardrobe", 1);
        // Five dolls were sewn, but the check accepts three to five, so it does not demand that
        // they are all kept.
        Assert.InRange(Scenes.All<WFDraggableObject>().Count(static thing => thing is { Name: "doll", Object.IsShown: true }), 3, 5);
    }

    /// <summary>
    /// Both pods are handed out as Teleporter, which lets Board and Press serve either one.
    /// </summary>
    static Teleporter Pod => Scenes.All<WFETeleporter>()[0];

    static Teleporter RocketPod => Scenes.All<WFCTeleporter>()[0];

    void Press(WFClickableObject button) => finger.Tap(button.WorldPosition).Rest(0.1f);

    WFECharacterController Board() => Board(Pod);

    /// <summary>
    /// Puts the first character into the pod without the finger. The person is taken out of the
    /// menu before the socket receives them, and half a second passes so that the pod is ready for
    /// the press that follows.
    /// </summary>
    WFECharacterController Board(Teleporter pod)
    {
        var person = WFECharacterController.characters[0];
        person.RemoveFromMenu();
        Assert.True(pod.spacePodInteriorSock!.Receive(person.DraggableObject));
        stage.Wait(0.5f);
        return person;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ThePodBringsItsPassengerToTheChosenRoomAlsoWhenTheGameIsClosedMeanwhile(bool closes)
    {
        Open("Attic", 0);
        // An empty pod does not set off, so this press must leave the animation still.
        Press(Pod.teleporterClick!);
        Assert.False(Pod.animationIsPlaying);
        // The name is kept, not the object, because the person is looked up again after the game
        // is reopened.
        var name = Board().Name;
        Press(Pod.left!);
        Assert.Equal(1, Pod.curr);
        Press(Pod.teleporterClick!);
        stage.Wait(0.3f);
        Assert.True(Pod.animationIsPlaying);
        // Closes the game about 0.4 seconds into the trip, while the animation plays.
        if (closes) Open("Attic", 0);
        stage.Wait(2.5f);
        // Without a restart the pod itself takes the camera to the hall. After one the game is
        // back in the attic, so the test walks there to look for the passenger.
        if (closes) Go("Hall", 0.4f);
        Assert.Equal((false, 0, "Hall"), (Pod.animationIsPlaying, Pod.spacePodInteriorSock!.Count, Cameras.currentRoom!.RoomName));
        // The child with the same index as curr holds the landing place, here 1 after one press on
        // the left arrow. The passenger may stand up to 1 to either side of its socket.
        var mat = Pod.sprites!.Children[1].Object.FirstBelow<WFSocket>()!.WorldPosition.X;
        Assert.InRange(Person(name).WorldPosition.X, mat - 1, mat + 1);

        Open("Hall", 0.4f);
        Assert.InRange(Person(name).WorldPosition.X, mat - 1, mat + 1);
    }

    [Fact]
    public void ASlowWindowShowsTheLastPictureOfTheAtticBeforeThePodArrives()
    {
        Open("Attic", 0);
        Board();
        Press(Pod.teleporterClick!);
        // While the window skips its pictures, three seconds are not enough to arrive. Once it
        // draws again, half a second is, so the change of room waits for the attic's last picture.
        Engine.Cameras.SkipsWindow = true;
        stage.Wait(3);
        Engine.Cameras.SkipsWindow = false;
        Assert.Equal("Attic", Cameras.currentRoom!.RoomName);
        stage.Wait(0.5f);
        Assert.Equal("Kitchen", Cameras.currentRoom!.RoomName);
    }

    [Fact]
    public void APodWhoseLastPictureIsTakenIsNotCalledOff()
    {
        Open("Attic", 0);
        Board();
        Press(Pod.teleporterClick!);
        // Waits until the change of room has begun, by either of its two signs. A press from here
        // on must not call the trip off, unlike the early second press in the next test.
        stage.WaitUntil(static () => WFCameraEffects.Instance!.transition || WFCameraEffects.IsTransitioning());
        finger.Tap(Pod.teleporterClick!.WorldPosition).Rest(0.5f);
        Assert.Equal("Kitchen", Cameras.currentRoom!.RoomName);
        Assert.Equal(0, Pod.spacePodInteriorSock!.Count);
    }

    [Fact]
    public void ASecondPressCallsTheTripOffAndTheNextOneArrives()
    {
        Open("Attic", 0);
        var person = Board();
        Press(Pod.teleporterClick!);
        // The passenger can't be grabbed while the pod is under way. The collider has to work
        // again both after a trip that was called off and after one that arrived.
        Assert.False(person.DraggableObject.Physics.DraggableCollider!.Works);
        // This press comes about 0.1 seconds after the first, so the trip ends where it began:
        // still in the attic, with the passenger in the pod.
        Press(Pod.teleporterClick!);
        stage.Wait(2);
        Assert.Equal((false, 1, "Attic"), (Pod.animationIsPlaying, Pod.spacePodInteriorSock!.Count, Cameras.currentRoom!.RoomName));
        Assert.True(person.DraggableObject.Physics.DraggableCollider.Works);

        var mat = Pod.sprites!.Children[0].Object.FirstBelow<WFSocket>()!;
        Press(Pod.teleporterClick!);
        stage.Wait(3);
        Assert.Equal("Kitchen", Cameras.currentRoom!.RoomName);
        // The passenger is set down near the mat and not into its socket, hence no parent socket
        // and a tolerance of 1.
        Assert.Null(person.DraggableObject.CurrentSocketParent);
        Assert.True(person.DraggableObject.Physics.DraggableCollider.Works);
        Assert.InRange(person.WorldPosition.X, mat.WorldPosition.X - 1, mat.WorldPosition.X + 1);
    }

    /// <summary>
    /// The number of presses on the right arrow is also the index of the destination among the
    /// pod's children, from 0 for the garden to 2 for the terrace.
    /// </summary>
    [Theory]
    [InlineData("Garden", 0)]
    [InlineData("Bathroom", 1)]
    [InlineData("Terrace", 2)]
    public void TheRocketPodLandsBeforeTheGameIsClosed(string room, int arrows)
    {
        Open("Attic", 0);
        var name = Board(RocketPod).Name;
        for (var i = 0; i < arrows; i++) Press(RocketPod.right!);
        Press(RocketPod.teleporterClick!);
        stage.Wait(0.3f);
        // Pausing 0.4 seconds into the trip finishes it at once: the pod is empty and still, yet
        // the saved room remains the attic. The passenger is therefore looked for in the
        // destination after reopening.
        World.Pause(true);
        Assert.Equal((false, 0, "Attic"), (RocketPod.animationIsPlaying, RocketPod.spacePodInteriorSock!.Count, WFSaveManager.Instance!.roomInformations!.lastRoom));
        Open("Attic", 0);
        var way = RocketPod.sprites!.Children[arrows].Object;
        Go(room, way.FirstBelow<WFRoomNavigator>()!.startLocation);
        var mat = way.FirstBelow<WFSocket>()!.WorldPosition.X;
        Assert.InRange(Person(name).WorldPosition.X, mat - 1, mat + 1);
        Assert.True(Person(name).DraggableObject.Physics.DraggableCollider!.Works);
    }

    [Fact]
    public void TheDetectorShowsMoreTheLongerItIsOverSomebody()
    {
        Open("Attic", 0.6f);
        var detector = Thing("detector").Object.First<WFEObjectDetector>()!;
        var person = WFECharacterController.characters[0];
        var view = WFCameraBounds.Instance!.WorldPosition;
        person.WorldPosition = new(view.X + 2, 1);
        stage.Wait(0.5f);
        finger.Down(MiddleOf(detector.GetObject<WFDraggableObject>()!)).Rest(1);
        Assert.Equal(0, detector.state);
        // Works out where the finger must go for the detector's sensing point to meet the person:
        // the wanted detector position plus the grip. With the person at (7, 1), an offset of
        // (0.5, 0) and the finger 0.4 above the detector, that is (6.5, 1.4).
        var over = MiddleOf(person) - detector.offset + finger.Place - detector.WorldPosition;
        // Two short stays with a break between them must not add up. Half a second after coming
        // back the state is still 0, and an unbroken second more brings it to 2.
        finger.Move(over).Rest(0.4f).Move(over - new Vector2(3, 0)).Rest(0.6f).Move(over).Rest(0.5f);
        Assert.Equal(0, detector.state);
        finger.Rest(1);
        Assert.Equal(2, detector.state);
        // Four more seconds reach the last state, which has to remain after the detector has left
        // the person and been let go.
        finger.Rest(4).Move(over - new Vector2(3, 0)).Rest(0.2f).Up().Rest(1);
        Assert.Equal((detector.states.Count - 1, 1f), (detector.state, detector.Transform.LocalScale.X));

        Open("Attic", 0.6f);
        detector = Scenes.All<WFEObjectDetector>()[0];
        Assert.Equal(detector.states[^1], detector.Object.FirstBelow<SpriteDisplay>()!.Sprite);
    }

    [Fact]
    public void AStickerIsSeenOnTheCheek()
    {
        Open("ChildrenRoom", 1);
        var (sister, star) = (Person("little-sister"), Thing("sticker-star"));
        finger.Drag(star, sister.socketData.mask!.WorldPosition).Rest(0.5f);
        Assert.True(star.Transform.IsWithin(sister.Transform));
        // Being a child of the sister is not enough, as the star would be hidden if it were drawn
        // below her make-up.
        Assert.True(star.SortingOrder > sister.visualData.makeupRenderer!.SortingOrder);
    }

    /// <summary>The pedal car looks to the left, and so does whoever drives it.</summary>
    [Theory]
    [InlineData(0.2f)]
    [InlineData(-0.2f)]
    public void AStickerComesToTheNearerCheekOfAMirroredFace(float side)
    {
        Open("ChildrenRoom", 1);
        var (sister, star) = (Person("little-sister"), Thing("sticker-star"));
        Go("Workshop");
        BringIn(sister, At("Workshop/things/pedal-car/driver"));
        // The star started in the children's room, so it is set down beside the driver, within
        // reach of the finger.
        star.WorldPosition = sister.WorldPosition + new Vector2(2, 1);
        stage.Wait(0.1f);
        finger.Drag(star, sister.socketData.mask!.WorldPosition + new Vector2(side, 0)).Rest(0.5f);
        Assert.True(star.Transform.IsWithin(sister.Transform));
        // Compares the sides in world space, where mirroring the face does not swap them: let go
        // 0.2 to the right, the star must stick to the right of the make-up.
        Assert.Equal(MathF.Sign(side), MathF.Sign(star.WorldPositionX - sister.visualData.makeupRenderer!.Transform.Position.X));
    }

    [Fact]
    public void AStickerComesOffTheCheekAgainAndBackOntoItsSheet()
    {
        Open("ChildrenRoom", 1);
        var (sister, star) = (Person("little-sister"), Thing("sticker-star"));
        var place = star.CurrentSocketParent!.WorldPosition;
        finger.Drag(star, sister.socketData.mask!.WorldPosition).Rest(0.5f);

        Open("ChildrenRoom", 1);
        (sister, star) = (Person("little-sister"), Thing("sticker-star"));
        // A local function, so that it reads the star found after reopening and its position at
        // that moment.
        Vector2 Cheek() => MiddleOf(star);
        // A mere tap must leave the sticker on the cheek. Holding and moving it, as below, takes
        // it off.
        finger.Tap(Cheek()).Rest(0.5f);
        Assert.True(star.Transform.IsWithin(sister.Transform));
        finger.Down(Cheek()).Rest(0.2f).Move(place).Rest(0.2f).Up().Rest(0.5f);
        Assert.Equal(place, star.CurrentSocketParent?.WorldPosition);
        Assert.Equal(WFESticker.State.none, star.Object.First<WFESticker>()!.state);
    }
}
