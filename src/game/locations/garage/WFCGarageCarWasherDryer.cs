namespace Wrenfold.Custom;

/// <summary>The wind of a car wash. It leaves a car that sparkles.</summary>
public sealed class WFCGarageCarWasherDryer : CeilingTool
{
    public SceneObject? ceilingDor;
    public WFCGarageCarWasher? washManager;

    protected override WFCGarageCarWasher? Washer => washManager.Live();
    protected override SceneObject? Light => Washer?.dryerOn;
    protected override SceneObject? Door => ceilingDor;
    protected override Vector2 RestPlace => new(459.68f, 11.18f);
    protected override Vector2 Approach => new(0, -6.9f);

    public void Drye() => StartRun();

    public void MoveDryerBack() => MoveBack();
}
