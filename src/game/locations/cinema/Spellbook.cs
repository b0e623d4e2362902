namespace Wrenfold.Custom.Cinema;

/// <summary>A page of the spell book that works while a finger holds it. A quick tap is enough to see what it does; meanwhile no page turns.</summary>
public abstract class Spellbook : WFInteractive
{
    const float Shortest = 0.7f;

    /// <summary>Those that turn the pages.</summary>
    public BoxCollider? leftButton, rightButton;

    /// <summary>A picture that belongs to the spell.</summary>
    public SceneObject? picture;

    readonly WorkLock pages;
    readonly OneRun ending;
    double begun;
    OwnedSound? loop;

    protected Spellbook() => (pages, ending) = (new(this), new(this));

    protected abstract SoundClip? Sound { get; }

    protected override void Started()
    {
        loop = new(this, Sound, loop: true);
        SaveCare.Of(this).Settle(End);
        Set(false);
    }

    protected override void SwitchedOff() => End();

    protected override void OnPointerDown(object sender, Vector2 position) => Begin(position);

    protected override void OnPointerHold(object sender, Vector2 position) => Set(IsReached(position));

    protected override void OnPointerUp(object sender, Vector2 position) => EndSoon();

    protected void Begin(Vector2 position)
    {
        ending.Stop();
        pages.Release();
        pages.Take(leftButton, rightButton);
        begun = Clock.Now;
        Set(IsReached(position));
    }

    protected void EndSoon() => ending.Start(WaitAndEnd());

    Steps WaitAndEnd()
    {
        yield return (float)Math.Max(0, begun + Shortest - Clock.Now);
        End();
    }

    void End()
    {
        ending.Stop();
        pages.Release();
        Set(false);
    }

    protected virtual bool IsReached(Vector2 finger) => true;

    void Set(bool works)
    {
        loop?.Set(works);
        if (picture.Live() is { } shown) shown.Active = works;
        Work(works);
    }

    /// <summary>Told in every frame of a touch.</summary>
    protected abstract void Work(bool works);

    private protected static void Set(ParticleEffect? effect, bool plays)
    {
        if (effect.Live() is not { } known || known.IsEmitting == plays) return;
        if (plays) known.Play();
        else known.Stop();
    }
}
