/*
 * Checks which contact and trigger messages reach behaviours, in what number, and when they stop.
 * Make builds an object with a box, perhaps a body, and a Listener that writes each message down
 * as a sign and a name: + and - for a trigger that begins and ends, * and / for a solid contact.
 * Tests move or switch things, let Stage run some frames and compare that text. A frame holds two
 * physics steps, so a touch that goes on adds two to Lasted in each.
 */
using System.Runtime.CompilerServices;

namespace Wrenfold.Engine.Tests;

public sealed class ContactTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Without a kind the object gets no body, only its collider. The listener is added last and
    /// stands on the same object.
    /// </summary>
    static Listener Make(string name, float x, bool isTrigger, BodyKind? kind = null)
    {
        var thing = new SceneObject(name);
        thing.Transform.Position = new(x, 0, 0);
        thing.Add<BoxCollider>().IsTrigger = isTrigger;
        if (kind != null) thing.Add<PhysicsBody>().Kind = kind.Value;
        return thing.Add<Listener>();
    }

    /// <summary>
    /// One of the two being a trigger is enough, and a body isn't needed when code moves the
    /// transform.
    /// </summary>
    [Theory]
    [InlineData(true, BodyKind.Kinematic, true)]
    [InlineData(true, BodyKind.Kinematic, false)]
    [InlineData(true, null, true)]
    [InlineData(false, null, true)]
    [InlineData(false, BodyKind.Static, true)]
    public void ATriggerNoticesWhatCodeMovesIntoIt(bool isTrigger, BodyKind? kind, bool otherIsTrigger)
    {
        var mover = Make("mover", -5, isTrigger, kind);
        var zone = Make("zone", 0, otherIsTrigger);
        stage.Frames(2);
        Assert.Equal("", zone.Heard);

        mover.Transform.Position = new(-0.5f, 0, 0);
        stage.Frames(1);
        Assert.Equal("+mover", zone.Heard);
        Assert.Equal("+zone", mover.Heard);
        stage.Frames(1);
        // The first frame begins the touch in one step and counts one in the other; the second
        // frame counts two more.
        Assert.Equal(3, zone.Lasted);

        mover.Transform.Position = new(5, 0, 0);
        stage.Frames(1);
        Assert.Equal("+mover -mover", zone.Heard);
        Assert.Equal("+zone -zone", mover.Heard);
    }

    [Fact]
    public void WhoMindsOnlySomeLayersHearsOfNoOther()
    {
        var minder = new SceneObject("minder");
        minder.Add<BoxCollider>().IsTrigger = true;
        var heard = minder.Add<FloorListener>();
        var (floor, thing) = (Make("floor", 5, true), Make("thing", 5, true));
        floor.Object.Layer = FloorListener.Floor;
        stage.Frames(1);

        // Both arrive on the minder in the same frame, and only the one on the chosen layer is
        // noted. The choice is the minder's own, so the other still hears of the minder.
        floor.Transform.Position = thing.Transform.Position = default;
        stage.Frames(1);
        Assert.Equal("+floor", heard.Heard);
        Assert.Contains("+minder", thing.Heard);
    }

    /// <summary>One thing that is remembered keeps its whole room in memory.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatHasTouchedAndGoneIsForgotten(bool isTrigger)
    {
        new SceneObject("floor").Add<BoxCollider>().IsTrigger = isTrigger;
        var guests = Touch(isTrigger, count: 3);
        // A smaller second round runs before the collection, so lists that held three guests and
        // then one must have let go of the first three.
        Touch(isTrigger, count: 1);
        GC.Collect();
        Assert.DoesNotContain(guests, static guest => guest.IsAlive);
    }

    /// <summary>
    /// Were this inlined, its locals could keep the guests alive in the caller's frame during the
    /// collection. Only weak references leave the method.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    WeakReference[] Touch(bool isTrigger, int count)
    {
        var guests = Enumerable.Range(0, count).Select(_ => Make("guest", 0.5f, isTrigger, BodyKind.Dynamic)).ToList();
        stage.Frames(2);
        // The name alone is looked for, because the sign before it differs between triggers and
        // solid things.
        Assert.All(guests, static guest => Assert.Contains("floor", guest.Heard));
        foreach (var guest in guests) guest.Object.Remove();
        stage.Frames(2);
        return [.. guests.Select(static guest => new WeakReference(guest))];
    }

    [Fact]
    public void WhatIsSwitchedOffEndsItsContactsAndBeginsThemAnew()
    {
        var zone = Make("zone", 0, true, BodyKind.Kinematic);
        var other = Make("other", 0.5f, true, BodyKind.Kinematic);
        var collider = other.Object.First<Collider>()!;
        var body = other.Object.First<PhysicsBody>()!;
        var hold = new Hold();
        // Each step of the test clears what was heard, makes one change and gives it one frame.
        // The steps build on each other, so their order matters: an end has to be followed by what
        // brings the touch back.
        void Expect(string heard, Action change)
        {
            zone.Heard = "";
            change();
            stage.Frames(1);
            Assert.Equal(heard, zone.Heard);
        }

        Expect("+other", () => { });
        Expect("-other", () => collider.Enabled = false);
        Expect("+other", () => collider.Enabled = true);
        // Two solid kinematic things make no contact, so only the end of the trigger is heard and
        // no * follows.
        Expect("-other", () => (collider.IsTrigger, zone.Object.First<Collider>()!.IsTrigger) = (false, false));
        Expect("+other", () => collider.IsTrigger = true);
        Expect("-other", () => body.Simulated = false);
        Expect("+other", () => body.Simulated = true);
        Expect("-other", () => hold.Take(body));
        Expect("+other", hold.Release);
        Expect("-other", () => collider.Ignore(zone.Object.First<Collider>()!));
        Expect("+other", () => collider.Ignore(zone.Object.First<Collider>()!, false));
        other.Heard = "";
        Expect("-other", () => other.Object.Active = false);
        // Who is switched off itself isn't told of the end; only the one that stays hears it.
        Assert.Equal("", other.Heard);
        Expect("+other", () => other.Object.Active = true);
        // A listener that is switched off hears nothing, even when the other is removed for good.
        zone.Enabled = false;
        Expect("", () => other.Object.RemoveNow());
    }

    [Fact]
    public void OneThatComesLaterHearsOfWhatItLiesOn()
    {
        var zone = new SceneObject("zone");
        zone.Add<BoxCollider>().IsTrigger = true;
        var other = new SceneObject("other");
        other.Add<BoxCollider>();
        other.Add<PhysicsBody>().Kind = BodyKind.Kinematic;
        stage.Frames(2);
        // The touch began frames ago, yet the newcomer still gets its beginning and not just the
        // steps that follow.
        var listener = zone.Add<Listener>();
        stage.Frames(1);
        Assert.Equal("+other", listener.Heard);
    }

    [Fact]
    public void WhatIsToldMayTakeTheOtherAway()
    {
        var eater = Make("eater", 0, true, BodyKind.Kinematic);
        var crumb = Make("crumb", 0.2f, false, BodyKind.Dynamic);
        Make("witness", 0.3f, true, BodyKind.Kinematic);
        // The eater removes the other in the middle of the message about it. Each beginning must
        // still get its end, once. The words are sorted since their order isn't part of the rule;
        // + sorts before -.
        eater.Eats = true;
        stage.Frames(3);
        Assert.True(crumb.IsRemoved);
        Assert.Equal(["+crumb", "+witness", "-crumb", "-witness"], eater.Heard.Split().Order(StringComparer.Ordinal));
    }

    [Fact]
    public void WallsDoNotNoticeEachOther()
    {
        // Neither has a body and neither is moved after it was made, so the pair is never looked
        // at, although one is a trigger.
        var zone = Make("zone", 0, true);
        Make("wall", 0.5f, false);
        stage.Frames(3);
        Assert.Equal("", zone.Heard);
    }

    [Fact]
    public void ALandingIsToldWithPlaceAndSpeedAndLastsWhileBothSleep()
    {
        var floor = Make("floor", 0, false);
        var ball = Make("ball", 0, false, BodyKind.Dynamic);
        // The ball is moved up before the first frame, so its overlap with the floor is never
        // noticed.
        ball.Transform.Position = new(0, 3, 0);
        stage.WaitUntil(() => ball.Heard == "*floor");
        Assert.Equal(1, ball.First.Normal.Y, 3);
        Assert.InRange(ball.First.FirstPoint.Y, 0.48f, 0.53f);
        // The ball falls two units before it touches, which gives about 6.3. The value is positive
        // because the speed is that of the other thing as seen from the ball; the floor sees the
        // opposite.
        Assert.InRange(ball.First.Velocity.Y, 5.5f, 6.5f);
        Assert.Equal(-ball.First.Velocity, floor.First.Velocity);
        Assert.Same(floor.Object, ball.First.Object);

        stage.Wait(3);
        Assert.False(ball.Object.First<PhysicsBody>()!.IsAwake);
        var lasted = ball.Lasted;
        stage.Frames(1);
        // Both sleep now, but a lasting contact is still told in both steps of the frame.
        Assert.Equal(lasted + 2, ball.Lasted);

        floor.Object.RemoveNow();
        stage.Frames(1);
        Assert.Equal("*floor /floor", ball.Heard);
    }

    [Fact]
    public void ABodyHearsForTheCollidersBelowIt()
    {
        var thing = new SceneObject("thing");
        thing.Add<PhysicsBody>().Kind = BodyKind.Kinematic;
        var listener = thing.Add<Listener>();
        new SceneObject("hand", thing).Add<BoxCollider>().IsTrigger = true;
        new SceneObject("foot", thing).Add<BoxCollider>();
        var other = Make("other", 0.5f, true);
        stage.Frames(1);
        // Neither child has a listener of its own; the body above collects for both colliders. The
        // other side hears twice as well, once for each collider.
        Assert.Equal("+other +other", listener.Heard);
        Assert.Equal(2, other.Heard.Split().Length);
    }
}

