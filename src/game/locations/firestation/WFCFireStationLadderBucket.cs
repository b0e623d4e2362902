namespace Wrenfold.Custom.FireStation;

/// <summary>The basket on the ladder of the engine. A finger pushes it along its rail.</summary>
public sealed class WFCFireStationLadderBucket : WFInteractive
{
    const float Length = 2.85f;

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        if (Transform.Parent is not { } rail) return;
        var grip = Object.First<BoxCollider>()?.Offset.X ?? 0;
        Transform.LocalPosition = new Vector2(Math.Clamp(position.X - grip - rail.Position.X, 0, Length), 0).At(0);
    }
}
