namespace Wrenfold.Extensions;

/// <summary>Held over hay it rakes, again and again.</summary>
public sealed class WFEPitchFork : WFInteractive
{
    const float Delay = 1.5f, Pause = 0.5f, Reach = 1;

    public WFEInstantiateParticleSystem? partInst;

    /// <summary>The prongs.</summary>
    public Transform? target;
    public SoundClip? rakingSound;

    bool alreadyCalled;

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        var below = Probe.Ray(target!.Position.Flat(), -Vector2.UnitY, Reach, PhysicsLayer.InteractiveMask);
        if (below.Object?.Name.Contains("Hay") != true) Forget();
        else if (!alreadyCalled)
        {
            alreadyCalled = true;
            CallLater(nameof(PlayParticleSystem), Delay);
        }
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Forget();

    void Forget()
    {
        if (alreadyCalled) CancelCalls();
        alreadyCalled = false;
    }

    public void PlayParticleSystem()
    {
        WFSoundManager.Instance?.Play(rakingSound);
        partInst.Live()?.Play();
        CallLater(nameof(Reset), Pause);
    }

    public void Reset() => alreadyCalled = false;
}