/// <summary>
/// Keeps a record of the messages it gets as one text, parted by spaces, which the tests compare or
/// clear.
/// </summary>
class Listener : Behaviour
{
    public string Heard = "";
    public int Lasted;
    public bool Eats;
    internal Contact First;

    protected internal override void ContactBegan(Contact contact)
    {
        // Only a contact that comes while nothing has been heard is kept, so later ones don't
        // replace the details of the landing.
        if (Heard == "") First = contact;
        Note("*" + contact.Object.Name);
    }

    protected internal override void ContactLasts(Contact contact) => Lasted++;
    protected internal override void ContactEnded(Contact contact) => Note("/" + contact.Object.Name);
    protected internal override void TriggerBegan(Collider other)
    {
        // The name is noted before the other is removed, so the beginning stands in the text ahead
        // of the end that the removal causes.
        Note("+" + other.Object.Name);
        if (Eats) other.Object.RemoveNow();
    }

    protected internal override void TriggerLasts(Collider other) => Lasted++;
    protected internal override void TriggerEnded(Collider other) => Note("-" + other.Object.Name);

    /// <summary>
    /// Trim takes off the space that would lead the text when nothing was heard before.
    /// </summary>
    void Note(string news) => Heard = (Heard + " " + news).Trim();
}

/// <summary>
/// Hears of triggers on one layer only, by answering with the single bit of that layer: 1 &lt;&lt;
/// 7 is 128.
/// </summary>
sealed class FloorListener : Listener
{
    public const int Floor = 7;

    protected internal override LayerBits TriggerLayersHeard => 1 << Floor;
}
