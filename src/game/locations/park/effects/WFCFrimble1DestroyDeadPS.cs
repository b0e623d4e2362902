namespace Wrenfold.Custom;

/// <summary>Removes an effect when its last particle is gone, or after some time.</summary>
public sealed class WFCFrimble1DestroyDeadPS : WFBehaviour
{
    public string hint = "Destroy particle system what has this script if the particle system has no particles.";
    public bool checkFromStart = true, destroyOnStart;
    public float destroyDelay;
    [Unsaved] public ParticleEffect? particleSys;

    readonly OneRun check;

    public WFCFrimble1DestroyDeadPS() => check = new(this);

    protected override void Started()
    {
        if (!Fill(out particleSys)) Remove();
        else if (destroyOnStart) Object.RemoveAfter(destroyDelay);
        else if (checkFromStart) StartCheck();
    }

    /// <summary>Hidden, it has lost all its particles. What never had any stays.</summary>
    protected override void SwitchedOff()
    {
        if (Object.Has<ParticleEffect>()) Object.Remove();
    }

    public void StartCheck() => check.Start(WaitForTheLast());

    Steps WaitForTheLast()
    {
        while (particleSys.Live() is { Count: > 0 }) yield return Wait.Frame;
        if (particleSys.Live() != null) Object.RemoveAfter(destroyDelay);
    }
}
