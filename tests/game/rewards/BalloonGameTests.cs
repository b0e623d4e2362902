/*
 * Plays the balloon game beside the rooms of the home with a simulated finger and checks that each
 * way out leaves the home as it was. Begin opens the room, starts the game and returns once the
 * camera stands at height 24, so it must run before anything that needs a balloon or a counter.
 * The tests then leave by the close buttons, by opening the day again, or by a ride to another
 * room. The sign that the house is back is a camera height of 3.84 and a room whose slider is no
 * longer disabled.
 */
namespace Wrenfold.Tests;

/// <summary>The balloons beside the rooms of the home.</summary>
public sealed class BalloonGameTests : IDisposable
{
    readonly Days days = new();
    Stage stage = null!;

    public void Dispose() => days.Dispose();

    static CurrencyType Hearts => Resources.Get<CurrencyType>("hearts")!;
    static Vector3 Camera => WFCameraManager.Instance!.CameraTransform!.Position;
    /// <summary>
    /// A balloon counts as rising only while its trigger is enabled.
    /// </summary>
    static List<BalloonBehaviour> Rising => Scenes.All<BalloonBehaviour>().FindAll(static one => one.triger!.Enabled);

    void Begin()
    {
        stage = days.Open("LivingRoom");
        // It may be open, and then it closes first.
        BottomMenu.Instance!.ShowMenu();
        stage.Wait(0.5f);
        // Two clicks in a row, with no frame between them, must still lead to one running game.
        Scenes.First<MinigameStartButton>()!.minigameStarter!.Click();
        Scenes.First<MinigameStartButton>()!.minigameStarter!.Click();
        stage.WaitUntil(static () => MinigameController.Instance.Live() != null && Camera.Y == 24);
        stage.Wait(0.5f);
    }

    static void Press<T>(Func<T, WFClickableObject?> button) where T : MinigameScreen => button(Scenes.First<T>()!)!.SimulatePointerUp(default);

    [Fact]
    public void ThoseOfTheSignBringHeartsAndTheWayLeadsBack()
    {
        Begin();
        Press<MinigameStartScreen>(static screen => screen.playButton);
        var (hearts, finger, popped) = (Hearts.Amount, stage.Finger(), 0);
        while (Hearts.Amount == hearts)
        {
            // The wanted kind is looked up anew in each round, because the active icon may have
            // changed since the last balloon.
            var counter = BalloonCounter.Instance!;
            // Heights 22 to 26 lie around the camera's 24, so the finger goes only to a balloon
            // that is well in view.
            stage.WaitUntil(() => Rising.Exists(one => one.balloonType == counter.icons[counter.activeIconIndex].type && one.Transform.Position.Y is > 22 and < 26), 60);
            var balloon = Rising.Find(one => one.balloonType == counter.icons[counter.activeIconIndex].type && one.Transform.Position.Y is > 22 and < 26)!;
            finger.Down(balloon.Transform.Position.Flat()).Rest(0.1f).Up();
            // This also bounds the loop: without a heart by the fifth balloon the sixth fails
            // here.
            Assert.True(++popped <= 5);
        }
        Assert.InRange(popped, 3, 5);
        stage.Wait(1);
        MinigameController.Instance!.CloseGame();
        stage.Frames(2);
        Press<MinigameCloseScreen>(static screen => screen.closeButton);
        stage.Frames(2);
        Assert.Equal("1", Scenes.First<MinigameRewardScreen>()!.score!.Text);
        Press<MinigameRewardScreen>(static screen => screen.closeButton);
        stage.WaitUntil(static () => Scenes.First<MinigameController>() == null);
        Assert.Equal((3.84f, false), (MathF.Round(Camera.Y, 2), WFCameraManager.Instance!.currentRoom!.DisableSliderInThisRoom));
    }

    [Fact]
    public void ASaveEndsTheGameAndKeepsNothingOfIt()
    {
        Begin();
        days.Open("LivingRoom");
        Assert.Null(Scenes.First<MinigameController>());
        Assert.Empty(Scenes.All<BalloonBehaviour>(inactiveToo: true));
        Assert.False(WFCameraManager.Instance!.currentRoom!.DisableSliderInThisRoom);
    }

    [Fact]
    public void ARideThatEndsInAnotherRoomEndsTheGameToo()
    {
        Begin();
        // Kept before the ride, since currentRoom is another room afterwards and the slider flag
        // to check belongs to the room that was left.
        var before = WFCameraManager.Instance!.currentRoom!;
        WFCameraManager.Instance.GoToRoom("Hall", 0.5f, 0);
        stage.Wait(1);
        Assert.Null(Scenes.First<MinigameController>());
        Assert.Equal((3.84f, false), (MathF.Round(Camera.Y, 2), before.DisableSliderInThisRoom));
        Assert.True(Scenes.First<MiniGameUIManager>()!.minigamePanelButton!.Object.FirstAbove<Canvas>()!.Enabled);
    }
}
