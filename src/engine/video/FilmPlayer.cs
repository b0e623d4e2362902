namespace Wrenfold.Engine;

/// <summary>
/// Shows a film. Its time is kept by the frames of the game, whether anybody sees it or not, so that its end always
/// comes.
/// </summary>
public sealed class FilmPlayer : Behaviour
{
    /// <summary>As fine as a whole window needs it.</summary>
    const int Width = 1280, Height = 720;

    FilmClip? clip;
    Display? screen;
    Material? material, before;
    DrawTarget? picture, own;
    SoundSource? sound;
    Camera? camera;
    bool playsWhenPrepared, isOnScreen;

    /// <summary>The frame in which preparing began; none when it is not under way.</summary>
    int? preparing;

    /// <summary>How many frames of the film have passed.</summary>
    int place;

    /// <summary>Another film begins anew.</summary>
    [Stored]
    public FilmClip? Clip
    {
        get => clip.Live();
        set
        {
            if (clip == value) return;
            Stop();
            clip = value;
        }
    }

    /// <summary>Plays the sound track, and holds it no longer than that. Another one goes on at the same place.</summary>
    [Stored]
    public SoundSource? Sound
    {
        get => sound.Live();
        set
        {
            if (sound == value) return;
            FallSilent();
            sound = value;
            if (IsPlaying) Sing();
        }
    }

    /// <summary>Shows the film instead of its own picture, from the start of the film until it is stopped. Another one goes on with the same picture.</summary>
    [Stored]
    public Display? Screen
    {
        get => screen.Live();
        set
        {
            if (screen == value) return;
            var shows = isOnScreen;
            LeaveScreen();
            screen = value;
            if (shows) TakeScreen();
        }
    }

    /// <summary>The picture covers all that this camera shows.</summary>
    [Stored]
    public Camera? Camera
    {
        get => camera.Live();
        set
        {
            if (camera != null) camera.Drawn -= Cover;
            camera = value;
            if (camera != null) camera.Drawn += Cover;
        }
    }

    /// <summary>What the film is drawn on, for whatever else shows it. It has one of its own unless it is given another.</summary>
    public DrawTarget Picture
    {
        get => picture.Live() ?? (own ??= new(Width, Height) { Name = "Film" });
        set => picture = value;
    }

    public bool IsPrepared { get; private set; }
    public bool IsPlaying { get; private set; }

    /// <summary>The place in the film, in seconds.</summary>
    public float Place
    {
        get => place * Clock.Frame;
        set
        {
            place = Math.Max(0, (int)MathF.Round(value / Clock.Frame));
            if (IsPlaying && Sound is { } track) track.Place = Place;
        }
    }

    public event Action<FilmPlayer>? Prepared, Ended;

    /// <summary>The film could not be prepared, with the reason.</summary>
    public event Action<FilmPlayer, string>? Failed;

    /// <summary>Loads the film, which takes a frame at least and ends in one of the events. A stop cancels it.</summary>
    public void Prepare()
    {
        if (!IsPrepared) preparing ??= Clock.FrameNumber;
    }

    /// <summary>Begins, or goes on after a pause. What is not prepared yet begins as soon as it is.</summary>
    public void Play()
    {
        if (!Enabled || !Object.IsShown || IsPlaying) return;
        if (!IsPrepared)
        {
            playsWhenPrepared = true;
            Prepare();
            return;
        }
        IsPlaying = true;
        if (place >= Clip?.Length) place = 0;
        Sing();
    }

    public void Pause()
    {
        playsWhenPrepared = false;
        Halt();
    }

    /// <summary>Goes back to the beginning and has to be prepared anew.</summary>
    public void Stop()
    {
        Halt();
        playsWhenPrepared = IsPrepared = false;
        preparing = null;
        place = 0;
        LeaveScreen();
    }

    protected internal override void SwitchedOff() => Stop();

    protected internal override void Removed()
    {
        Camera = null;
        own?.RemoveNow();
    }

    protected internal override void Frame()
    {
        if (Clock.FrameNumber > preparing) FinishPreparing();
        else if (IsPlaying) Advance();
    }

    protected internal override void LateFrame()
    {
        if (!IsPlaying || Clip is not { } film || !GraphicsDevice.Current.HasWindow) return;
        film.Draw(Picture, Place);
        TakeScreen();
    }

    void TakeScreen()
    {
        if (Screen is { } shown)
        {
            material ??= new("Screen");
            material.Picture = new(Picture, Vector2.Zero, Vector2.One);
            if (shown.SharedMaterial != material) (before, shown.SharedMaterial) = (shown.SharedMaterial, material);
        }
        isOnScreen = true;
    }

    void LeaveScreen()
    {
        if (Screen is { } shown && material != null && shown.SharedMaterial == material) shown.SharedMaterial = before;
        isOnScreen = false;
    }

    void FinishPreparing()
    {
        preparing = null;
        try
        {
            if (Clip == null) throw new InvalidDataException("there is no film");
            Clip.Load();
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            playsWhenPrepared = false;
            Failed?.Invoke(this, error.Message);
            return;
        }
        IsPrepared = true;
        Prepared?.Invoke(this);
        if (!playsWhenPrepared) return;
        playsWhenPrepared = false;
        Play();
    }

    void Advance()
    {
        if (++place < Clip?.Length) return;
        Halt();
        Ended?.Invoke(this);
    }

    void Halt()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        FallSilent();
    }

    void Sing()
    {
        if (Sound is not { } track) return;
        track.Clip = Clip?.Sound;
        track.Loop = false;
        track.Play();
        track.Place = Place;
    }

    void FallSilent()
    {
        if (Sound is not { } track) return;
        track.Stop();
        track.Clip = null;
    }

    /// <summary>Lays the whole picture over that of the camera, with dark bars where their shapes differ.</summary>
    void Cover(Camera over)
    {
        if (!isOnScreen) return;
        var all = over.Pixels;
        var scale = Math.Min(all.Width / Picture.Width, all.Height / Picture.Height);
        var size = Picture.Size * scale;
        var corner = all.Centre - size / 2;
        over.Target.Fill(all, Color.Black);
        over.Target.Draw(Picture, new Rect(corner.X, corner.Y, size.X, size.Y));
    }
}
