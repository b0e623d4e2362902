namespace Wrenfold.Custom;

/// <summary>The stage of the disc jockey, on which lamps swing and blink while it comes down.</summary>
public sealed class WFCDanceSchoolExtraStageDJ : WFCDanceSchoolExtraStage
{
    /// <summary>Each of them has a <see cref="WFCDanceSchoolRotateLights"/>.</summary>
    public RObject[] lights = [];

    public override void ShowPlatform()
    {
        base.ShowPlatform();
        StartLight();
    }

    public override void HidePlatform()
    {
        base.HidePlatform();
        StopLights();
    }

    public override void HandleAfterLoad()
    {
        foreach (var rig in lights) rig.Target?.First<WFCDanceSchoolRotateLights>()?.EndShow();
        base.HandleAfterLoad();
    }

    public void StartLight()
    {
        foreach (var rig in lights) rig.Target?.First<WFCDanceSchoolRotateLights>()?.BeginShow();
    }

    public void StopLights()
    {
        foreach (var rig in lights) rig.Target?.First<WFCDanceSchoolRotateLights>()?.StopAnimation();
    }
}
