namespace Wrenfold.Extensions;

/// <summary>Held with its nozzle over a fire it tilts, sprays foam and puts the fire out.</summary>
public sealed class WFEExtinguisher : WFInteractive
{
    const float TiltSpeed = 6;

    public event Delegate? onStartExtinguish, onStopExtinguish;

    /// <summary>The nozzle, seen from the thing, however that is turned.</summary>
    public Vector2 hitPoint;
    public WFEInstantiateParticleSystem? psInstantiate;
    public float extinguishAngle = 30;
    public SoundClip? sound;

    readonly OneRun tilting;
    WFDraggableObject dho;
    ParticleEffect? foamParticle;
    OwnedSound? _audio;
    bool sprays;

    public WFEExtinguisher() => tilting = new(this);

    public Vector2 HitPoint => WorldPosition + hitPoint;

    protected override void Started()
    {
        dho = GetObject<WFDraggableObject>()!;
        foamParticle = psInstantiate.Live()?.particleSys;
        _audio = new(this, sound, loop: true);
        SaveCare.Of(this).Settle(Rest);
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        var fire = UnderTool.Find<WFEFire>(Object, HitPoint);
        if (fire != null)
        {
            fire.Extinguish();
            _audio?.Set(true);
        }
        if (sprays != (fire != null) && !tilting.IsRunning) Tilt(fire != null);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        StopFoam();
        if (sprays) Tilt(false);
    }

    /// <summary>It has landed somewhere.</summary>
    protected override void ContactBegan(Contact contact) => Rest();

    void Rest()
    {
        if (!sprays && !tilting.IsRunning) return;
        tilting.Stop();
        StopFoam();
        sprays = false;
        if (dho.Sprites is { } look) look.LocalRotation = 0;
    }

    void Tilt(bool forward)
    {
        sprays = forward;
        tilting.Start(YRotate(forward ? extinguishAngle : 0));
    }

    Steps YRotate(float end)
    {
        if (dho.Sprites is not { } look) yield break;
        var start = look.LocalRotation;
        for (var share = 0f; share < 1;)
        {
            share = MathF.Min(1, share + TiltSpeed * Clock.FrameTime);
            look.LocalRotation = Maths.BlendAngle(start, end, share);
            yield return Wait.Frame;
        }
        if (foamParticle.Live() is not { } foam) yield break;
        if (sprays)
        {
            foam.Play();
            if (foam.Object.First<ParticleDisplay>() is { } display) display.SortingOrder = dho.SortingOrder;
            onStartExtinguish?.Invoke(this);
            yield break;
        }
        StopFoam();
        onStopExtinguish?.Invoke(this);
    }

    void StopFoam()
    {
        foamParticle.Live()?.Clear();
        foamParticle.Live()?.Stop();
        _audio?.Stop();
    }
}
