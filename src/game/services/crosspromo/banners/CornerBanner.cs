/*
 * Shows the pictures of a group's places in turn, fading between several entries and resizing
 * itself to each picture. GroupLoader supplies the list after PrepareAsync, BaseBanner calls
 * Activate or Deactivate, and RotatingBanner loads each texture and hands it to Present. Present
 * moves on to the next entry, which then owns the texture until DisposeOldBannerData drops it. The
 * active entry index ties these steps together: it marks the picture that is shown and may be
 * tapped.
 */
using CrossPromo.Features;

namespace CrossPromo;

/// <summary>A picture in a corner, which takes the shape of what it shows.</summary>
public class CornerBanner : RotatingBanner
{
    /// <summary>One of the pictures that fade into each other.</summary>
    [Record]
    public sealed class AnimationEntry
    {
        [Stored] string _isVisibleAnimatorKey = "IsVisible";
        public AnimatorComponent? Animator;
        public RawPicture? Image;

        public void SetIsVisible(bool visible) => Animator.Live()?.Set(_isVisibleAnimatorKey, visible);
    }

    /// <summary>The share of the way to its new size in a second.</summary>
    const float ResizeSpeed = 10;

    [Stored] AnimatorComponent? _animator;
    [Stored] ButtonElement? _bufferOneButton, _bufferTwoButton;
    [Stored] protected string _abTextureProperty = "corner_icon";
    [Stored] AnimationEntry[] _entries = [];

    /// <summary>The size of a picture, in pixels, for which the banner keeps its own.</summary>
    [Stored] float _defaultRezolutionWidth = 300, _defaultRezolutionHeight = 300;
    [Stored] LayoutRect? _rectToScale;

    int _activeAnimationEntry;
    Vector2 _defaultSize;
    Routine? resizing;

    /// <summary>
    /// The outermost name in the path of impressions and clicks; a derived banner gives its own to
    /// be told apart.
    /// </summary>
    protected virtual string AnalyticsKey => "cornerbanner";

    protected override void Started()
    {
        // Stays off until Activate finds something to show.
        _animator!.Object.Active = false;
        foreach (var button in (ReadOnlySpan<ButtonElement?>)[_bufferOneButton, _bufferTwoButton])
            if (button.Live() is { } one) one.Clicked += Clicked;
        // Measured before any resizing, as each later target is a multiple of this size.
        _defaultSize = _rectToScale!.Size;
        base.Started();
        SetVisibleAnimated(false);
    }

    protected override void Removed()
    {
        base.Removed();
        DisposeOldBannerData(destroyCurrent: true);
    }

    /// <summary>A picture with words has one for each language that needs it.</summary>
    string LanguageProperty => $"{_abTextureProperty}_{TranslationManager.Language}";

    /// <summary>
    /// Takes the picture of the current language if there is one, such as "corner_icon_" followed
    /// by the language, and else the plain "corner_icon". Null when the place has neither, and
    /// ShouldShowGame then leaves it out.
    /// </summary>
    protected override string? PictureKeyOf(GameInfo game) =>
        (game.TryGetAbTexture(LanguageProperty) is { Found: true } own ? own : game.TryGetAbTexture(_abTextureProperty)).Value;

    protected override bool ShouldShowGame(GameInfoReference reference, GameInfo info)
    {
        if (PictureKeyOf(info) != null) return base.ShouldShowGame(reference, info);
        Log.Warning($"Game {info.PublicName} have no {_abTextureProperty} or {LanguageProperty}");
        return false;
    }

    protected override async Task PrepareAsync(GamesGroup group, IReadOnlyList<ResolvedGameInfo> games, CancellationToken token)
    {
        try
        {
            // The first file that can't be reached ends the loop, yet the list is still used. A
            // picture that is missing later only costs its place a turn.
            foreach (var game in games) await FileClient!.GetFileAsync(new(PictureKeyOf(game.Info)!), token);
        }
        catch (InternetNotReachableException)
        {
            // Those that are here take their turns.
        }
    }

    protected override void Activate()
    {
        if (ShownGames.Count > 0)
        {
            _animator!.Object.Active = true;
            Begin();
        }
        // Sent for an empty list too, with false, so that a listener learns that nothing is shown.
        SendDisplayEvent(ShownGames.Count > 0);
    }

    protected override void Deactivate()
    {
        SetVisibleAnimated(false);
        _animator!.Object.Active = false;
        // Comes before the textures are dropped, so that a load under way can't present a new one
        // on a banner that is off.
        CancelIteration();
        DisposeOldBannerData(destroyCurrent: true);
    }

    protected override void Present(Texture? texture)
    {
        SetVisibleAnimated(true);
        // Frees the entries that are not active before the next one is filled. With two entries
        // and 0 active, the texture of 1 is dropped and 1 gets the new one, while 0 keeps its own
        // to fade out with.
        DisposeOldBannerData(destroyCurrent: false);
        ProgressEntry(texture);
        // Two routines at once would pull the size towards different targets.
        resizing?.Stop();
        // Width and height scale separately: at the default 300 by 300, a picture of 600 by 300
        // gives (2, 1), twice the width at the same height. Without a picture the banner returns
        // to its own size.
        resizing = Run(ResizeTargetRect(texture == null ? Vector2.One : texture.Size / new Vector2(_defaultRezolutionWidth, _defaultRezolutionHeight)));
    }

    void ProgressEntry(Texture? texture)
    {
        _entries[_activeAnimationEntry].SetIsVisible(false);
        // Wraps around at the end, so two entries go 0, 1, 0.
        _activeAnimationEntry = (_activeAnimationEntry + 1) % _entries.Length;
        _entries[_activeAnimationEntry].Image!.ShowTexture(texture);
        _entries[_activeAnimationEntry].SetIsVisible(true);
    }

    /// <summary>The one that fades out stays until the next.</summary>
    void DisposeOldBannerData(bool destroyCurrent)
    {
        for (var i = 0; i < _entries.Length; i++)
            if (destroyCurrent || i != _activeAnimationEntry) _entries[i].Image.DropTexture();
    }

    Steps ResizeTargetRect(Vector2 targetScale)
    {
        var target = _defaultSize * targetScale;
        // Each step covers only a part of what is left, so the loop ends when the distance is
        // below about 0.32, the root of 0.1.
        while (Vector2.DistanceSquared(_rectToScale!.Size, target) > 0.1f)
        {
            // At 60 frames a second this is about a sixth of the remaining way per frame, fast at
            // first and then slower.
            _rectToScale.Size = Maths.Blend(_rectToScale.Size, target, Clock.FrameTime * ResizeSpeed);
            yield return Wait.Frame;
        }
    }

    void SetVisibleAnimated(bool visible) => _animator!.Set(_isVisibleAnimatorKey, visible);

    public void Clicked()
    {
        // A tap counts only when the active entry really shows a picture; an empty one leads
        // nowhere.
        if (ActiveGame is { } game && _entries[_activeAnimationEntry].Image!.Texture != null) Click(game);
    }

    protected override Customizer GetCusomizer(GameInfo game) => new Customizer(AnalyticsKey).With(_abTextureProperty, game.TryGetAbTexture(_abTextureProperty));
}
