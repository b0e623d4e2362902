namespace Wrenfold.Custom.BeautyContest;

/// <summary>Swings from side to side, with a puff at each turn, and hangs as before.</summary>
public sealed class WFCBeautyContestMakeupStoreLogo : WFBehaviour
{
    /// <summary>Where it hangs at rest comes first.</summary>
    public float[] rotations = [];

    /// <summary>Seconds for one degree.</summary>
    public float timeBetweenSteps = 0.015f;
    public SceneObject? objectToAnimate;
    public WFEInstantiateParticleSystem? psInstRight, psInstLeft;

    OneRun? swing;

    protected override void Started()
    {
        swing = new(this);
        Taps.Hear(this, Object.First<WFClickableObject>(), () => swing.Start(YSwing(), WhileRunning.Ignore));
        SaveCare.Of(this).Settle(() =>
        {
            swing.Stop();
            Glide.Stop(this);
            objectToAnimate!.Transform.LocalAngles = new(0, 0, rotations[0]);
        });
    }

    Steps YSwing()
    {
        for (var i = 1; i <= rotations.Length; i++)
        {
            var angle = rotations[i % rotations.Length];
            var time = timeBetweenSteps * MathF.Abs(angle - rotations[i - 1]);
            Glide.Angle(this, objectToAnimate!, angle, time, Ease.Linear);
            yield return time;
            if (i < rotations.Length) (angle < 0 ? psInstRight : angle > 0 ? psInstLeft : null).Live()?.Play();
        }
    }
}
