namespace Wrenfold.Extensions;

/// <summary>
/// A screen for films. A tap begins one and the next tap ends it; two quick taps make it as large as the window, and from
/// there a tap leads back.
/// </summary>
public sealed class WFEVideoPlayer : WFBehaviour
{
    public enum Rezolution { P360 = 360, P720 = 720 }

    [Record]
    public sealed class VideoEntry
    {
        /// <summary>The name of a film that came with the program. Nothing is fetched from anywhere.</summary>
        public string url = "";
    }

    const float QuickTap = 1;

    static SceneObject? quad;

    public Rezolution rezolution = Rezolution.P360;

    /// <summary>Lies over the film while that fills the window.</summary>
    public Canvas? canvas;
    public ButtonElement? exitFullscreenButton;

    /// <summary>What the screen shows when nothing plays.</summary>
    public Sprite? defaultTexture;
    public WFClickableObject? clickable;
    public List<VideoEntry> videoList = [];

    readonly HiddenMenus menus = new();
    FilmPlayer? videoPlayer;
    SpriteDisplay? screen;

    /// <summary>When it was last tapped, and where the film was that this ended.</summary>
    float lastPointerDown = float.MinValue, leftAt;

    public bool IsFullScreen { get; private set; }

    /// <summary>Hides the room until the film is there. All screens share it.</summary>
    static SceneObject FullScreenQuad
    {
        get
        {
            if (quad.Live() is { } known) return known;
            quad = new("FullScreenQuad") { NeverSaved = true, Active = false };
            quad.Transform.LocalScale = new(10_000, 10_000, 1);
            var black = quad.Add<SpriteDisplay>();
            (black.Sprite, black.Color) = (new(Texture.White), Color.Black);
            (black.SortingLayer, black.SortingOrder) = (SortingLayer.S_DRAGGABLE, short.MaxValue);
            return quad;
        }
    }

    /// <summary>The films of the list that are there.</summary>
    List<FilmClip> LoadedVideosList
    {
        get
        {
            var films = new List<FilmClip>();
            foreach (var entry in videoList)
                if (FilmLibrary.Find(entry.url) is { } film) films.Add(film);
            return films;
        }
    }

    protected override void Started()
    {
        if (!Fill(out videoPlayer) || !FillFromCildren(out screen)) return;
        if (canvas.Live() is { } overlay)
        {
            overlay.SortingOrder = short.MaxValue;
            overlay.Object.Active = false;
        }
        videoPlayer.Sound = Object.FirstBelow<SoundSource>();
        videoPlayer.Ended += EndedVideo;
        EndedVideo(videoPlayer);
        Touches.Hear(this, clickable, down: Clickable_OnPointerDown);
        SaveCare.Of(this).Settle(EndFilm);
        WFDayReward.WaitFor(this, () => IsFullScreen);
    }

    protected override void Removed()
    {
        if (IsFullScreen) NormalScreen();
    }

    void Clickable_OnPointerDown(object sender, Vector2 position)
    {
        if (IsFullScreen)
        {
            NormalScreen();
            return;
        }
        if (Clock.Now - lastPointerDown < QuickTap)
        {
            FullScreen();
            return;
        }
        if (videoPlayer!.IsPlaying)
        {
            leftAt = videoPlayer.Place;
            SetDefaultTexture();
        }
        else PlayRandom();
        lastPointerDown = Clock.Now;
    }

    void FullScreen()
    {
        IsFullScreen = true;
        FullScreenQuad.Active = true;
        videoPlayer!.Screen = null;
        videoPlayer.Camera = Cameras.Main;
        if (canvas.Live() is { } overlay) overlay.Object.Active = true;
        if (exitFullscreenButton.Live() is { } exit) exit.Clicked += ExitFullscreen;
        if (!videoPlayer.IsPlaying)
        {
            // The first of the two taps has ended it.
            videoPlayer.Place = leftAt;
            videoPlayer.Play();
        }
        menus.Hide();
    }

    void ExitFullscreen() => NormalScreen();

    void NormalScreen()
    {
        IsFullScreen = false;
        FullScreenQuad.Active = false;
        if (videoPlayer.Live() is { } film)
        {
            film.Camera = null;
            film.Screen = screen;
        }
        if (canvas.Live() is { } overlay) overlay.Object.Active = false;
        if (exitFullscreenButton.Live() is { } exit) exit.Clicked -= ExitFullscreen;
        menus.Show();
    }

    void SetDefaultTexture()
    {
        videoPlayer!.Stop();
        if (screen.Live() is { } shown && defaultTexture.Live() is { } picture) (shown.Sprite, shown.Color) = (picture, Color.White);
    }

    void EndedVideo(FilmPlayer source) => EndFilm();

    void EndFilm()
    {
        if (IsFullScreen) NormalScreen();
        SetDefaultTexture();
    }

    /// <summary>Any film but the last one. False when there is none.</summary>
    bool PlayRandom()
    {
        var films = LoadedVideosList;
        if (films.Count > 1) films.Remove(videoPlayer!.Clip!);
        if (films.Count == 0) return false;
        TryToPlay(films[Chance.Int(0, films.Count)]);
        return true;
    }

    void TryToPlay(FilmClip film)
    {
        videoPlayer!.Stop();
        videoPlayer.Clip = film;
        videoPlayer.Screen = screen;
        leftAt = 0;
        videoPlayer.Play();
    }
}
