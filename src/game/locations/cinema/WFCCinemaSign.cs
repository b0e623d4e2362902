namespace Wrenfold.Custom.Cinema;

/// <summary>A sign that changes between two colours.</summary>
public sealed class WFCCinemaSign : WFBehaviour
{
    public Color color1 = Color.White, color2 = Color.White;
    public bool firstColorActive;
    public float time = 1;

    protected override void Started() => Run(Blink());

    Steps Blink()
    {
        while (Object.First<SpriteDisplay>() is { } sign)
        {
            firstColorActive = !firstColorActive;
            sign.Color = firstColorActive ? color1 : color2;
            yield return Math.Max(time, 0.1f);
        }
    }
}
