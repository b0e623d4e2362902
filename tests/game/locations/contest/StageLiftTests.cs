namespace Wrenfold.Tests;

/// <summary>The hatbox between the prop room and the stage.</summary>
public sealed class StageLiftTests() : InPlace("contest")
{
    [Fact]
    public void PeoplePetsAndThingsGoUpAndDownAgainAlsoOverNight()
    {
        Open("PropRoom");
        stage.Wait(2);
        Carry(Thing("teddy-bear"), At("lift-box/floor") + new Vector2(-0.7f, 0.4f));
        Carry(Pet("dog"), At("lift-box/floor") + new Vector2(0.5f, 0.4f));
        Assert.True(IsAboard("teddy-bear") && IsAboard("dog"));
        finger.Tap(The<WFClickableObject>("PropRoom/things/lift-button/button")).Rest(1);
        // The day ends while it is under way.
        Open("Stage", 1);
        stage.Wait(2);
        Assert.Equal("trap-place", The<Transform>("lift-box").Parent!.Name);
        Assert.True(IsAboard("teddy-bear") && IsAboard("dog"));
        Carry(Person("smallest-contestant"), At("lift-box/stand"));
        Assert.Single(The<WFSocket>("lift-box/stand").DraggablesList);
        var button = The<WFClickableObject>("Stage/things/lift-button/button");
        finger.Tap(button).Rest(4);
        finger.Tap(button).Rest(4);
        // Out of view the pet waited in the tray, and came back while the box was still below the floor.
        Assert.True(IsAboard("teddy-bear") && IsAboard("dog") && IsAboard("smallest-contestant"));
        finger.Tap(button).Rest(4);
        Assert.Equal("lift-place", The<Transform>("lift-box").Parent!.Name);
        finger.Tap(The<WFRoomNavigator>("things/way-down")).Rest(2);
        Assert.Equal("PropRoom", Cameras.currentRoom!.RoomName);
        Assert.True(IsAboard("teddy-bear") && IsAboard("dog") && IsAboard("smallest-contestant"));
    }

    static bool IsAboard(string name) => Scenes.All<WFDraggableObject>(inactiveToo: true).Find(one => one.Name == name)!.Transform.IsWithin(The<Transform>("lift-box"));
}
