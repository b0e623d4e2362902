namespace Wrenfold.Extensions;

/// <summary>A pillow stands up in an empty bed. Under a head, and wherever else it is, it lies flat.</summary>
public sealed class WFEPillow : WFInteractive
{
    /// <summary>Flat, and standing up.</summary>
    public Sprite? sprite0, sprite1;

    public WFDraggableObject? WFO => GetObject<WFDraggableObject>();

    /// <param name="state">How many lie on its place.</param>
    public void SetState(int state, bool isinBed)
    {
        if (WFO?.Sprites is not { } pictures) return;
        pictures.LocalPosition = Vector2.Zero;
        if (pictures.MainSprite is { } picture && (state >= 1 ? sprite0 : sprite1).Live() is { } look) picture.Sprite = look;
        WFO.Physics.UpdateDragCollider(true, true);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => SetState(1, false);
}
