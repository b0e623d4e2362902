namespace Wrenfold.Custom.Airport;

/// <summary>A lever that swings down at a tap, and back.</summary>
public sealed class WFCAirportFlushToilet : TapReaction
{
    const float SwingTime = 0.5f;

    /// <summary>In degrees: at rest, and pulled.</summary>
    public float defaultRotation, targetRotation = 32;

    TapShow? pull;

    protected override void Started()
    {
        Rest();
        pull = new(this, null, PlayAnimation, Rest);
    }

    protected override void Tapped(Vector2 position) => pull!.Play();

    Steps PlayAnimation()
    {
        Glide.Angle(this, Object, targetRotation, SwingTime, Ease.OutSine);
        yield return 2 * SwingTime;
        Glide.Angle(this, Object, defaultRotation, SwingTime, Ease.OutSine);
        yield return SwingTime;
    }

    void Rest()
    {
        Glide.Stop(this);
        LocalRotation = defaultRotation;
    }
}
