namespace Wrenfold.Custom;

/// <summary>A button that goes through its pictures when it is pressed, and may swing out and back. Meanwhile nobody can press it.</summary>
public sealed class WFCMallButton : WFInteractive
{
    /// <summary>The first one shows it at rest.</summary>
    public Sprite[] sprites = [];
    public SpriteDisplay? spriteRenderer;

    /// <summary>Seconds that each of the others shows.</summary>
    public float delay;

    /// <summary>How far it swings out, and how many seconds each way takes.</summary>
    public float angle, duration = 1;

    readonly WorkLock work;
    Routine? showing, swinging;

    public WFCMallButton() => work = new(this);

    bool HasPictures => spriteRenderer.Live() != null && sprites.Length > 0 && sprites[0].Live() != null;

    protected override void Started() => SaveCare.Of(this).Settle(BeforeSave);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        PlayAnimation();
        if (angle != 0)
        {
            swinging?.Stop();
            swinging = Run(Rotation());
        }
        LockUntil(showing);
        LockUntil(swinging);
    }

    void LockUntil(Routine? run)
    {
        if (run is { HasEnded: false }) work.Until(run, [.. Object.All<Collider>()]);
    }

    public void PlayAnimation()
    {
        if (!HasPictures) return;
        showing?.Stop();
        showing = Run(Anim());
    }

    Steps Anim()
    {
        for (var i = 1; i < sprites.Length; i++)
        {
            spriteRenderer!.Sprite = sprites[i];
            yield return delay;
        }
        spriteRenderer!.Sprite = sprites[0];
    }

    Steps Rotation()
    {
        for (var way = 0f; way < 2; way = MathF.Min(2, way + Clock.FrameTime / duration))
        {
            WorldRotation = Maths.BlendAngle(0, angle, way < 1 ? way : 2 - way);
            yield return Wait.Frame;
        }
        WorldRotation = 0;
    }

    /// <summary>It is saved at rest.</summary>
    void BeforeSave()
    {
        showing?.Stop();
        swinging?.Stop();
        work.Release();
        if (HasPictures) spriteRenderer!.Sprite = sprites[0];
        if (angle != 0) WorldRotation = 0;
    }
}
