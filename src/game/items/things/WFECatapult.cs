namespace Wrenfold.Extensions;

/// <summary>A press lets its arm swing up, and whatever lies on that flies off.</summary>
public sealed class WFECatapult : WFInteractive
{
    /// <summary>How fast a thing flies off: at least, and not quite.</summary>
    static readonly (int Least, int Most) far = (6, 12), high = (5, 9);

    /// <summary>The picture with which it lets go.</summary>
    public int throwingState;

    /// <summary>One of these shows, and the socket lies where it belongs with that.</summary>
    public SceneObject[] animations = [];
    public Transform[] socketPos = [];
    public float frameSpeed = 0.1f;
    public WFSocket? rockPos;
    public SoundClip? catapultSound;

    readonly OneRun swinging;
    readonly WorkLock busy;

    public WFECatapult() => (swinging, busy) = (new(this), new(this));

    protected override void Started()
    {
        Show(0);
        SaveCare.Of(this).Settle(() =>
        {
            swinging.Stop();
            Show(0);
        });
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        WFSoundManager.Instance?.Play(catapultSound, is3D: true, target: Transform);
        busy.For(animations.Length * frameSpeed, Object.First<BoxCollider>());
        swinging.Start(MakeAnimations());
    }

    Steps MakeAnimations()
    {
        for (var frame = 1; frame < animations.Length; frame++)
        {
            Show(frame);
            if (frame == throwingState && rockPos!.FirstChild is { } rock)
            {
                rockPos.Discard(rock);
                rock.Physics.Body.Velocity = new(Chance.Int(far.Least, far.Most) * MathF.Sign(Transform.WorldScale.X), Chance.Int(high.Least, high.Most));
            }
            yield return frameSpeed;
        }
        Show(0);
    }

    void Show(int shown)
    {
        for (var i = 0; i < animations.Length; i++) animations[i].Active = i == shown;
        rockPos!.Transform.Position = socketPos[shown].Position;
    }
}
