namespace Wrenfold.Custom.FireStation;

/// <summary>The lamps around a landing place. They know three patterns, and darkness.</summary>
public sealed class WFCFireStationLightsColor : WFBehaviour
{
    const float Step = 0.3f, LongStep = 0.5f;
    const int Patterns = 3;

    public List<SpriteDisplay> lightsList = [];

    /// <summary>The pattern that shows; the last one is darkness.</summary>
    public int animationType = Patterns;

    /// <summary>It is turned on and off, always with the same pattern.</summary>
    public bool playJustOneType;
    public int typeToPlay;

    LampRow? lamps;

    public bool isPlaying => animationType < Patterns;

    protected override void Started()
    {
        lamps = new(this, lightsList);
        Show();
    }

    public void LightsController()
    {
        if (!playJustOneType) animationType = (animationType + 1) % (Patterns + 1);
        else animationType = isPlaying ? Patterns : typeToPlay;
        Show();
    }

    public void ResetAnimation() => lamps?.Set(false);

    void Show()
    {
        if (animationType == 0) lamps!.Chase(Step, Step);
        else if (animationType == 1) lamps!.Alternate(LongStep);
        else if (animationType == 2) lamps!.Fill(Step, LongStep);
        else ResetAnimation();
    }
}
