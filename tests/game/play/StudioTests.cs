namespace Wrenfold.Tests;

/// <summary>The dressing room with its mirror is a place of its own, to which a child goes from any other and back.</summary>
public sealed class StudioTests : AtHome
{
    void GoToStudio()
    {
        Scenes.First<WFGoToCharacterBuilder>(inactiveToo: true)!.Clicked();
        stage.WaitUntil(() => Cameras.currentRoom?.RoomName == "Studio" && WFGameManager.Instance is { gameStarted: true });
        stage.Wait(1);
    }

    void ComeHome()
    {
        stage.WaitUntil(() => Cameras.currentRoom?.RoomName == "LivingRoom");
        stage.Wait(1);
    }

    [Fact]
    public void WhoIsCrownedBeforeTheMirrorComesHomeWithTheCrown()
    {
        Open("LivingRoom", 0.3f);
        var people = WFECharacterController.characters.Count;
        GoToStudio();

        var sister = Person("big-sister");
        Assert.True(sister.IsInMenu());
        TakeOut(sister, new(64, 0.8f));
        sister.socketData.hat!.Receive(Thing("crown"));
        Scenes.First<WFLeaveCharacterBuilder>()!.Clicked(default);
        for (var i = 0; i < 5; i++)
        {
            stage.Press(Key.Back);
            stage.Frames(3);
        }
        Assert.False(((DesktopFacts)Device.Facts).WantsToQuit);
        ComeHome();
        Assert.Null(Cameras.CameraTransform!.Child("cover"));

        Assert.Equal(people, WFECharacterController.characters.Count);
        Assert.Equal("crown", Person("big-sister").socketData.hat!.FirstChild?.Name);
        Assert.False(Person("grandma").IsInMenu());
    }

    [Fact]
    public void WhoeverPressesForPeopleBeforeTheyHaveComeSeesThemAsSoonAsTheyAreThere()
    {
        Open("LivingRoom", 0.3f);
        Scenes.First<WFGoToCharacterBuilder>(inactiveToo: true)!.Clicked();
        stage.WaitUntil(static () => WFGameManager.Instance?.GameName == "WfStudio");
        stage.Wait(0.3f);
        var row = The<WFButtonListPopup>("buttons/row");
        Assert.False(WFGameManager.Instance!.gameStarted);
        row.Clicked();
        stage.WaitUntil(static () => WFGameManager.Instance.gameStarted);
        stage.Wait(3);
        var faces = row.elements.FindAll(static face => face.Object.Active);
        Assert.NotEmpty(faces);
        Assert.All(faces, static face => Assert.True(face.Width > 0));
    }

    [Fact]
    public void APetThatIsSetDownBeforeTheMirrorComesHomeToo()
    {
        Open("LivingRoom");
        BringIn(Pet("cat"), WFCameraBounds.Instance!.WorldPosition + new Vector2(2, -3));
        BringIn(Person("big-sister"), WFCameraBounds.Instance.WorldPosition with { Y = 0.8f });
        Assert.True(Person("big-sister").socketData.leftHand!.Receive(Pet("cat").DraggableObject));
        GoToStudio();

        BringIn(Person("big-sister"), new(64, 0.8f));
        Carry(Pet("cat"), new(66, 0.8f));
        Assert.Null(Pet("cat").Object.Parent!.FirstAbove<Creature>());
        Scenes.First<WFLeaveCharacterBuilder>()!.Clicked(default);
        ComeHome();
        BringIn(Person("big-sister"), WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        Assert.Equal(Person("big-sister"), Pet("cat").Object.Parent!.FirstAbove<Creature>());
    }

    [Fact]
    public void WhoeverPutsTheGameAwayBeforeTheMirrorIsStillThereAfterwards()
    {
        Open("LivingRoom", 0.3f);
        GoToStudio();
        World.Pause(true);
        World.Pause(false);
        stage.Wait(1);
        Assert.Equal("Studio", Cameras.currentRoom!.RoomName);
    }
}
