namespace Wrenfold.Extensions;

/// <summary>A curtain that a finger pulls wide or pushes together.</summary>
public class WFECurtainSliding : WFInteractive
{
    /// <summary>It grows to the left.</summary>
    public bool isLeft = true;
    [Unsaved] public Vector2 lastMousePosition;

    /// <summary>By how much each movement of the finger changes it.</summary>
    public float speed = 0.05f;
    public float minFloat = 0.2f, maxFloat = 1, yScale = 1;

    protected override void OnPointerDown(object sender, Vector2 position) => lastMousePosition = ((WFClickableObject)sender).PointerPosition;

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        var now = ((WFClickableObject)sender).PointerPosition;
        var grows = isLeft ? now.X < lastMousePosition.X : now.X > lastMousePosition.X;
        Transform.LocalScale = new(Math.Clamp(Scale.X + (grows ? speed : -speed), minFloat, maxFloat), yScale, 1);
        lastMousePosition = now;
    }
}
