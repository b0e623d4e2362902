namespace Wrenfold.Custom;

/// <summary>The pod that leaves the camera where it is when the game is closed during a trip.</summary>
public sealed class WFCTeleporter : Teleporter
{
    public RObject RanimationSprites = new();

    protected override Transform? Frames => RanimationSprites.Target?.Transform;

    protected override void ArriveBeforeSave() => Transfer();
}
