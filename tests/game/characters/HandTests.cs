namespace Wrenfold.Tests;

/// <summary>A hand holds two things, and a finger finds both.</summary>
public sealed class HandTests : AtHome
{
    /// <summary>A place wide enough for a fingertip where nothing lies before it.</summary>
    static Vector2? FindGrip(WFDraggableObject thing)
    {
        const float tip = 0.08f;
        var seen = thing.Physics.SeenBounds;
        for (var y = seen.Bottom + tip; y < seen.Top - tip / 2; y += tip)
            for (var x = seen.Left + tip; x < seen.Right - tip / 2; x += tip)
                if (Array.TrueForAll([new(x, y), new(x - tip, y), new Vector2(x + tip, y)], place => Finger.TakenAt!(place) == thing)) return new(x, y);
        return null;
    }

    static void AssertFound(WFSocket hand, string when)
    {
        Assert.Equal(2, hand.Count);
        foreach (var held in hand.DraggablesList) Assert.True(FindGrip(held) != null, $"No finger finds {held.Name} {when}.");
    }

    WFECharacterController Give(string kind, string slot, params ReadOnlySpan<string> things)
    {
        var person = Make<WFECharacterController>("people/" + kind, new(WFCameraBounds.Instance!.WorldPositionX, 0.4f));
        person.Object.Name = "somebody";
        stage.Frames(20);
        Give(HandOf(person.Object, slot), things);
        return person;
    }

    void Give(WFSocket hand, params ReadOnlySpan<string> things)
    {
        foreach (var name in things)
        {
            var thing = Make<WFDraggableObject>(name, new(hand.WorldPositionX + 3, 2));
            stage.Frames(2);
            Assert.True(hand.Receive(thing), name);
        }
        stage.Wait(0.5f);
    }

    static WFSocket HandOf(SceneObject body, string slot) => body.AllBelow<WFSocket>().Find(one => one.Name == slot)!;

    [Theory]
    [InlineData("adult-woman", "left-hand", "food/doughnut", "home/things/soccer-ball")]
    [InlineData("adult-man", "right-hand", "home/things/soccer-ball", "food/doughnut")]
    [InlineData("child-girl", "right-hand", "home/terrace/ice-cone", "school/cafeteria/cone-vanilla")]
    [InlineData("child-boy", "left-hand", "home/cleaning/broom", "home/cleaning/mop")]
    [InlineData("baby-boy", "left-hand", "food/red-apple", "home/things/teddy-bear")]
    [InlineData("teenager-girl", "right-hand", "home/kitchen/cup", "home/workshop/hammer")]
    [InlineData("adult-woman", "right-hand", "home/children-room/balloon", "home/children-room/balloon")]
    public void BothCanBeTakenStandingAndSittingAndWhatStaysIsHeldAsIfItWereAlone(string kind, string slot, string first, string second)
    {
        Open("Garden", 0.8f);
        var person = Give(kind, slot, first, second);
        var hand = HandOf(person.Object, slot);
        AssertFound(hand, "at first");
        foreach (var posture in new[] { CharState.Sitting, CharState.Standing })
        {
            person.ChangeState(posture, false);
            AssertFound(hand, posture.ToString());
        }

        var (taken, stays) = (hand.FirstChild!, hand.DraggablesList[1]);
        finger.Tap(FindGrip(taken)!.Value).Rest(0.5f);
        AssertFound(hand, "after a tap");
        finger.Down(FindGrip(taken)!.Value).Rest(0.3f).Move(hand.WorldPosition + new Vector2(3, 3)).Rest(0.3f);
        Assert.True(taken.IsMoving);
        Assert.Equal([stays], hand.DraggablesList);
        var (place, turn) = (stays.LocalPosition, stays.LocalRotation);
        hand.Remove(stays);
        Assert.True(hand.Receive(stays));
        Assert.InRange(Vector2.Distance(place, stays.LocalPosition), 0, 0.02f);
        Assert.Equal(turn, stays.LocalRotation);
    }

    [Theory]
    [InlineData("food/doughnut", "home/things/soccer-ball")]
    [InlineData("home/children-room/balloon", "home/children-room/balloon")]
    public void BothAreFoundAfterATimeInTheTrayAndTheNextDay(string first, string second)
    {
        Open("Garden", 0.8f);
        var person = Give("adult-woman", "left-hand", first, second);
        Go("Garden", 0);
        Assert.True(person.IsInMenu());
        Go("Garden", 0.8f);
        Assert.False(person.IsInMenu());
        AssertFound(person.socketData.leftHand!, "back from the tray");
        // So earlier versions left them.
        foreach (var held in person.socketData.leftHand!.DraggablesList) held.LocalPosition = default;
        for (var day = 0; day < 2; day++)
        {
            Open("Garden", 0.8f);
            stage.Wait(1);
            AssertFound(Person("somebody").socketData.leftHand!, "the next day");
        }
    }

    [Fact]
    public void ADummyShowsBothToo()
    {
        static WFSocket Hand() => The<WFSocket>("dummy-grown/look/figure/left-hand");

        Open("Wardrobe");
        Give(Hand(), "food/doughnut", "clothes/cap");
        AssertFound(Hand(), "at first");
        Open("Wardrobe");
        Go("Wardrobe", Cameras.currentRoom!.ShareOf(Hand().WorldPositionX));
        AssertFound(Hand(), "the next day");
        var (taken, stays) = (Hand().FirstChild!, Hand().DraggablesList[1]);
        finger.Down(FindGrip(taken)!.Value).Rest(0.3f).Move(finger.Place + new Vector2(2, 2)).Rest(0.3f);
        Assert.Equal([stays], Hand().DraggablesList);
        Assert.Equal(default, stays.LocalPosition);
    }
}
