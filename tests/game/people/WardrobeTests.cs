/*
 * Dresses a person by dragging a piece of clothing with a finger, in a home that the constructor
 * loads afresh for each test. The test follows one coat through its states: previewed while held
 * over the outfit socket, worn after the finger lifts, folded on the line after it is discarded.
 * Frames must run between the steps, as each state is reached over time.
 */
namespace Wrenfold.Tests;

/// <summary>All that can be worn, as content describes it, on a body.</summary>
public sealed class WardrobeTests : IDisposable
{
    readonly Stage stage = new();
    readonly Finger finger;

    public WardrobeTests()
    {
        finger = stage.Finger();
        (Screen.Width, Screen.Height) = (1280, 720);
        Resources.Open();
        Scenes.Source = Resources.ScenesOf("home");
        Scenes.Load("Home");
        // The camera manager is used only after the game reports its start; the frames that follow
        // let the room settle before anything is placed.
        stage.WaitUntil(() => WFGameManager.Instance is { gameStarted: true });
        WFCameraManager.Instance!.GoToRoom("LivingRoom", 0.5f, 0);
        stage.Frames(30);
    }

    public void Dispose() => stage.Dispose();

    static Vector2 Middle => WFCameraBounds.Instance!.WorldPosition;

    static WFECharacterController Person(string kind, Vector2 at) => Resources.Get<Template>("people/" + kind)!.Copy(at.At(0)).First<WFECharacterController>()!;

    [Fact]
    public void ACoatPreviewsGoesOnAndComesOff()
    {
        var person = Person("adult-woman", Middle - new Vector2(0, 2));
        var coat = Resources.Get<Template>("clothes/raincoat")!.Copy((Middle + new Vector2(3, -1)).At(0)).First<WFEClothing>()!;
        stage.Frames(30);
        var place = person.socketData.outfit!;
        finger.Down(coat).Rest(0.3f).Move(place.WorldPosition).Rest(0.3f);
        Assert.Equal("raincoat(Clone)(Preview)", place.Transform.Children[0].Name);
        finger.Up().Rest(0.3f);
        Assert.Same(coat.DraggableObject, place.FirstChild);
        Assert.Null(place.Transform.Child("raincoat(Clone)(Preview)"));
        Assert.Equal(WFEClothing.ClothStateType.Standing, coat.ClothState);
        place.DiscardAll();
        stage.Frames(60);
        Assert.Equal(WFEClothing.ClothStateType.Folded, coat.ClothState);
        Assert.Equal("line", coat.Object.Parent!.Name);
    }
}
