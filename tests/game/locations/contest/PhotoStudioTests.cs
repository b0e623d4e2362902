/*
 * Drops the camera before the backdrop of the PhotoStudio and follows the poster that comes of it
 * onto the wall and through several nights. Other tests take a poster that already hangs in
 * frame-2, or call the capture directly. Poster searches the scene at each use and gives null when
 * no poster is shown, which is how a missing print is recognised.
 */
using Wrenfold.Custom.BeautyContest;

namespace Wrenfold.Tests;

/// <summary>A camera, a backdrop, and posters that stay.</summary>
public sealed class PhotoStudioTests() : InPlace("contest")
{
    static WFDraggableObject? Poster => Scenes.All<WFDraggableObject>().Find(static one => one.Name == "poster_beauty_contest" && one.Object.IsShown);

    [Fact]
    public void APosterIsPrintedHungUpAndThereOnEveryMorning()
    {
        Open("PhotoStudio", 0.7f);
        stage.Wait(2);
        finger.Tap(The<WFClickableObject>("things/chooser")).Rest(0.3f);
        Carry(Thing("photo_camera_bc"), At("things/backdrop") + new Vector2(1.5f, 1), 0);
        Assert.True(ComesFromItsPlace("printer"));
        stage.Wait(3);
        var poster = Poster!;
        Assert.NotNull(poster);
        Assert.Equal("art/contest/posterframes/peacock", poster.Sprites!.Transform.Child("frame")!.Object.First<SpriteDisplay>()!.Sprite!.Name);
        Cameras.GoToRoom("PhotoStudio", 0, 0);
        stage.Wait(1);
        var frame = The<WFSocket>("frame-6/place");
        Assert.True(frame.Receive(poster));
        // The first reopening shows that the poster is kept, the later ones that a restored poster
        // is kept again. It is fetched from the frame each time, because the reopened scene has
        // its own objects.
        for (var day = 0; day < 3; day++)
        {
            Open("PhotoStudio", 0);
            stage.Wait(2);
            poster = The<WFSocket>("frame-6/place").FirstChild!;
            Assert.Equal("poster_beauty_contest", poster.Name);
            // The object alone is not enough: its picture has to come back too.
            Assert.NotNull(poster.Sprites!.MainSprite!.Sprite);
        }
    }

    [Fact]
    public void NoPosterShowsAnEmptyStage()
    {
        Open("PhotoStudio", 1);
        (Screen.Width, Screen.Height) = (1280, 1024);
        // Entered again after the window has become narrower, so that the room is laid out for the
        // new size. The model then waits in the tray while still being the first child of the
        // stand.
        Go("PhotoStudio", 1);
        Assert.True(The<WFSocket>("backdrop/stand").FirstChild!.Object.First<Creature>()!.IsInMenu());
        Carry(Thing("photo_camera_bc"), At("things/backdrop") + new Vector2(1.9f, 1), 3);
        Assert.Null(Poster);
    }

    [Fact]
    public void NobodyBlinksOnAPoster()
    {
        Open("PhotoStudio", 0.7f);
        var studio = Scenes.All<WFCBeautyContestPhotoCapture>()[0];
        var model = studio.charStandArea!.FirstChild!.Object.First<WFECharacterController>()!;
        // The eyes are shut beforehand, so finding them open afterwards can only be the work of
        // Capture.
        model.CloseEyes();
        Assert.False(model.visualData.AreEyesOpen());
        Assert.NotNull(studio.Capture(42, 42));
        Assert.True(model.visualData.AreEyesOpen());
    }

    [Fact]
    public void APosterIsNotHungBehindTheBackdrop()
    {
        Open("PhotoStudio", 0.7f);
        stage.Wait(2);
        Carry(Thing("photo_camera_bc"), At("things/backdrop") + new Vector2(1.5f, 1), 3);
        var poster = Poster!;
        Carry(poster, At("things/backdrop") + new Vector2(1.25f, 3.05f));
        stage.Wait(1);
        Assert.True(WFUtilities.IsAInFront(poster.SortingGroup, The<SortGroup>("things/backdrop")));
    }

    /// <summary>A poster that answers taps is lifted later than the wall looks for it.</summary>
    [Fact]
    public void TheWallShowsWhereAPosterWouldHang()
    {
        Open("PhotoStudio", 0);
        stage.Wait(2);
        // The picture inside an empty frame serves as the preview: it is there while a poster is
        // held and gone half a second after the finger lifts.
        var preview = The<SpriteDisplay>("frame-6/photo");
        finger.Down(The<WFSocket>("frame-2/place").FirstChild!.WorldPosition).Rest(0.7f);
        Assert.NotNull(preview.Sprite);
        finger.Up().Rest(0.5f);
        Assert.Null(preview.Sprite);
    }

    [Fact]
    public void APosterThatWasTappedByARollingFingerCanStillBeHungUpElsewhere()
    {
        Open("PhotoStudio", 0);
        stage.Wait(2);
        var poster = The<WFSocket>("frame-2/place").FirstChild!;
        // The receiver is evaluated before the argument, so finger.Place is read after Down and
        // the finger rolls 0.05 from where it touched.
        finger.Down(poster).Move(finger.Place + new Vector2(0.05f, 0), 0.1f).Up().Rest(0.5f);
        var wall = poster.WorldPosition + new Vector2(2.2f, 0);
        finger.Drag(poster, wall).Rest(1);
        // The poster hangs freely on the wall and no longer belongs to a frame, so its position is
        // what gets checked.
        Assert.Null(poster.CurrentSocketParent);
        Assert.InRange(Vector2.Distance(poster.WorldPosition, wall), 0, 0.3f);
    }
}
