/*
 * Opens the bubble of feelings over a woman and a boy by two taps and checks choosing, closing and
 * that one bubble is open at a time. The constructor fixes the screen size, opens the home and
 * puts both in the Hall; each test then taps and waits, and reads the WFEEmotions below the
 * person.
 */
namespace Wrenfold.Tests;

public sealed class FeelingTests : IDisposable
{
    readonly Stage stage = new();
    readonly Finger finger;
    readonly WFECharacterController mother, boy;

    public FeelingTests()
    {
        finger = stage.Finger();
        (Screen.Width, Screen.Height) = (1280, 720);
        HomeTests.OpenHome(stage);
        WFCameraManager.Instance!.GoToRoom("Hall", 0.5f, 0);
        stage.Frames(30);
        mother = Person("adult-woman", -1.5f);
        // Stands 3.5 from the woman, so that taps on one don't hit the other.
        boy = Person("child-boy", -5);
        stage.Wait(1.5f);
    }

    public void Dispose() => stage.Dispose();

    static WFECharacterController Person(string kind, float x) =>
        Resources.Get<Template>("people/" + kind)!.Copy((WFCameraBounds.Instance!.WorldPosition + new Vector2(x, -2.5f)).At(0)).First<WFECharacterController>()!;

    static WFEEmotions FaceOf(WFECharacterController person) => person.Object.FirstBelow<WFEEmotions>()!;

    void TapTwice(WFECharacterController person)
    {
        var chest = person.WorldPosition + new Vector2(0, 1);
        finger.Tap(chest).Tap(chest);
    }

    [Fact]
    public void TwoTapsOpenTheBubbleAndATapOnAFaceIsTakenOn()
    {
        var face = FaceOf(mother);
        TapTwice(mother);
        stage.Wait(1.2f);
        Assert.True(face.IsActive);

        // Entry 4 holds the angry face, as the sprite and the eyebrows show after the tap.
        var angry = face.emotionsObjects.postitions[4].Children[0];
        finger.Tap(angry.Position.Flat());
        stage.Wait(0.5f);
        Assert.False(face.IsActive);
        Assert.Contains("angry", face.interior!.Sprite!.Name);
        Assert.Same(face.angryEyebrow, face.eyebrowsRenderer!.Sprite);
        // The choice must leave no clip mask behind, not even a switched-off one.
        Assert.Empty(face.emotionsObjects.postitions[4].Object.AllBelow<SpriteClipMask>(inactiveToo: true));

        // One at a time.
        TapTwice(mother);
        stage.Wait(1);
        TapTwice(boy);
        stage.Wait(1);
        Assert.Single(WFEEmotions.emotions, static face => face.IsActive);
    }

    [Fact]
    public void TheBubbleClosesByItselfAndWhenItsPersonIsGone()
    {
        TapTwice(mother);
        // Open after two seconds and closed after four, though nobody touches it.
        stage.Wait(2);
        Assert.True(FaceOf(mother).IsActive);
        stage.Wait(2);
        Assert.False(FaceOf(mother).IsActive);

        TapTwice(mother);
        stage.Wait(1);
        // Her bubble is still open when she is switched off. Opening the boy's must cope with
        // that.
        mother.Active = false;
        TapTwice(boy);
        stage.Wait(1);
        Assert.True(FaceOf(boy).IsActive);
    }
}
