namespace Wrenfold.Custom.Wedding;

/// <summary>A pot of rockets that fly up at a press and open in the sky. New ones grow until the pot can be lit again.</summary>
public sealed class WFCWeddingFireworks : WFBehaviour
{
    const float Pressed = -0.09f, Flight = 0.5f, Pause = 0.2f, Regrowing = 30, Drift = 0.5f;

    /// <summary>They open side by side and one after the other, every second one lower, so that each has its own sky.</summary>
    const float Fan = 2.5f, Lower = 1.4f, Beat = 0.15f;

    static readonly Vector2 small = new(0.5f);

    /// <summary>The rockets, each with a trail below it, where they stand, and how each one opens.</summary>
    public Transform[] fireworks = [], initPos = [];
    public WFEInstantiateParticleSystem[] explosionParticles = [];

    /// <summary>How high they fly.</summary>
    public float topLimit;
    public Transform? button;
    public SoundClip? fuseLoop, explode;

    OwnedSound? fuse, bang;
    float released;

    protected override void Started()
    {
        (fuse, bang) = (new(this, fuseLoop, loop: true), new(this, explode));
        released = button.Live()?.LocalPosition.Y ?? 0;
        _ = new TapShow(this, Object.First<WFClickableObject>(), Launch, Reset);
    }

    Steps Launch()
    {
        SetButton(released + Pressed);
        fuse!.Play();
        for (var i = 0; i < fireworks.Length; i++)
        {
            var rocket = fireworks[i];
            Trail(rocket)?.Play();
            rocket.LocalScale = small.At(1);
            var (x, drift) = (rocket.LocalPosition.X, Chance.Float(0, Drift));
            Glide.LocalPlace(this, rocket.Object, new(x * Fan + (x < 0 ? -drift : drift), i % 2 == 0 ? topLimit : topLimit - Lower), Flight, Ease.Linear);
        }
        yield return Flight;
        fuse.Stop();
        foreach (var rocket in fireworks)
        {
            Trail(rocket)?.Stop();
            rocket.Object.Active = false;
        }
        yield return Pause;
        for (var i = 0; i < explosionParticles.Length; i++)
        {
            bang!.Play();
            explosionParticles[i].Transform.LocalPosition = fireworks[i].LocalPosition;
            explosionParticles[i].Play();
            yield return Beat;
        }
        yield return 2;
        Stand();
        foreach (var rocket in fireworks)
        {
            rocket.LocalScale = new(0, 0, 1);
            Glide.Scale(this, rocket.Object, Vector2.One, Regrowing - 2, Ease.Linear);
        }
        yield return Regrowing - 2;
    }

    static WFEInstantiateParticleSystem? Trail(Transform rocket) => rocket.Object.FirstBelow<WFEInstantiateParticleSystem>();

    void Stand()
    {
        for (var i = 0; i < fireworks.Length; i++)
        {
            fireworks[i].LocalPosition = initPos[i].LocalPosition;
            fireworks[i].LocalScale = Vector3.One;
            fireworks[i].Object.Active = true;
        }
    }

    void Reset()
    {
        Glide.Stop(this);
        fuse!.Stop();
        foreach (var rocket in fireworks) Trail(rocket)?.Stop();
        SetButton(released);
        Stand();
        foreach (var burst in explosionParticles) burst.Transform.LocalPosition = default;
    }

    void SetButton(float y) => button.Live()?.LocalPosition = button!.LocalPosition with { Y = y };
}
