namespace Wrenfold.Extensions;

/// <summary>Held over a grown bush, they snip three times and cut it into a shape.</summary>
public sealed class WFEScissors : WFInteractive
{
    const float Reach = 1, Patience = 1.2f, Angle = 15, HalfSnip = 0.2f, BlendTime = 0.3f;
    const int Snips = 3;
    static readonly int plants = Layers.Mask("Default");
    static readonly List<Hit> hits = [];

    public SoundClip? scissorSound;

    /// <summary>The blade that moves.</summary>
    public SpriteDisplay? scissorSprite;

    /// <summary>Only its offset counts: where they are held, seen from the bush.</summary>
    public WFSocketTag socket = new();
    [Unsaved] public bool isOver, alreadyCalled;

    readonly OneRun snipping;
    OwnedSound? scissorSoundAc;

    public WFEScissors() => snipping = new(this);

    Transform Blade => scissorSprite!.Transform;

    protected override void Started()
    {
        scissorSoundAc = new(this, scissorSound, positional: false);
        SaveCare.Of(this).Settle(Close);
    }

    protected override void OnPointerDown(object sender, Vector2 position) { }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        base.OnPointerHold(sender, position);
        if (FindBush() is not { } bush)
        {
            isOver = alreadyCalled = false;
            snipping.Stop();
            return;
        }
        WorldPosition = bush.WorldPosition + socket.offset;
        isOver = true;
        if (alreadyCalled) return;
        alreadyCalled = true;
        snipping.Start(YMove(bush));
    }

    WFESprout? FindBush()
    {
        hits.Clear();
        Probe.Ray(hits, WorldPosition, -Vector2.UnitY, Reach, plants);
        foreach (var hit in hits)
            if (hit.Object!.First<WFESprout>() is { allGrown: true, hasBeenCut: false } sprout) return sprout;
        return null;
    }

    Steps YMove(WFESprout bush)
    {
        yield return Patience;
        for (var i = 0; i < Snips; i++)
            foreach (var angle in (float[])[Angle, -Angle])
            {
                var start = Blade.LocalAngles.Z;
                for (var left = HalfSnip; left > 0; left -= Clock.FrameTime)
                {
                    Turn(Maths.BlendAngle(start, start + angle, 1 - left / BlendTime));
                    yield return Wait.Frame;
                }
                Turn(start + angle);
                if (angle > 0) scissorSoundAc?.Play();
            }
        if (bush.Live() is { allGrown: true, isBush: true, hasBeenCut: false }) bush.Cut();
    }

    /// <summary>What has begun is cut to the end.</summary>
    protected override void OnPointerUp(object sender, Vector2 position)
    {
        isOver = alreadyCalled = false;
        Turn(0);
    }

    void Close()
    {
        snipping.Stop();
        Turn(0);
    }

    void Turn(float angle) => Blade.LocalAngles = new(0, 0, angle);
}
