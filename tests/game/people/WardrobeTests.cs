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
        stage.WaitUntil(() => WFGameManager.Instance is { gameStarted: true });
        WFCameraManager.Instance!.GoToRoom("LivingRoom", 0.5f, 0);
        stage.Frames(30);
        Location.Surface("floor", null, Middle with { Y = 1 }, 30, "L_FLOOR");
    }

    public void Dispose() => stage.Dispose();

    static Vector2 Middle => WFCameraBounds.Instance!.WorldPosition;

    static WFECharacterController Person(Vector2 at)
    {
        var body = new SceneObject("somebody") { Active = false, Layer = Layers.Number("L_INTERACTIVE") };
        body.Transform.Position = at.At(0);
        body.Add<PhysicsBody>();
        var box = body.Add<BoxCollider>();
        (box.IsTrigger, box.Size, box.Offset) = (true, new(0.8f, 2), new(0, 1));
        body.Add<BoxCollider>().Size = new(0.5f, 0.1f);
        body.Add<WFPhysics>();
        body.Add<WFDraggableObject>();
        var person = body.Add<WFECharacterController>();
        WFSocket Place(string kind, float y)
        {
            var place = new SceneObject(kind, body) { Layer = Layers.Number("L_INTERACTIVE") };
            place.Transform.LocalPosition = new(0, y, 0);
            place.Transform.LocalScale = new(0.8f, 0.9f, 1);
            place.Add<BoxCollider>().IsTrigger = true;
            place.First<BoxCollider>()!.Size = new(0.5f, 0.5f);
            var socket = place.Add<WFSocket>();
            socket.socketTag = new(@"Default\" + kind);
            (socket.GoToAnchorX, socket.GoToAnchorY, socket.maxAcceptedItems, socket.DiscardLastItem) = (true, true, -1, true);
            if (kind == "CharOutfit") place.Add<SortGroup>().Enabled = false;
            return socket;
        }
        var slots = person.socketData;
        (slots.outfit, slots.hat, slots.shoes, slots.wig, slots.neck, slots.mask) = (Place("CharOutfit", 1), Place("CharHat", 2), Place("CharShoes", 0), Place("CharWig", 2), Place("CharNeck", 1.5f), Place("CharMask", 2));
        (slots.glasses, slots.accesory, slots.gloveLeft, slots.gloveRight) = (Place("CharGlasses", 2), Place("CharAccessory", 1.2f), Place("CharGloveLeft", 1), Place("CharGloveRight", 1));
        body.Active = true;
        return person;
    }

    [Fact]
    public void ACoatPreviewsGoesOnAndComesOff()
    {
        var person = Person(Middle - new Vector2(0, 2));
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
        Assert.Equal(1, coat.DraggableObject.Physics.SupportCollider!.Bounds.Bottom, 0.05f);
    }
}
