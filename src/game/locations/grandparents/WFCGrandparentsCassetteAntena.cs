namespace Wrenfold.Custom.Grandparents;

/// <summary>The rod of a cassette player. A finger turns it, and nobody hears a difference.</summary>
public sealed class WFCGrandparentsCassetteAntena : WFInteractive
{
    public Transform? rotateThis;

    /// <summary>0 is upright, more is to the left.</summary>
    public float minimumAngle = -75, maximumAngle = 75;

    /// <summary>Degrees that it turns for each one of the finger.</summary>
    public float multiplier = 1;

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        if (rotateThis.Live() is not { } rod) return;
        rod.LocalAngles = rod.LocalAngles with { Z = Pointing.At(rod, position, minimumAngle, maximumAngle, multiplier) };
    }
}
