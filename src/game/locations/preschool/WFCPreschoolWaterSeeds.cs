/*
 * Turns rain on and off with a tap on a wheel, and lets the seed holes grow meanwhile. Tapped
 * flips watering, switches the rain and the growing at once, and starts Spin to turn the wheel to
 * match. Until Spin ends, isPlaying turns further taps away.
 */
namespace Wrenfold.Custom;

/// <summary>A wheel that turns the rain over the seed beds on and off. As long as it rains, everything there grows.</summary>
public sealed class WFCPreschoolWaterSeeds : TapReaction
{
    const float OpenAngle = 340, Time = 1.3f;

    /// <summary>Above all seed holes.</summary>
    public RObject seedAreaR = new();
    public SoundClip? sound;
    public SceneObject? rain;

    [Unsaved] public Transform? seedArea;
    [Unsaved] public bool watering, isPlaying;
    readonly OneRun spinRoutine, growRoutine;
    readonly WorkLock coll;
    WFAudioController? ac;

    public WFCPreschoolWaterSeeds() => (spinRoutine, growRoutine, coll) = (new(this), new(this), new(this));

    protected override void Started()
    {
        LocalRotation = 0;
        Rain(false);
    }

    protected override void Tapped(Vector2 position)
    {
        if (isPlaying) return;
        watering = !watering;
        ac.Live()?.Stop();
        ac = WFSoundManager.Instance?.Play(sound);
        Rain(watering);
        if (watering) growRoutine.Start(Grow());
        else growRoutine.Stop();
        spinRoutine.Start(Spin(LocalRotation, watering ? OpenAngle : 0));
    }

    void Rain(bool on)
    {
        if (rain.Live() is { } drops) drops.Active = on;
    }

    /// <summary>It is stiff at first, and turns in the last second.</summary>
    Steps Spin(float begin, float target)
    {
        isPlaying = true;
        coll.Take(Object.First<BoxCollider>());
        for (var left = Time; left > 0; left -= Clock.FrameTime)
        {
            // The share is 1 - left: not above 0 until one second remains, and 0.5 with half a
            // second left, which is 170 degrees on the way to 340.
            LocalRotation = Maths.Blend(begin, target, 1 - left);
            yield return Wait.Frame;
        }
        // The last frame falls short of the full share, so the exact angle is set here; the next
        // spin begins from it.
        LocalRotation = target;
        coll.Release();
        isPlaying = false;
    }

    Steps Grow()
    {
        if (seedAreaR.Target is not { } area) yield break;
        seedArea = area.Transform;
        // Gathered once for each watering; a hole that is added during the rain grows from the
        // next one on.
        var holes = area.AllBelow<WFESeedHole>();
        while (true)
        {
            foreach (var hole in holes)
                if (hole.Live() != null) hole.Grow();
            yield return Wait.Frame;
        }
    }
}
