/*
 * Swings the paw to highAngle and lowAngle by turns, ending low. A tap plays WaveHand through the
 * TapShow, which also holds the release for the lock that WaveHand takes on the collider. Settling
 * stops the glide and lowers the paw at once.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>A bear that waves twice at a tap.</summary>
public sealed class WFCAirportBear : TapReaction
{
    const int Swings = 4;
    const float SwingTime = 0.8f, StepTime = 0.6f;

    public Transform? bearHand;

    /// <summary>Between which its paw waves, in degrees.</summary>
    public float lowAngle, highAngle;

    readonly WorkLock waving;
    TapShow? wave;

    public WFCAirportBear() => waving = new(this);

    protected override void Started()
    {
        wave = new(this, null, WaveHand, waving.Release);
        SaveCare.Of(this).Settle(LowerHand);
    }

    void LowerHand()
    {
        Glide.Stop(this);
        bearHand!.LocalAngles = new(0, 0, lowAngle);
    }

    protected override void Tapped(Vector2 position) => wave!.Play();

    Steps WaveHand()
    {
        waving.Take(Object.First<BoxCollider>());
        for (var swing = 0; swing < Swings; swing++)
        {
            Glide.Angle(this, bearHand!.Object, swing % 2 == 0 ? highAngle : lowAngle, SwingTime, Ease.InOutSine);
            // Shorter than SwingTime, so the next swing sets in 0.2 seconds before the last one's
            // glide is due to end.
            yield return StepTime;
        }
    }
}
