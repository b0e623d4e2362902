namespace Wrenfold.Custom.Apartment;

/// <summary>A dragonfly that sits for minutes, and then, once a day, comes too near to a frog.</summary>
public sealed class WFCApartmentFrogEatingDragonfly : WFBehaviour
{
    const float FlyTime = 2.5f, UntilCaught = 1, UntilSwallowed = 0.5f;

    /// <summary>Behind the frog, in the world.</summary>
    static readonly Vector3 swallowed = new(79.558f, 1.9828f, 0);

    [Unsaved] public WFEObjectAnimation? flyObjAnim, frogObjAnim;
    public SoundClip? dragonflySound;

    /// <summary>The frog at rest, and the one that eats.</summary>
    public RObject jumpingFrog = new(), eatingFrog = new();
    public float waitTime = 180;

    OwnedSound? aud;

    protected override void Started()
    {
        Fill(out flyObjAnim);
        aud = new(this, dragonflySound, loop: true);
        Run(WaitForFlying());
    }

    Steps WaitForFlying()
    {
        ShowFrog(eats: false);
        flyObjAnim.Live()?.StopAnimation(true);
        yield return waitTime;
        if (eatingFrog.Target is not { } frog) yield break;
        frogObjAnim = frog.First<WFEObjectAnimation>();
        aud!.Set(true);
        ShowFrog(eats: true);
        flyObjAnim.Live()?.PlayTheAnimation();
        Glide.Place(this, Object, frog.Transform.Position.Flat(), FlyTime);
        yield return UntilCaught;
        frogObjAnim.Live()?.PlayTheAnimation();
        aud.Set(false);
        yield return UntilSwallowed;
        ShowFrog(eats: false);
        Glide.Stop(this);
        Transform.Position = swallowed;
    }

    void ShowFrog(bool eats) => OneShown.Either(!eats, jumpingFrog.Target, eatingFrog.Target);
}
