namespace Wrenfold.Custom.Grandparents;

/// <summary>A tap makes it swing to and fro eight times, with a tick and a tock.</summary>
public sealed class WFCGrandparentsPendulum : WFBehaviour
{
    const float Angle = 10;
    const int Legs = 16;

    public SoundClip? tiktok;
    public SceneObject? rotateThis;

    /// <summary>Seconds from one side to the other.</summary>
    public float swingTime = 1;

    /// <summary>How often it has reached a side.</summary>
    [Unsaved] public int tick;

    readonly WorkLock work;
    WFClickableObject? clickable;
    OwnedSound? ac;

    public WFCGrandparentsPendulum() => work = new(this);

    protected override void Started()
    {
        if (!Fill(out clickable) || rotateThis.Live() == null) return;
        ac = new(this, tiktok, loop: true);
        _ = new TapShow(this, clickable, Swing, Rest, moment: TapMoment.Release);
    }

    Steps Swing()
    {
        work.Take(clickable!.EventCollider);
        ac!.Play();
        yield return To(-Angle, swingTime / 2);
        while (tick < Legs)
        {
            yield return To(tick % 2 == 0 ? Angle : -Angle, swingTime);
            tick++;
        }
        yield return To(0, swingTime / 2);
    }

    float To(float angle, float time)
    {
        Glide.Angle(this, rotateThis!, angle, time, Ease.Linear);
        return time;
    }

    void Rest()
    {
        Glide.Stop(this);
        tick = 0;
        ac!.Stop();
        work.Release();
        if (rotateThis.Live() is { } pendulum) pendulum.Transform.LocalAngles = pendulum.Transform.LocalAngles with { Z = 0 };
    }
}
