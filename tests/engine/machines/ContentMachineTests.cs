/*
 * Drives a ContentMachine through its states by events, by GoTo and by time, and reads the outcome
 * from its Current state and from what a Caller was made to say. The constructor builds one lamp
 * for all the tests: a tap switches between "off" and "on", "smash" leads to "broken" from
 * anywhere, and actions on the same object belong to a state by its name. Stage moves time on by
 * whole frames, and Dispose ends it after each test.
 */
namespace Wrenfold.Engine.Tests;

public sealed class ContentMachineTests : IDisposable
{
    readonly Stage stage = new();
    readonly SceneObject lamp = new("lamp");
    readonly Caller diary;
    readonly ContentMachine machine;

    public ContentMachineTests()
    {
        diary = lamp.Add<Caller>();
        machine = lamp.Add<ContentMachine>();
        machine.MachineName = "light";
        machine.States =
        [
            new() { Name = "off", Links = [new() { Event = "OnPointerTap", To = "on" }] },
            new() { Name = "on", Links = [new() { Event = "OnPointerTap", To = "off" }, new() { Event = "Finished", To = "off" }] },
            new() { Name = "broken" },
        ];
        machine.FromAnywhere = [new() { Event = "smash", To = "broken" }];
        machine.Wholes = [new() { Name = "watts", Value = 40 }];
        Call("on", "Say", "shines");
        Call("broken", "Say", "clink");
        // This wait is what gives "on" a length: the state is finished after 0.2 seconds, and its
        // "Finished" link then leads back to "off".
        var wait = lamp.Add<WaitAction>();
        (wait.State, wait.Seconds) = ("on", 0.2f);
    }

    public void Dispose() => stage.Dispose();

    void Call(string state, string method, string text)
    {
        var call = lamp.Add<CallAction>();
        (call.State, call.Method, call.Target, call.Value.Text) = (state, method, diary, text);
    }

    [Fact]
    public void EventsWaitForThePhaseOfTheMachineAndTheEndOfAStateIsOne()
    {
        // The machine needs frames to begin in its first state before an event can find a link
        // there.
        stage.Frames(2);
        machine.Send("OnPointerTap");
        Assert.Equal("off", machine.Current);
        stage.Frames(1);
        Assert.Equal("on", machine.Current);
        // A frame is a thirtieth of a second, so seven make 0.23 seconds, just past the wait of
        // 0.2.
        stage.Frames(7);
        Assert.Equal("off", machine.Current);
        Assert.Equal(["shines"], diary.Lines);
    }

    [Fact]
    public void AnEventSentInEveryFrameDoesNoHarm()
    {
        // One "clink" after ten rounds shows that "broken" isn't entered again from itself, and
        // that an event without a link is passed over.
        for (var i = 0; i < 10; i++)
        {
            machine.Send("smash");
            machine.Send("unknown");
            stage.Frames(1);
        }
        Assert.Equal(["clink"], diary.Lines);
    }

    [Fact]
    public void OffAndOnAgainStartsItAnewButKeepsItsVariables()
    {
        stage.Frames(2);
        // Unlike Send, GoTo changes the state at once, with no frame between.
        machine.GoTo("broken");
        Assert.Equal("broken", machine.Current);
        machine.Find<WholeVariable>("watts")!.Value = 60;
        machine.Enabled = false;
        // Had the event outlived the time switched off, the link of "off" would have led on to
        // "on".
        machine.Send("OnPointerTap");
        machine.Enabled = true;
        stage.Frames(1);
        Assert.Equal(("off", 60), (machine.Current, machine.Find<WholeVariable>("watts")?.Value));
        Assert.Null(machine.Find<SwitchVariable>("watts"));
        Assert.Same(machine, ContentMachine.Find(lamp, "light"));
    }

    [Fact]
    public void AStateThatWasSavedIsWhereItBegins()
    {
        // This comes before the first frame, so the machine has to begin here and not in the first
        // of its states.
        machine.GoTo("broken");
        stage.Frames(2);
        Assert.Equal("broken", machine.Current);
    }

    [Fact]
    public void ACircleOfFinishedStatesIsReported()
    {
        // Neither state has an action to wait for, so each is finished as soon as it is entered
        // and hands over to the other without end.
        machine.States = [new() { Name = "a", Links = [new() { Event = "Finished", To = "b" }] }, new() { Name = "b", Links = [new() { Event = "Finished", To = "a" }] }];
        stage.Expect("runs in circles");
        stage.Frames(2);
    }
}
