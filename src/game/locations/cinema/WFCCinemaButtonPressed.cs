namespace Wrenfold.Custom.Cinema;

/// <summary>A button that changes its colour for a moment when it is pressed.</summary>
public sealed class WFCCinemaButtonPressed : WFBehaviour
{
    const float Moment = 0.1f;

    public Color custom = Color.White, original = Color.White;

    protected override void Started()
    {
        if (Object.First<SpriteDisplay>() is not { } picture) return;
        _ = new TapShow(this, Object.First<IInput>(), Flash, () => picture.Color = original, WhileRunning.Restart);

        Steps Flash()
        {
            picture.Color = custom;
            yield return Moment;
        }
    }
}
