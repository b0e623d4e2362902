/*
 * Starts sound, lamp, dust and the Run loop when the socket begins to hold somebody and ends them
 * when it lets go, while Run hands one running time to both the jogging pose and the belt each
 * frame.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>A treadmill. It runs as long as somebody is on it.</summary>
public sealed class WFCFireStationThreadMill : WFBehaviour
{
    const float Speed = 1.4f, MarkDistance = 0.4125f;

    /// <summary>Lit while it runs, and the dust below the belt.</summary>
    public RComponent IconOn = new(), Particle = new();
    public SoundClip? sound;

    /// <summary>The marks on the belt.</summary>
    public Transform? belt;

    protected override void Started()
    {
        var (running, ac) = (new OneRun(this), new OwnedSound(this, sound, loop: true));
        Show(false);
        WhileHeld.In(this, Object.First<WFSocket>(), _ =>
        {
            ac.Play();
            Show(true);
            running.Start(Run());
        }, _ =>
        {
            ac.Stop();
            Show(false);
            running.Stop();
            // Comes after the run has stopped, or its next frame would pose it again.
            Jog.Rest(Transform);
        });
        SaveCare.Of(this).Settle(() =>
        {
            Jog.Rest(Transform);
            RollTo(0);
        });
    }

    void Show(bool runs)
    {
        if (IconOn.GetTarget<SpriteDisplay>() is { } lamp) lamp.Enabled = runs;
        if (Particle.GetTarget<WFEInstantiateParticleSystem>() is { } dust) dust.Set(runs);
    }

    Steps Run()
    {
        for (var time = 0f; ; time += Clock.FrameTime)
        {
            Jog.Pose(Transform, time);
            // The remainder keeps the minus sign: after 0.5 seconds, -0.7 becomes -0.2875, so the
            // marks jump back by one spacing and the belt seems endless.
            RollTo(-Speed * time % MarkDistance);
            yield return Wait.Frame;
        }
    }

    void RollTo(float x)
    {
        if (belt.Live() is { } marks) marks.LocalPosition = marks.LocalPosition with { X = x };
    }
}
