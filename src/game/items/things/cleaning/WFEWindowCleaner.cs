namespace Wrenfold.Extensions;

/// <summary>Sprays as long as it is held before a window, turned towards it.</summary>
public sealed class WFEWindowCleaner : WFInteractive
{
    const float Pressed = -12;

    /// <summary>The trigger.</summary>
    public Transform? handle;
    public SoundClip? spraySound;

    /// <summary>As it is drawn, it looks to the left.</summary>
    public bool leftSide;

    readonly OneRun spraying;
    readonly float speed = 0.15f;
    ParticleEffect? part;
    bool canSpray;

    public WFEWindowCleaner() => spraying = new(this);

    protected override void Started() => part = Object.FirstBelow<WFEInstantiateParticleSystem>()?.particleSys ?? Object.FirstBelow<ParticleEffect>();

    protected override void OnPointerDown(object sender, Vector2 position) => NoSpray();

    protected override void OnPointerUp(object sender, Vector2 position) => NoSpray();

    protected override void OnOverHoverExit(object sender, WFHovering hover) => NoSpray();

    protected override void OnOverHoverEnter(object sender, WFHovering hover)
    {
        if (Has(hover.Name, "windowleft")) Spray(leftSide);
        else if (Has(hover.Name, "window") || Has(hover.hoverTag.name, "windowarea")) Spray(!leftSide);
    }

    static bool Has(string name, string word) => name.Contains(word, StringComparison.OrdinalIgnoreCase);

    void Spray(bool flip)
    {
        canSpray = true;
        if (flip) Mirror(WFSocketTag.FlipDirection.FlipX);
        spraying.Start(YSpray());
    }

    void NoSpray()
    {
        canSpray = false;
        Mirror(WFSocketTag.FlipDirection.None);
        spraying.Stop();
        if (part.Live() is not { IsPlaying: true } mist) return;
        mist.Clear();
        mist.Stop();
    }

    void Mirror(WFSocketTag.FlipDirection direction) => GetObject<WFDraggableObject>()?.Sprites?.SetMirror(direction);

    Steps YSpray()
    {
        while (canSpray)
        {
            yield return Wait.Inner(YMoveHandle(0, Pressed));
            if (part.Live() is { IsPlaying: false } mist) mist.Play();
            WFSoundManager.Instance?.Play(spraySound);
            yield return Wait.Inner(YMoveHandle(Pressed, 0));
        }
    }

    Steps YMoveHandle(float from, float to)
    {
        for (var share = 0f; share < 1;)
        {
            share += Math.Clamp(share + Clock.FrameTime * speed, 0, 1);
            if (handle.Live() is { } trigger) trigger.LocalAngles = new(0, 0, Maths.BlendAngle(from, to, Math.Min(1, share)));
            yield return Wait.Frame;
        }
    }
}
