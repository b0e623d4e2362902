namespace Wrenfold.Custom.Cinema;

/// <summary>A book whose pages stand up: one is open, and two buttons turn them.</summary>
public sealed class WFCCinemaSpellController : WFBehaviour
{
    const float Step = 0.1f, LockedFor = 0.7f;

    /// <summary>The pages. The one that shows is open.</summary>
    public SceneObject?[] sets = [];
    public WFClickableObject? leftButton, rightButton;

    /// <summary>A leaf on its way, in two moments.</summary>
    public SpriteDisplay? image1, image2;
    public SoundClip? changePage;
    public WFCCinemaDragonFireSpellbook? dragonFire;

    readonly WorkLock turning;
    readonly OneRun flip;
    OneShown? pages;

    public WFCCinemaSpellController() => (turning, flip) = (new(this), new(this));

    protected override void Started()
    {
        pages = new(sets) { Index = Math.Max(0, currentEnabled()) };
        Taps.Hear(this, leftButton, () => Turn(forwards: false));
        Taps.Hear(this, rightButton, () => Turn(forwards: true));
        SaveCare.Of(this).Settle(EndFlip);
        EndFlip();
    }

    public int currentEnabled() => Array.FindIndex(sets, static page => page.Live() is { Active: true });

    void Turn(bool forwards)
    {
        // Whoever holds something with another finger does not mean to turn the page.
        if (WFCameraManager.Instance is { } cameras && cameras.GetNumberOfInputs() > 1) return;
        WFSoundManager.Instance?.Play(changePage);
        turning.For(LockedFor, leftButton, rightButton);
        flip.Start(forwards ? Flip(image1, image2) : Flip(image2, image1));
        var page = sets[forwards ? pages!.Next() : pages!.Previous()];
        page.Live()?.First<ClipPlayer>()?.Play();
    }

    Steps Flip(SpriteDisplay? first, SpriteDisplay? second)
    {
        Show(first, second);
        yield return Step;
        Show(second, first);
        yield return Step;
        EndFlip();
    }

    void EndFlip()
    {
        flip.Stop();
        if (image1.Live() is { } one) one.Enabled = false;
        if (image2.Live() is { } two) two.Enabled = false;
    }

    static void Show(SpriteDisplay? now, SpriteDisplay? before)
    {
        if (before.Live() is { } gone) gone.Enabled = false;
        if (now.Live() is { } shown) shown.Enabled = true;
    }
}
