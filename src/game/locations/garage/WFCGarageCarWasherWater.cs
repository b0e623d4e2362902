namespace Wrenfold.Custom;

/// <summary>The water of a car wash: first for the dirt, later for the soap.</summary>
public sealed class WFCGarageCarWasherWater : FloorTool
{
    public WFCGarageCarWasher? washManager;

    protected override WFCGarageCarWasher? Washer => washManager.Live();
    protected override SceneObject? Light => Washer?.washOn;

    public void Wash() => StartRun();

    public void MoveWaterBack() => MoveBack();
}
