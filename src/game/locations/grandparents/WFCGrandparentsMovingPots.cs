namespace Wrenfold.Custom.Grandparents;

/// <summary>A pot that swings away from a touch.</summary>
public sealed class WFCGrandparentsMovingPots : WFInteractive
{
    [Unsaved] public bool isMoving;

    protected override void OnPointerDown(object sender, Vector2 position) =>
        Object.First<PhysicsBody>()?.Kick(new(position.X < WorldPositionX ? Chance.Float(0.1f, 2) : Chance.Float(-2, -0.1f), 0));
}
