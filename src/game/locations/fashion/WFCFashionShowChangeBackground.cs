/*
 * A tap takes the pulling lock and starts MoveRopeBackgrounds, which moves the rope, advances
 * index and lets the new backdrop fall over the old one. Arrange then derives the resting state
 * from index: rope up, that backdrop active at 0, the others inactive at 5, lock released. Start
 * and settling go through Arrange too, so index alone decides what stands there.
 */
namespace Wrenfold.Custom;

/// <summary>A rope beside a stage. A pull drops the next backdrop from above, and the last one is gone behind it.</summary>
public sealed class WFCFashionShowChangeBackground : WFBehaviour
{
    const float RopeUp = 7.2f, RopeDown = 5.88f, PullTime = 0.2f, WaitTime = 0.3f, FallTime = 0.5f;
    const float Away = 5;
    const int InFront = 9, InPlace = 8;

    public RObject rope = new();

    /// <summary>They stand at 0, and wait above.</summary>
    public RObject[] backgrounds = [];

    /// <summary>One for each.</summary>
    public SoundClip[] sounds = [];

    /// <summary>The one in view.</summary>
    public int index;

    readonly OneRun changing;
    readonly WorkLock pulling;
    OwnedSound[] tunes = [];

    public WFCFashionShowChangeBackground() => (changing, pulling) = (new(this), new(this));

    public event Action? OnBackgroundChanged;

    protected override void Started()
    {
        index = new Ring(backgrounds.Length).Keep(index);
        tunes = [.. sounds.Select(clip => new OwnedSound(this, clip))];
        var button = Object.First<WFClickableObject>();
        Taps.Hear(this, button, () =>
        {
            // An empty list must stop here, or the modulo in MoveRopeBackgrounds would divide by
            // zero.
            if (changing.IsRunning || backgrounds.Length == 0) return;
            pulling.Take(button);
            changing.Start(MoveRopeBackgrounds());
        });
        // Settling in mid-change ends on the new backdrop, as index has already moved on, but
        // OnBackgroundChanged is not raised.
        SaveCare.Of(this).Settle(() =>
        {
            changing.Stop();
            Glide.Finish(this);
            Arrange();
        });
        Arrange();
    }

    void Arrange()
    {
        MoveRope(RopeUp);
        for (var i = 0; i < backgrounds.Length; i++)
        {
            if (backgrounds[i].Target is not { } drop) continue;
            drop.Transform.LocalPosition = new(0, i == index ? 0 : Away, 0);
            drop.Active = i == index;
            drop.First<SpriteDisplay>()!.SortingOrder = InPlace;
        }
        pulling.Release();
    }

    void MoveRope(float height)
    {
        if (rope.Target is { } pulled) pulled.Transform.LocalPosition = pulled.Transform.LocalPosition with { Y = height };
    }

    void PlaySound()
    {
        // With fewer sounds than backdrops the later ones come in silence, yet the previous tune
        // still ends.
        foreach (var tune in tunes) tune.Stop();
        if (index < tunes.Length) tunes[index].Play();
    }

    Steps MoveRopeBackgrounds()
    {
        Glide.Value(this, RopeUp, RopeDown, MoveRope, PullTime, Ease.Linear);
        index = (index + 1) % backgrounds.Length;
        PlaySound();
        var drop = backgrounds[index].Target;
        if (drop != null)
        {
            drop.Active = true;
            // At 9 it covers the old one at 8, which stays active until Arrange hides it.
            drop.First<SpriteDisplay>()!.SortingOrder = InFront;
        }
        yield return PullTime;
        Glide.Value(this, RopeDown, RopeUp, MoveRope, PullTime, Ease.Linear);
        // Outlasts the rope's 0.2 on the way up; the whole change takes 0.2 + 0.3 + 0.5 = 1
        // second.
        yield return WaitTime;
        if (drop.Live() is { } falling) Glide.LocalPlace(this, falling, Vector2.Zero, FallTime, Ease.Linear);
        yield return FallTime;
        Arrange();
        OnBackgroundChanged?.Invoke();
    }
}
