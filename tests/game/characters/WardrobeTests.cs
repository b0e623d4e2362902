/*
 * Dresses bodies in a DressingRoom and checks where a garment ends up, what its preview shows and
 * what is left behind once it is off. Some tests move a simulated finger, while others call the
 * handlers of WFDraggableObject or a socket's Receive directly. The broadest one takes the
 * templates under "clothes/" and passes each fitting pair of garment and socket to TryOn. TryOn
 * writes the state of the body down with Look before it begins, and AssertSame compares it after
 * the preview and again after the garment has come off.
 */
namespace Wrenfold.Tests;

/// <summary>All that can be worn, as content describes it, on a body.</summary>
public sealed class WardrobeTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for every test case, so each has a room of its own,
    /// which Dispose clears away afterwards.
    /// </summary>
    readonly DressingRoom room = new();

    public void Dispose() => room.Dispose();

    [Fact]
    public void ACoatPreviewsGoesOnAndComesOff()
    {
        var person = room.Person();
        var coat = room.Thing("raincoat").Object.First<WFEClothing>()!;
        var place = person.socketData.outfit!;
        room.finger.Down(coat).Rest(0.3f).Move(place.WorldPosition).Rest(0.3f);
        // The preview is a separate object below the socket, known by its name. It must be gone
        // once the real coat has taken its place.
        Assert.NotNull(place.Transform.Child("raincoat(Clone)(Preview)"));
        room.finger.Up().Rest(0.3f);
        Assert.Same(coat.DraggableObject, place.FirstChild);
        Assert.Null(place.Transform.Child("raincoat(Clone)(Preview)"));
        Assert.Equal(WFEClothing.ClothStateType.Standing, coat.ClothState);
        place.DiscardAll();
        // A coat that is taken off needs some frames before it lies folded on the floor.
        room.stage.Frames(60);
        Assert.Equal(WFEClothing.ClothStateType.Folded, coat.ClothState);
        Assert.Equal("floor", coat.Object.Parent!.Name);
    }

    [Fact]
    public void AGarmentThatIsCarriedPastABodyAndAPileIsNoPalerAfterwards()
    {
        var place = room.Person().socketData.outfit!;
        var (dress, pile) = (room.Thing("dress"), room.Thing("tee", 1.5f));
        // Passing over the body and then the pile starts a preview at each. The garment is let go
        // clear of both, and its pictures must have their full colour back.
        room.finger.Down(dress).Rest(0.3f).Move(place.WorldPosition).Rest(0.3f).Move(pile.WorldPosition, 0).Rest(0.3f);
        room.finger.Move(pile.WorldPosition + new Vector2(2, 0)).Up().Rest(1);
        Assert.All(dress.Object.AllBelow<SpriteDisplay>(), static picture => Assert.Equal(Color.White, picture.Color));
    }

    [Theory]
    [InlineData("adult-man")]
    [InlineData("child-girl")]
    public void FoldedClothesGoIntoTheBagInAHandAndBesideItOntoTheBody(string kind)
    {
        var person = room.Person(kind);
        var bag = room.Thing("bags/backpack", 2);
        Assert.True(person.socketData.leftHand!.Receive(bag));
        room.stage.Wait(0.5f);
        var (packed, worn) = (room.Thing("tee"), room.Thing("raincoat", -3));
        var contents = bag.Object.First<WFEBag>()!.socket!;
        // The offset aims at the centre of the bag's collider instead of the position of its
        // socket. With the centre 0.5 above the socket, the offset is (0, 0.5).
        room.PutOn(packed, contents, contents.Collider!.Bounds.Centre.Flat() - contents.WorldPosition);
        room.stage.Wait(1);
        room.PutOn(worn, person.socketData.outfit!);
        // The bag in the hand must take only what is dropped on it; the raincoat, aimed at the
        // outfit, has to reach the body.
        Assert.Equal((contents, person.socketData.outfit), (packed.CurrentSocketParent, worn.CurrentSocketParent));
    }

    /// <summary>Let go beside the hands, it goes into the nearer one.</summary>
    [Fact]
    public void ASuitcaseThatIsGivenToABabyIsSmallInItsHand()
    {
        var (baby, suitcase) = (room.Person("baby-girl"), room.Thing("bags/suitcase"));
        room.finger.Down(suitcase).Rest(0.3f).Move(baby.WorldPosition + new Vector2(0, 1.2f)).Rest(0.2f).Up().Rest(1);
        // Either hand will do, as the suitcase is let go between them and above the baby.
        Assert.Contains(suitcase.CurrentSocketParent, baby.socketData.Hands);
        Assert.Equal(0.4f, suitcase.Sprites!.Scale.X, 0.01f);
    }

    [Theory]
    [InlineData("adult-man")]
    [InlineData("child-girl")]
    public void ABagOnABackLeavesTheHandsToOtherThings(string kind)
    {
        var body = room.Person(kind).socketData;
        room.PutOn(room.Thing("bags/backpack"), body.accesory!);
        var cap = room.Thing("cap", -3);
        room.PutOn(cap, body.leftHand!);
        // The bag must still be on the back when the cap arrives, and the cap must be in the hand,
        // not in the bag.
        Assert.Equal((1, body.leftHand), (body.accesory!.Count, cap.CurrentSocketParent));
    }

    [Theory]
    [InlineData("plaits", true)]
    [InlineData("hair_rollers", false)]
    public void OnlyHairThatShowsBelowAHatPreviewsThere(string hair, bool shows)
    {
        var person = room.Person();
        Assert.True(person.socketData.hat!.Receive(room.Thing("crown")));
        var (thing, place) = (room.Thing(hair), person.socketData.wig!);
        // Calls the handler for entering a socket directly, so the preview depends on the crown
        // and the hair alone and not on where a finger is.
        WFDraggableObject.SimulateOnOverSocketEnter(thing, thing, place);
        Assert.Equal(shows, place.Transform.Child($"{hair}(Clone)(Preview)") != null);
    }

    /// <summary>Whatever fits is worn in every posture, and leaves the body as it was.</summary>
    [Theory]
    [InlineData("adult-woman")]
    [InlineData("adult-man")]
    [InlineData("teenager-girl")]
    [InlineData("teenager-boy")]
    [InlineData("child-girl")]
    [InlineData("child-boy")]
    [InlineData("baby-girl")]
    [InlineData("baby-boy")]
    [InlineData("dummy-grown")]
    [InlineData("dummy-child")]
    public void EverythingGoesOnAndComesOffAgain(string kind)
    {
        var body = room.Body(kind);
        var person = body.First<WFECharacterController>();
        // A blink is no trace of a garment.
        person?.CancelCalls();
        // A dummy has no character, so it is tried once without a posture, and the calls on person
        // are skipped for it.
        CharState[] postures = person == null ? [CharState.None] : [CharState.Standing, CharState.Sitting, CharState.Sleeping];
        var places = body.AllBelow<WFSocket>();
        var worn = 0;
        foreach (var template in Resources.All<Template>("clothes/"))
        {
            // Templates whose file name begins with a capital letter are left out.
            if (char.IsUpper(Path.GetFileName(template.Name)[0])) continue;
            var thing = template.Copy((DressingRoom.Middle + new Vector2(3, 0)).At(0)).First<WFDraggableObject>()!;
            room.stage.Frames(2);
            foreach (var place in places)
            {
                // Left out are places whose tag the thing does not carry, places it refuses by its
                // own rules, and hands, which hold things without wearing them.
                if (thing.ContainsSocketTag(place.socketTag) == null || thing.socketIgnoreInterogations.Invoke(place) || place.socketTag.name.EndsWith("Hand")) continue;
                foreach (var posture in postures)
                {
                    person?.ChangeState(posture, true);
                    TryOn(thing, place, body, $"{thing.Name} on {kind}, {posture}");
                    worn++;
                }
            }
            // Removed before the next garment is made, so that it cannot get in the way of that
            // one.
            thing.Object.RemoveNow();
        }
        // Each pair of garment and place counts once for every posture, so 120 fittings in three
        // postures make 40 pairs. The lower bound keeps the test from passing when hardly anything
        // was tried on.
        Assert.InRange(worn / postures.Length, 30, 1000);
    }

    /// <summary>
    /// Runs one garment through preview, leaving, wearing and taking off. The order matters,
    /// because both comparisons are made against the one description taken at the start.
    /// </summary>
    void TryOn(WFDraggableObject thing, WFSocket place, SceneObject body, string what)
    {
        var before = Look(body);
        WFDraggableObject.SimulateOnOverSocketEnter(thing, thing, place);
        // Wigs show nothing over a dummy before they are let go.
        var shows = body.First<WFECharacterController>() != null || !thing.Object.Has<WFEWig>();
        Assert.True(shows == body.AllBelow<Transform>().Exists(part => part.Name.EndsWith("(Preview)")), "Preview: " + what);
        var touched = place.Object.First<Collider>()!;
        var middle = touched.Bounds.Centre.Flat();
        // Shifts the thing until its own middle lies on the centre of the collider, as if it were
        // held right over the place. A place whose collider is switched off cannot be found this
        // way and is let through.
        thing.WorldPosition += middle - MiddleOf(thing);
        Assert.True(!touched.Enabled || place == thing.Physics.GetSensitiveUnderMe(thing, middle, false, 0.15f), "Another place catches it: " + what);
        WFDraggableObject.SimulateOnOverSocketExit(thing, thing, place);
        AssertSame(before, body, "preview of " + what);

        Assert.True(place.Receive(thing), what);
        room.stage.Frames(2);
        Assert.True(WFUtilities.IsChildOf(thing.Object, body), "Not worn: " + what);
        if (thing.HaveASocketParent()) thing.CurrentSocketParent!.Discard(thing);
        WFUtilities.FreeTransform(thing.Object);
        // What is fastened without a place of its own comes off in the hand.
        WFDraggableObject.SimulateOnPointerDown(thing, thing, thing.WorldPosition);
        AssertSame(before, body, what);
        // Both colliders must be on again and the scale exactly one, or the garment could not be
        // picked up or would keep the size it had on the body.
        Assert.True(thing.Physics is { DraggableCollider.Enabled: true, SupportCollider.Enabled: true }, "Out of reach: " + what);
        Assert.True(Vector2.One == thing.Scale, $"{thing.Scale} " + what);
    }

    internal static void AssertSame(string before, SceneObject body, string what)
    {
        var (old, now) = (before.Split('\n'), Look(body).Split('\n'));
        // Lines are compared as sets, so their order and repetitions do not count. If "hat True"
        // becomes "hat False", the message reads "hat False; not hat True".
        var changed = now.Except(old).Concat(old.Except(now).Select(line => "not " + line)).ToList();
        Assert.True(changed.Count == 0, $"After {what}: {string.Join("; ", changed)}");
    }

    /// <summary>All that wearing something might leave behind: what shows, in which order, and what can be touched.</summary>
    internal static string Look(SceneObject body)
    {
        var look = new System.Text.StringBuilder();
        foreach (var part in body.AllBelow<Component>(inactiveToo: true))
        {
            // Drawn when it is first opened.
            if (part.Object.Path.Contains("/bubble")) continue;
            // Positions are rounded to thousandths and angles to whole numbers, so that tiny
            // drifts are not taken for traces.
            if (part is SpriteDisplay or ISensitive) look.AppendLine($"{part.Object.Path} at {part.Transform.LocalPosition:0.###}, turned {part.Transform.LocalAngles:0}");
            if (part is SpriteDisplay display) look.AppendLine($"{part.Object.Path} {display.Sprite?.Name} {display.Enabled} {display.Color} {display.SortingOrder}");
            if (part is SortGroup group) look.AppendLine($"{part.Object.Path} {group.Enabled} {group.SortingOrder}");
            if (part is Collider collider) look.AppendLine($"{part.Object.Path} {collider.Enabled} {collider.Holds}");
            if (part is WFSocket socket) look.AppendLine($"{part.Object.Path} {socket.Count} {socket.maxAcceptedItems} {socket.Works} {socket.Active}");
        }
        return look.ToString();
    }
}
