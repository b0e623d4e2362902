namespace Wrenfold.Custom.Grandparents;

/// <summary>Leans into its flight: its tail points to where it has come from.</summary>
public sealed class WFCGrandparentsGhostBodyAngle : Behaviour
{
    [Unsaved] public Vector3 lastPosition;
    [Unsaved] public float deltaY, deltaX;

    protected override void SwitchedOn() => lastPosition = Transform.Position;

    protected override void Frame()
    {
        var place = Transform.Position;
        (deltaX, deltaY) = (lastPosition.X - place.X, lastPosition.Y - place.Y);
        Transform.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(deltaY, deltaX)));
        lastPosition = place;
    }
}
