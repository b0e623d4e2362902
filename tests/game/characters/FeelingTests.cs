namespace Wrenfold.Tests;

public sealed class FeelingTests : AtHome
{
    readonly WFECharacterController mother, boy;

    public FeelingTests()
    {
        Open("Hall");
        mother = Somebody("adult-woman", -1.5f);
        boy = Somebody("child-boy", -5);
        stage.Wait(1.5f);
    }

    static WFECharacterController Somebody(string kind, float x) =>
        Make<WFECharacterController>("people/" + kind, WFCameraBounds.Instance!.WorldPosition + new Vector2(x, -2.5f));

    static WFEEmotions FaceOf(WFECharacterController person) => person.Object.FirstBelow<WFEEmotions>()!;

    void TapTwice(WFECharacterController person)
    {
        for (var i = 0; i < 2; i++) finger.Down(MiddleOf(person)).Rest(0.07f).Up();
    }

    [Fact]
    public void TwoTapsOpenTheBubbleAndATapOnAFaceIsTakenOn()
    {
        var face = FaceOf(mother);
        TapTwice(mother);
        stage.Wait(1.5f);
        Assert.True(face.IsActive);
        var photographs = face.emotionsObjects.objectUI!.AllBelow<SpriteDisplay>().Select(static display => display.Sprite!.Texture).OfType<DrawTarget>().ToArray();
        Assert.Equal(face.datas.Count, photographs.Length);

        finger.Tap(face.emotionsObjects.postitions[4].Children[0].Position.Flat());
        stage.Wait(0.5f);
        Assert.False(face.IsActive);
        Assert.Contains("angry", face.interior!.Sprite!.Name);
        Assert.Same(face.angryEyebrow, face.eyebrowsRenderer!.Sprite);
        Assert.Empty(face.emotionsObjects.postitions[4].Object.AllBelow<SpriteClipMask>(inactiveToo: true));
        Assert.All(photographs, static photograph => Assert.Null(photograph.Live()));

        // One at a time.
        TapTwice(mother);
        stage.Wait(1);
        TapTwice(boy);
        stage.Wait(1);
        Assert.Single(WFEEmotions.emotions, static face => face.IsActive);
    }

    [Fact]
    public void ManyQuickTapsOpenTheBubbleAndALaterOneClosesIt()
    {
        for (var taps = 0; taps < 5; taps++) finger.Down(MiddleOf(mother)).Up().Rest(0.1f);
        stage.Wait(1);
        Assert.True(FaceOf(mother).IsActive);
        finger.Tap(MiddleOf(mother)).Rest(0.5f);
        Assert.False(FaceOf(mother).IsActive);
    }

    /// <summary>Whoever drives to the left is mirrored, but their bubble is not.</summary>
    [Theory]
    [InlineData(1280, 3, 1)]
    [InlineData(1280, 3, -1)]
    [InlineData(960, -0.1f, 1)]
    [InlineData(960, 0.1f, 1)]
    public void AllFeelingsAreInView(int width, float x, int way)
    {
        Screen.Width = width;
        stage.Frames(2);
        var (face, camera) = (FaceOf(Somebody("adult-man", x)), WFGameManager.Instance!.gameCamera!);
        stage.Wait(1);
        face.character!.Scale = new(way, 1);
        for (var i = 0; i < 2; i++)
        {
            face.HandleBegin();
            stage.Wait(2);
            AssertInView();
            // A finger that lifts them turns them round.
            face.character.Scale *= new Vector2(-1, 1);
            stage.Frames(2);
            AssertInView();
            stage.Wait(3);
        }

        void AssertInView()
        {
            Assert.All(face.emotionsObjects.postitions, place => Assert.InRange(place.Children[0].Position.X, camera.View.Left + 0.6f, camera.View.Right - 0.6f));
            var bubble = face.emotionsObjects.objectUI!.Transform;
            Assert.InRange((face.WorldPositionX - bubble.Position.X) * MathF.Sign(x), 1.5f, 4);
            Assert.True(bubble.WorldScale is { X: > 0, Y: > 0 });
        }
    }

    [Fact]
    public void TheBubbleClosesByItselfAndWhenItsPersonIsGone()
    {
        TapTwice(mother);
        stage.Wait(4);
        Assert.True(FaceOf(mother).IsActive);
        stage.Wait(1);
        Assert.False(FaceOf(mother).IsActive);

        TapTwice(mother);
        stage.Wait(0.4f);
        Cameras.GoToRoom("LivingRoom", 0.5f, 0);
        stage.Wait(0.5f);
        Assert.False(FaceOf(mother).IsActive);
        Cameras.GoToRoom("Hall", 0.5f, 0);
        stage.Wait(0.5f);

        TapTwice(mother);
        stage.Wait(1);
        mother.Active = false;
        TapTwice(boy);
        stage.Wait(1);
        Assert.True(FaceOf(boy).IsActive);
    }

    [Theory]
    [InlineData("Bedroom", "bed-rose", "adult-man")]
    [InlineData("Bedroom", "bed-rose", "child-girl")]
    [InlineData("ChildrenRoom", "cot", "baby-boy")]
    public void WhoFallsAsleepIsContentAndLeftInPeace(string room, string bed, string kind)
    {
        Open(room);
        var place = Place(bed, "sleeper");
        LookAt(place.WorldPositionX);
        var sleeper = Somebody(kind, 2.5f);
        var face = FaceOf(sleeper);
        stage.Wait(1);
        face.HandleBegin();
        stage.Wait(1);
        Assert.True(face.IsActive);
        face.UpdateFace(3);
        Assert.True(face.cry!.Enabled);
        place.DiscardAll();
        Assert.True(place.Receive(sleeper.DraggableObject));
        stage.Wait(0.3f);
        Assert.Equal((false, 2, false), (face.IsActive, face.lastEmotion, face.cry.Enabled));
        Assert.Contains("asleep", face.interior!.Sprite!.Name);

        stage.Wait(1);
        TapTwice(sleeper);
        stage.Wait(1);
        Assert.Equal((false, CharState.Sleeping), (face.IsActive, sleeper.charState));

        Open(room);
        sleeper = Place(bed, "sleeper").FirstChild!.Object.First<WFECharacterController>()!;
        sleeper.ChangeState(CharState.Standing, false);
        Assert.Contains("happy", FaceOf(sleeper).interior!.Sprite!.Name);
    }

    [Fact]
    public void WhoLaughsShutsTheEyesToSleepAndWakesContent()
    {
        FaceOf(mother).UpdateFace(0);
        mother.ChangeState(CharState.Sleeping, false);
        Assert.False(mother.visualData.AreEyesOpen());
        mother.ChangeState(CharState.Standing, false);
        Assert.Equal((true, true), (mother.visualData.AreEyesOpen(), FaceOf(mother).interior!.Sprite!.Name.Contains("happy")));
    }

    /// <summary>Also the sleepy one, which is no sleep.</summary>
    [Theory]
    [InlineData(4, "angry")]
    [InlineData(11, "asleep")]
    public void AFeelingLastsOverNightAndWhileTheBubbleIsLookedAt(int feeling, string mouth)
    {
        Open("LivingRoom", 0.35f);
        FaceOf(Person("father")).UpdateFace(feeling);
        Open("LivingRoom", 0.35f);
        TapTwice(Person("father"));
        stage.Wait(5);
        Person("father").ChangeState(CharState.Sitting, true);
        Assert.Contains(mouth, FaceOf(Person("father")).interior!.Sprite!.Name);
    }
}
