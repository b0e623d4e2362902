namespace Wrenfold.Extensions;

/// <summary>Hangs wherever a wall is let go behind it, and does not fall while it is moved.</summary>
public sealed class WFEWallPicture : WFInteractive
{
    public Collider[] limits = [];
    public float limitIncrement;

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        if (GetObject<WFDraggableObject>() is { IsMoving: true } picture) picture.Physics.Simulated = false;
        base.OnPointerDrag(sender, position);
    }
}
