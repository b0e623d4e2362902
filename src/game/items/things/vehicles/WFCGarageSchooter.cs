namespace Wrenfold.Custom;

/// <summary>A scooter whose two wheels turn.</summary>
public sealed class WFCGarageSchooter : Scooter
{
    public SceneObject? wheelToRotate1, wheelToRotate2;

    protected override void Rolled()
    {
        TurnWheel(wheelToRotate1);
        TurnWheel(wheelToRotate2);
    }
}
