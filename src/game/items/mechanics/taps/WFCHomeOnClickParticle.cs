namespace Wrenfold.Custom;

/// <summary>Lets a finger burst the bubbles of its effect, wherever they have flown.</summary>
public sealed class WFCHomeOnClickParticle : WFBehaviour
{
    /// <summary>Whether it listens.</summary>
    public bool isEnabled;

    ParticleEffect? bubbles;
    Routine? change;

    protected override void Started()
    {
        FillFromCildren(out bubbles);
        if (isEnabled) Listen(true);
    }

    protected override void Removed() => Listen(false);

    public void EnableListener(float delay) => Change(true, delay);

    public void DisableListener(float delay) => Change(false, delay);

    public void ModifyListener(float delay) => Change(!isEnabled, delay);

    void Change(bool on, float delay)
    {
        change?.Stop();
        if (on != isEnabled) change = Run(YChange(on, delay));
    }

    Steps YChange(bool on, float delay)
    {
        if (delay > 0) yield return delay;
        Listen(isEnabled = on);
    }

    void Listen(bool on)
    {
        if (WFCameraManager.Instance is not { } fingers) return;
        fingers.onPointerDown -= Burst;
        if (on) fingers.onPointerDown += Burst;
    }

    void Burst(Vector2 finger)
    {
        if (bubbles.Live() is not { } effect) return;
        foreach (ref var bubble in effect.Living)
        {
            if (Vector2.Distance(bubble.Place, finger) > effect.SizeOf(bubble) / 2) continue;
            bubble.Left = 0;
            if (effect.AtDeath.Live() is not { } burst) continue;
            PassingCopy.Show(burst.Object, bubble.Place.At(0), Object).First<WFCHomeDestroyParticle>()?.DestroyMe(burst.Duration);
        }
    }
}
