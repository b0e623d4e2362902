/*
 * Swings an object about its Z axis in three legs after a tap, and ignores further taps until it
 * is done. A save stops the run and restores the angle read at the start, so no half-finished
 * swing remains.
 */
namespace Wrenfold.Custom.BeautyContest;

/// <summary>A painting that swings to both sides and hangs straight again.</summary>
public sealed class WFCBeautyContestSwingPainting : TapReaction
{
    public SceneObject? itemToSwing;
    public float totalDuration = 1, minimumRotation = -10, maximumRotation = 10;

    float originalRotation;
    OneRun? swing;

    protected override void Started()
    {
        swing = new(this);
        originalRotation = Angle;
        SaveCare.Of(this).Settle(() =>
        {
            swing.Stop();
            Angle = originalRotation;
        });
    }

    float Angle
    {
        get => itemToSwing!.Transform.LocalAngles.Z;
        set => itemToSwing!.Transform.LocalAngles = new(0, 0, value);
    }

    protected override void Tapped(Vector2 position) => swing!.Start(YSwing(), WhileRunning.Ignore);

    Steps YSwing()
    {
        foreach (var (angle, share) in new[] { (minimumRotation, 0.25f), (maximumRotation, 0.5f), (originalRotation, 0.25f) })
        {
            // An angle may read as 350 where -10 was set. Taking off 360 lets the second leg run
            // from -10 up to 10 instead of from 350 down.
            var from = Angle > 180 ? Angle - 360 : Angle;
            for (var done = 0f; done < 1; done += Clock.FrameTime / (totalDuration * share))
            {
                Angle = Maths.Blend(from, angle, done);
                yield return Wait.Frame;
            }
            // The loop ends without drawing the full share, so the exact end angle is set here.
            Angle = angle;
        }
    }
}
