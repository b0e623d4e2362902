namespace Wrenfold.Custom.Grandparents;

/// <summary>A pot that swings away from a touch.</summary>
public sealed class WFCGrandparentsMovingPots : HangingThing
{
    [Unsaved] public bool isMoving;

    protected override void OnPointerDown(object sender, Vector2 position) => Swing(position, 0.1f, 2);
}
