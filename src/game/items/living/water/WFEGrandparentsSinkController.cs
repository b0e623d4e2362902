namespace Wrenfold.Extensions;

/// <summary>
/// A sink or bathtub with one or two taps. While one of them runs the water rises; some time after the last was closed it
/// drains away.
/// </summary>
public sealed class WFEGrandparentsSinkController : WFBehaviour
{
    const float Holds = 0.5f, Leaves = 0.9f;

    public event Delegate? onFull, onEmptyingTub;

    public WFEInstantiateParticleSystem? psInst;
    public SoundClip? waterloopSound;

    /// <summary>The water: it is full at a scale of 1.</summary>
    public Transform? scaleThis;

    /// <summary>How much it grows with each frame. It drains twice as fast.</summary>
    public Vector3 speed = new(0, 0.02f, 0);

    /// <summary>How long the water stays when the taps are closed.</summary>
    public float time = 3;
    public WFClickableObject? co1, co2;

    /// <summary>A handle has two looks and shows one of them.</summary>
    public bool handleSprite = true;
    public bool isPlaying;

    /// <summary>Which of two handles is open.</summary>
    [Stored] bool left, right;

    readonly OneRun flow;
    ParticleEffect? ps;
    OwnedSound? aud;
    bool? holdsWater;

    public WFEGrandparentsSinkController() => flow = new(this);

    /// <summary>There is water to swim in.</summary>
    public bool itsWater { get => holdsWater ??= Level > Holds; set => holdsWater = value; }

    bool IsOpen => isPlaying || left || right;

    float Level => scaleThis.Live()?.LocalScale.Y ?? 0;

    protected override void Started()
    {
        ps = psInst.Live()?.particleSys;
        aud = new(this, waterloopSound, loop: true);
        Touches.Hear(this, co1, down: HandleClick);
        Touches.Hear(this, co2, down: HandleClick);
        if (IsOpen) Run();
        SaveCare.Of(this).Settle(Rest);
    }

    /// <summary>Water that rises or sinks is where it was going.</summary>
    void Rest()
    {
        if (!flow.IsRunning) return;
        flow.Stop();
        var step = IsOpen ? speed : -2 * speed;
        while (Move(step)) { }
    }

    void HandleClick(object sender, Vector2 position)
    {
        if (co2.Live() == null) isPlaying = !isPlaying;
        else if (sender == co1) left = !left;
        else right = !right;
        if (IsOpen) Run();
        else
        {
            StopSound();
            SetParticle(false);
            StopFilling();
        }
        if (!handleSprite) return;
        foreach (var look in ((WFClickableObject)sender).Object.AllBelow<SpriteDisplay>()) look.Enabled = !look.Enabled;
    }

    void Run()
    {
        SetParticle(true);
        PlaySound();
        StartFilling();
    }

    public void PlaySound() => aud?.Set(true);

    public void StopSound() => aud?.Stop();

    public void SetParticle(bool isPlaying)
    {
        if (isPlaying) ps.Live()?.Play();
        else ps.Live()?.Stop();
    }

    public void StartFilling() => flow.Start(Flow(speed));

    public void StopFilling()
    {
        flow.Stop();
        flow.CallLater(nameof(StartDecreasing), time);
    }

    public void StartDecreasing() => flow.Start(Flow(-2 * speed));

    Steps Flow(Vector3 step)
    {
        while (Move(step)) yield return Wait.Frame;
    }

    /// <summary>One step up or down. False when there is no further way.</summary>
    bool Move(Vector3 step)
    {
        if (scaleThis.Live() is not { } water) return false;
        var next = water.LocalScale + step;
        water.LocalScale = next = new(Math.Clamp(next.X, 0, 1), Math.Clamp(next.Y, 0, 1), next.Z);
        if (step.Y > 0)
        {
            itsWater |= next.Y > Holds;
            if (next.Y < 1) return true;
            onFull?.Invoke(this);
            return false;
        }
        if (itsWater && next.Y < Leaves)
        {
            itsWater = false;
            onEmptyingTub?.Invoke(this);
        }
        return next.Y > 0;
    }
}
