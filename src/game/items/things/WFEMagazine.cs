namespace Wrenfold.Extensions;

/// <summary>Is open in a hand, and closed everywhere else.</summary>
public sealed class WFEMagazine : WFInteractive
{
    public Sprite? inHandSprite, onGroundSprite, dragSprite;

    /// <summary>Places where it stands as on the ground.</summary>
    public WFSocketTag shelf = new(), cabinet = new();

    protected override void OnPointerDown(object sender, Vector2 position) => Show(dragSprite);

    protected override void OnRemovedFromSocket(object sender, WFSocket socket) => Show(dragSprite);

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (socket.socketTag.name is @"Default\CharLeftHand" or @"Default\CharRightHand") Show(inHandSprite);
        else if (socket.HasTag(shelf.socketTag) || socket.HasTag(cabinet.socketTag)) Show(onGroundSprite);
    }

    protected override void OnGroundDroped(object sender, Contact collision) => LieDown();

    protected override void OnGroundPlaced(object sender, Collider collider) => LieDown();

    void LieDown()
    {
        Show(onGroundSprite);
        GetObject<WFDraggableObject>()?.Physics.Refit();
    }

    void Show(Sprite? picture)
    {
        if (Object.FirstBelow<SpriteDisplay>() is { } cover && picture.Live() != null) cover.Sprite = picture;
    }
}
