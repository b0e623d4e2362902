namespace Wrenfold.Custom.Wedding;

/// <summary>A bell that rings when its rope is pulled, and needs a while to hang still.</summary>
public sealed class WFCWeddingBell : WFBehaviour
{
    const float Pull = -0.5f, PullTime = 0.5f, Hanging = 1.5f, Ringing = 4.5f;

    public Transform? rope;
    public SoundClip? sound;

    /// <summary>Swings the bell with its clapper.</summary>
    public ClipPlayer? anim;

    OwnedSound? ringing;
    Vector2 ropePlace;

    protected override void Started()
    {
        ringing = new(this, sound);
        ropePlace = rope!.LocalPosition.Flat();
        _ = new TapShow(this, Object.First<WFClickableObject>(), DoThings, Reset);
    }

    Steps DoThings()
    {
        ringing!.Play();
        anim.Live()?.Play();
        Glide.LocalPlace(this, rope!.Object, ropePlace + new Vector2(0, Pull), PullTime, Ease.Linear);
        yield return PullTime + Hanging;
        Glide.LocalPlace(this, rope.Object, ropePlace, PullTime, Ease.Linear);
        yield return Ringing - PullTime - Hanging;
    }

    void Reset()
    {
        Glide.Stop(this);
        ringing!.Stop();
        rope!.LocalPosition = ropePlace.At(rope.LocalPosition.Z);
    }
}
