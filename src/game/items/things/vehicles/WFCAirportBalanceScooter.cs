namespace Wrenfold.Custom;

/// <summary>A balance scooter on one wheel.</summary>
public sealed class WFCAirportBalanceScooter : Scooter
{
    public SceneObject? wheelToRotate;

    protected override void Rolled() => TurnWheel(wheelToRotate);
}
