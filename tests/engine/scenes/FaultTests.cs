/*
 * Checks that an exception thrown from a component's callback, routine, tween or posted work is
 * logged and stops neither the engine nor other components. Each test case names one step, and
 * Stumbler throws when it reaches the step of that name. The test then leads the component through
 * its whole life, whichever step is to fail, while Counter on another object shows that frames
 * still go by. The names in the test data have to match the strings given to Trip, or nothing is
 * thrown.
 */
namespace Wrenfold.Engine.Tests;

/// <summary>Trips in one of its steps, again and again.</summary>
public sealed class Stumbler : Behaviour, IWatchView, ITakePresses
{
    public string where = "";

    void Trip(string step)
    {
        if (step == where) throw new InvalidOperationException("tripped");
    }

    protected internal override void Created() => Trip("creation");
    protected internal override void SwitchedOn() => Trip("enable");
    protected internal override void SwitchedOff() => Trip("disable");
    protected internal override void Removed() => Trip("removal");
    protected internal override void Frame() => Trip("frame");
    protected internal override void LateFrame() => Trip("late frame");
    protected internal override void PhysicsStep() => Trip("physics step");
    protected internal override void TriggerBegan(Collider other) => Trip("contact");
    protected internal override void TriggerEnded(Collider other) => Trip("contact's end");
    protected internal override void AppPaused(bool paused) => Trip("pause");
    protected internal override void AppFocused(bool focused) => Trip("focus");
    protected internal override void QuitRequested() => Trip("quit");
    public void CameIntoView() => Trip("view");
    public void LeftView() => Trip("view's end");
    public void Pressed(Touch touch) => Trip("press");
    public void Released(Touch touch) => Trip("release");
    public void Left(Touch touch) { }

    /// <summary>
    /// When "start" is the failing step, the exception leaves here first and none of the work below
    /// is set up.
    /// </summary>
    protected internal override void Started()
    {
        Trip("start");
        CallLater(nameof(Later), 0.1f);
        Run(Steps());
        Run(Wrapped());
        Run(Until());
        TaggedRoutines.Run("stumble", Tagged());
        Tweens.MoveTo(Object, new() { X = 1, Time = 0.1f, Then = Arrived });
        MainThread.Post(() => Trip("posted work"));
    }

    void Later() => Trip("delayed call");
    void Arrived() => Trip("end of a tween");

    /// <summary>
    /// An iterator's body runs when it is advanced, not when Steps is called. Each wait therefore
    /// moves the next Trip to another place in the engine's loop, and a failure ends the routine
    /// before the later ones.
    /// </summary>
    Steps Steps()
    {
        Trip("routine");
        yield return Wait.PhysicsStep;
        Trip("routine in a physics step");
        yield return Wait.EndOfFrame;
        Trip("routine at the end of a frame");
    }

    Steps Wrapped()
    {
        try
        {
            yield return 99;
        }
        finally
        {
            // Runs when the routine is resumed after its yield or disposed while waiting there, so
            // this failure comes from its clean-up.
            Trip("last words of a routine");
        }
    }

    Steps Until()
    {
        // The lambda throws in whatever code polls the condition, not in the body of this routine.
        yield return Wait.Until(() =>
        {
            Trip("condition");
            return true;
        });
    }

    Steps Tagged()
    {
        // The wait puts the failure into a later frame, beyond the call that started the routine.
        yield return Wait.Frame;
        Trip("tagged routine");
    }
}

public sealed class FaultTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("creation")]
    [InlineData("enable")]
    [InlineData("start")]
    [InlineData("frame")]
    [InlineData("late frame")]
    [InlineData("physics step")]
    [InlineData("contact")]
    [InlineData("contact's end")]
    [InlineData("view")]
    [InlineData("view's end")]
    [InlineData("press")]
    [InlineData("release")]
    [InlineData("delayed call")]
    [InlineData("end of a tween")]
    [InlineData("posted work")]
    [InlineData("routine")]
    [InlineData("routine in a physics step")]
    [InlineData("routine at the end of a frame")]
    [InlineData("last words of a routine")]
    [InlineData("condition")]
    [InlineData("tagged routine")]
    [InlineData("pause")]
    [InlineData("focus")]
    [InlineData("quit")]
    [InlineData("disable")]
    [InlineData("removal")]
    public void WhereverOneFailsAllOthersGoOn(string where)
    {
        // The fault must be announced before anything is switched on, since creation and enabling
        // may be the steps that fail.
        stage.Expect("InvalidOperationException: tripped");
        new SceneObject("camera").Add<Camera>();
        // Being inactive holds back creation until the failing step has been chosen and the other
        // components are in place.
        var thing = new SceneObject("thing") { Active = false };
        thing.Add<Stumbler>().where = where;
        thing.Add<BoxCollider>().IsTrigger = true;
        thing.Add<SpriteDisplay>().Sprite = new(Texture.White);
        var other = new SceneObject("other");
        other.Add<BoxCollider>();
        // Both objects start at the origin, so the moving body overlaps the trigger and contact
        // begins within the first frames.
        other.Add<PhysicsBody>().Kind = BodyKind.Kinematic;
        var counter = other.Add<Counter>();

        thing.Active = true;
        stage.Frames(2);
        var finger = stage.Finger();
        // The tween may already have moved the object, so the press goes where it stands now.
        finger.Down(thing.Transform.Position.Flat());
        stage.Frames(4);
        finger.Up();
        stage.Frames(2);
        World.Focus(false);
        World.Pause(true);
        World.Pause(false);
        World.AskToQuit();
        // Moving one away ends the contact, and moving the other far up takes it out of the
        // camera's view. The frames after that let both be noticed.
        other.Transform.Position = new(9, 0, 0);
        thing.Transform.Position = new(0, 90, 0);
        stage.Frames(2);
        thing.Remove();
        // Removal waits for the frame to run, so the count is taken before it: two more frames
        // must add exactly two, even if disabling or removal throws.
        var frames = counter.frames;
        stage.Frames(2);
        Assert.True(thing.IsRemoved);
        Assert.Equal(frames + 2, counter.frames);
    }
}

public sealed class Counter : Behaviour
{
    public int frames;

    protected internal override void Frame() => frames++;
}
