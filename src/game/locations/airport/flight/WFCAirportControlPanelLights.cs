namespace Wrenfold.Custom.Airport;

/// <summary>Two of many lamps are lit, and every half second two others.</summary>
public sealed class WFCAirportControlPanelLights : WFBehaviour
{
    const float Step = 0.5f;

    /// <summary>Two lights move from lamp to lamp; else the lamps themselves go on and off.</summary>
    public bool teleport;

    /// <summary>At least two.</summary>
    public SceneObject[] lightPoses = [];
    public SceneObject? light1, light2;

    protected override void Started() => CallEvery(teleport ? nameof(LightUpTeleport) : nameof(LightUpActivate), 0, Step);

    void LightUpTeleport()
    {
        var (first, second) = Two();
        light1!.Transform.Position = lightPoses[first].Transform.Position;
        light2!.Transform.Position = lightPoses[second].Transform.Position;
    }

    void LightUpActivate()
    {
        var (first, second) = Two();
        for (var i = 0; i < lightPoses.Length; i++) lightPoses[i].Active = i == first || i == second;
    }

    (int, int) Two()
    {
        var first = Chance.Int(0, lightPoses.Length);
        return (first, (first + Chance.Int(1, lightPoses.Length)) % lightPoses.Length);
    }
}
