namespace Wrenfold.Custom.Cinema;

/// <summary>The right eye of the projector opens like a case, with a place for a reel. Shut, it keeps what is inside.</summary>
public sealed class WFCCinemaRightFilmCase : WFInteractive
{
    public bool isOpen = true;
    public WFSocket? caseContainer;

    /// <summary>The open lid, the shut one, and the lever beside them.</summary>
    public SpriteDisplay? openState, shutState, filmCaseLever;

    /// <summary>Each reel empty and full, and the spokes of a full one.</summary>
    public SpriteDisplay? emptyFilmCap, fullFilmCap, emptyLeftFilmCap, fullLeftFilmCap, rotationSpriteRight, rotationSpriteLeft;
    public SoundClip? openSound, closeSound;
    public WFCCinemaProjector? projector;

    StateGate? inside;

    public bool HasFilm => caseContainer.Live()?.FirstChild != null;

    protected override void Started()
    {
        inside = new StateGate(this, isOpen).WhenOpen(caseContainer);
        // One that a finger held while another one shut the case comes back into it.
        Sockets.Hear(this, caseContainer, (_, _) => Show());
        Show();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        isOpen = !isOpen;
        if (isOpen) projector.Live()?.ShutDownProjector();
        WFSoundManager.Instance?.Play(isOpen ? openSound : closeSound, is3D: true, target: Transform);
        Show();
    }

    void Show()
    {
        inside!.Set(isOpen);
        var isFull = !isOpen && HasFilm;
        if (isFull) ShowColours(caseContainer!.FirstChild!);
        Set(openState, isOpen);
        Set(shutState, !isOpen);
        if (filmCaseLever.Live() is { } lever) lever.MirrorY = isOpen;
        foreach (var full in (ReadOnlySpan<SpriteDisplay?>)[fullFilmCap, rotationSpriteRight, rotationSpriteLeft]) Set(full, isFull);
        Set(emptyFilmCap, !isOpen && !isFull);
        // The other eye keeps its film until this one is shut without any.
        if (isOpen) return;
        Set(fullLeftFilmCap, isFull);
        Set(emptyLeftFilmCap, !isFull);
    }

    /// <summary>Both eyes take the colours of the mounted reel.</summary>
    void ShowColours(WFDraggableObject reel)
    {
        if (reel.Object.AllBelow<SpriteDisplay>(inactiveToo: true) is not [_, var film, _, var spokes, ..]) return;
        foreach (var full in (ReadOnlySpan<SpriteDisplay?>)[fullFilmCap, fullLeftFilmCap]) full.Live()?.Sprite = film.Sprite;
        foreach (var turning in (ReadOnlySpan<SpriteDisplay?>)[rotationSpriteRight, rotationSpriteLeft]) turning.Live()?.Sprite = spokes.Sprite;
    }

    static void Set(SpriteDisplay? picture, bool shows)
    {
        if (picture.Live() != null) picture!.Object.Active = shows;
    }
}
