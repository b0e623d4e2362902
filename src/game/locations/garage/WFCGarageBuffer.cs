namespace Wrenfold.Custom;

/// <summary>A polisher: on a car its pad turns, it hums, and sparks of light fly.</summary>
public sealed class WFCGarageBuffer : WFBehaviour
{
    const float Step = 0.1f;

    public WFEInstantiateParticleSystem? ps;

    /// <summary>Three pictures of the pad; the first one is that of its rest.</summary>
    public SceneObject? sprite1, sprite2, sprite3;
    public SoundClip? Sound;

    readonly OneRun turning;

    public WFCGarageBuffer() => turning = new(this);

    public bool started => turning.IsRunning;

    protected override void Started()
    {
        if (!Fill<WFDraggableObject>(out var tool)) return;
        var hum = new OwnedSound(this, Sound, loop: true);
        CarTool.OnBody<WFCGarageCarTire>(this).Hold(_ =>
        {
            hum.Set(true);
            if (ps.Live() is { particleSys.IsPlaying: false } sparks) sparks.Play();
            turning.Start(InUse(), WhileRunning.Ignore);
        }).Leave(_ =>
        {
            hum.Stop();
            // Let go it runs down by itself.
            if (!tool.IsMoving) return;
            Rest();
            ps.Live()?.Set(false);
        });
        SaveCare.Of(this).Settle(Rest);
    }

    Steps InUse()
    {
        foreach (var pad in (SceneObject?[])[sprite2, sprite1, sprite3])
        {
            Show(pad);
            yield return Step;
        }
        Show(sprite1);
        yield return Step;
    }

    void Rest()
    {
        turning.Stop();
        Show(sprite1);
    }

    void Show(SceneObject? shown)
    {
        foreach (var pad in (ReadOnlySpan<SceneObject?>)[sprite1, sprite2, sprite3]) pad.Live()?.Active = pad == shown;
    }
}
