/*
 * Checks that things locked by a WorkLock cannot be picked up and become free again however the
 * work ends. The machine owns the lock and CanBeTaken tests it from outside, by trying to lift the
 * thing with a finger.
 */
namespace Wrenfold.Tests;

public sealed class WorkLockTests : IDisposable
{
    readonly Location location = new();
    readonly WFDraggableObject thing, machine;
    readonly WorkLock work;

    public WorkLockTests()
    {
        thing = Location.Thing("bread", location.Middle());
        machine = Location.Thing("oven", location.Middle() + new Vector2(5, 0));
        work = new(machine);
    }

    public void Dispose() => location.Dispose();

    /// <summary>
    /// Tries a real grip and lets go again. That uses about 1 s of stage time, which the timings of
    /// the callers include.
    /// </summary>
    bool CanBeTaken()
    {
        location.finger.Down(thing).Rest(0.5f);
        var taken = thing.IsMoving;
        location.finger.Up();
        location.stage.Wait(0.5f);
        return taken;
    }

    [Fact]
    public void ALaterShorterLockNeverFreesWhatALongerOneHolds()
    {
        var other = Location.Socket("rack", location.Middle() - new Vector2(5, 0));
        work.For(2, thing);
        // The shorter lock frees the rack after 0.2 s, but the bread stays held by the 2 s lock.
        // After the wait and the grip about 1.5 s have passed, so the work is still busy.
        work.For(0.2f, thing, other);
        location.stage.Wait(0.5f);
        Assert.True(other.Works);
        Assert.False(CanBeTaken());
        Assert.True(work.Busy);
        location.stage.Wait(1.5f);
        Assert.False(work.Busy);
        Assert.True(CanBeTaken());
    }

    [Theory]
    [InlineData("release")]
    [InlineData("hidden owner")]
    [InlineData("removed owner")]
    [InlineData("stopped run")]
    public void HoweverTheWorkEndsTheThingIsFree(string end)
    {
        var run = machine.Run(Forever());
        // Take has no end of its own and needs a release or the owner's removal; Until ends with
        // the run, which stops when it is told to or when its machine is hidden.
        if (end is "release" or "removed owner") work.Take(thing);
        else work.Until(run, thing);
        Assert.False(CanBeTaken());
        if (end == "release") work.Release();
        else if (end == "hidden owner") machine.Object.Active = false;
        else if (end == "removed owner") machine.Object.Remove();
        else run.Stop();
        location.stage.Frames(2);
        Assert.True(CanBeTaken());
    }

    [Fact]
    public void ASaveInTheMiddleOfTheWorkKeepsNothingLocked()
    {
        work.Take(thing, thing.Physics.Body, thing.Physics.DraggableCollider);
        // The locks are still held when the object is renewed, so the new one would come out
        // disabled if they were kept with it.
        var back = new Trees().Renew(thing.Object).First<WFDraggableObject>()!;
        Assert.True(back.Works);
        Assert.True(back.Physics.Body.Works);
        Assert.True(back.Physics.DraggableCollider!.Works);
    }

    /// <summary>
    /// Has no end of its own, so a lock tied to it is freed just by what the test does.
    /// </summary>
    static Steps Forever()
    {
        while (true) yield return Wait.Frame;
    }
}
