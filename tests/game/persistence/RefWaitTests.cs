namespace Wrenfold.Tests;

public sealed class RefWaitTests
{
    [Fact]
    public void JoinsWhatComesLateAndAnewWhatALoadHasReplaced()
    {
        using var location = new Location();
        var owner = Location.Thing("lamp", location.Middle());
        var there = Location.Clickable<WFClickableObject>("there", location.Middle() + new Vector2(3, 0));
        RObject first = there.Object, second = new();
        var (joined, taps) = (0, 0);
        RefWait.When(owner, Join, first, second);
        location.stage.Frames(5);
        Assert.Equal(0, joined);

        second.Target = Button("late");
        location.stage.Frames(2);
        location.finger.Tap(there);
        Assert.Equal((1, 1), (joined, taps));

        second.Target!.Remove();
        location.stage.Frames(2);
        SaveCare.AfterLoad();
        second.Target = Button("new");
        location.stage.Frames(2);
        location.finger.Tap(there);
        Assert.Equal((2, 2), (joined, taps));

        owner.Object.Remove();
        location.stage.Frames(2);
        location.finger.Tap(there);
        Assert.Equal(2, taps);

        void Join()
        {
            joined++;
            Taps.Hear(owner, there, () => taps++);
        }

        SceneObject Button(string name) =>
            Location.Clickable<WFClickableObject>(name, location.Middle() - new Vector2(3, 0), static button => button.Object.Add<WFIdentifier>().ID = 7).Object;
    }
}
