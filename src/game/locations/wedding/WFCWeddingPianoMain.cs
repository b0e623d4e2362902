namespace Wrenfold.Custom.Wedding;

/// <summary>
/// The keys of the piano from very near. Black cats sit on some of them: a touch, and one sings the next note of a tune, and the
/// board moves on by a row. A touch on a white key ends the game. Until somebody plays it is small and hidden.
/// </summary>
public sealed class WFCWeddingPianoMain : WFInteractive
{
    const float RowHeight = 2.93f, Growing = 0.5f, Shrinking = 0.3f, Small = 0.12f, Blink = 0.2f, Regret = 1;

    /// <summary>So long after a note a second touch of the same finger counts for nothing.</summary>
    const float Grace = 0.25f;

    static readonly Vector2 start = new(-2.46f, -3.66f);
    static readonly float[] lanes = [0.194f, 1.673f, 3.142f, 4.62f];

    /// <summary>The cats hang below it, and the white keys below the other.</summary>
    public Transform? tilesParent, wrongTiles;
    public WFClickableObject? resetButton, exitGameBtn;

    /// <summary>Shown when a game is over; to show where to begin; to keep fingers from the keys.</summary>
    public SceneObject? endScreen, startText, dummyClickable;
    public WorldText? scoreText, highscoreText, currentScoreText;

    /// <summary>The cats by their rows, and how high each one sits when a game begins.</summary>
    public List<Transform> blackTiles = [];
    public List<float> positions = [];

    /// <summary>The notes of the tunes.</summary>
    public List<SoundClip> jingleBells = [], lullabyTtls = [], weddingMarch = [];
    public SoundClip? enterZoomInSound, exitZoomOutSound;

    [Unsaved] public int currentScore, highscore;
    [Unsaved] public bool isPlaying;
    [Unsaved] public List<SoundClip> currentMusic = [];
    [Unsaved] public string currentMusicName = "";

    readonly OneRun showing, ending;
    readonly HashSet<Transform> sung = [];
    SpriteDisplay[] marks = [];
    CloseUp? closeUp;
    RefCounter.Handle? silence;
    float parentY, lastNote;

    public WFCWeddingPianoMain() => (showing, ending) = (new(this), new(this));

    public int maxScore => currentMusic.Count;

    protected override void Started()
    {
        closeUp = new(this, Closed);
        foreach (var cat in blackTiles) Taps.Hear(this, cat.Object.First<WFClickableObject>(), () => Sing(cat));
        marks = [.. wrongTiles!.Object.AllBelow<SpriteDisplay>()];
        foreach (var mark in marks) Taps.Hear(this, mark.Object.First<WFClickableObject>(), () => Miss(mark));
        Taps.Hear(this, resetButton, Reset);
        Taps.Hear(this, exitGameBtn, closeUp.Close);
        AtEnd(() => silence?.Dispose());
        Active = false;
    }

    public void Open()
    {
        if (Active || WFCameraManager.Instance is not { } cameras) return;
        isPlaying = Active = true;
        closeUp!.Open(cameras.PlaceAtRest with { X = WorldPositionX });
        silence ??= RoomMuteBehaviour.GetHandle();
        Scale = new(Small);
        Glide.Scale(this, Object, Vector2.One, Growing, Ease.OutExponential);
        Reset();
    }

    /// <summary>A new game, with any of the tunes.</summary>
    public void Reset()
    {
        if (!isPlaying) return;
        ending.Stop();
        CancelCalls();
        WFSoundManager.Instance?.Play(enterZoomInSound);
        (currentMusic, currentMusicName) = Chance.Int(0, 3) switch
        {
            0 => (jingleBells, nameof(jingleBells)),
            1 => (lullabyTtls, nameof(lullabyTtls)),
            _ => (weddingMarch, nameof(weddingMarch)),
        };
        scoreText!.Text = $"{currentScore = 0}";
        sung.Clear();
        Glide.Stop(this, tilesParent!.Object);
        tilesParent.LocalPosition = start.At(0);
        parentY = start.Y;
        for (var i = 0; i < blackTiles.Count; i++) Put(blackTiles[i], positions[i]);
        foreach (var mark in marks) mark.Enabled = false;
        startText!.Transform.Position = startText.Transform.Position with { X = blackTiles[0].Position.X };
        startText.Active = true;
        dummyClickable!.Active = endScreen!.Active = false;
    }

    void Put(Transform cat, float y) => cat.LocalPosition = new(lanes[Chance.Int(0, lanes.Length)], y, 0);

    void Sing(Transform cat)
    {
        if (currentScore == maxScore || !sung.Add(cat)) return;
        startText!.Active = false;
        lastNote = Clock.Now;
        var note = currentMusic[currentScore++];
        scoreText!.Text = $"{currentScore}";
        WFSoundManager.Instance?.Play(note, is3D: true, target: Transform);
        parentY -= RowHeight;
        Glide.LocalPlace(this, tilesParent!.Object, new(start.X, parentY), note.Seconds, Ease.Linear);
        if (currentScore == maxScore) GameOver();
        else CallLater(nameof(MoveBackBlack), note.Seconds);
    }

    /// <summary>Rows that have left the picture come again on top, as long as the tune needs them.</summary>
    public void MoveBackBlack()
    {
        // Quick fingers may be through with all that are there before the tune is.
        var left = blackTiles.Count(cat => cat.Position.Y >= 0 && !sung.Contains(cat));
        if (currentScore + 2 >= maxScore && left >= maxScore - currentScore) return;
        foreach (var cat in blackTiles)
        {
            if (cat.Position.Y >= 0) continue;
            Put(cat, blackTiles.Max(static one => one.LocalPosition.Y) + RowHeight);
            sung.Remove(cat);
        }
    }

    void Miss(SpriteDisplay mark)
    {
        if (currentScore == maxScore || ending.IsRunning || Clock.Now < lastNote + Grace) return;
        Glide.Stop(this, tilesParent!.Object);
        dummyClickable!.Active = true;
        ending.Start(Regretting(mark));
    }

    Steps Regretting(SpriteDisplay mark)
    {
        for (var (time, red) = (0f, true); time < Regret; time += Blink, red = !red)
        {
            mark.Enabled = red;
            yield return Blink;
        }
        mark.Enabled = true;
        GameOver();
    }

    public void GameOver()
    {
        CancelCalls();
        highscore = Math.Max(Preferences.Int(currentMusicName), currentScore);
        Preferences.Set(currentMusicName, highscore);
        highscoreText!.Text = $"{highscore}";
        currentScoreText!.Text = $"{currentScore}";
        dummyClickable!.Active = endScreen!.Active = true;
    }

    /// <param name="isBack">The child has closed it; else the game is put away at once.</param>
    void Closed(bool isBack)
    {
        if (!isPlaying) return;
        isPlaying = false;
        CancelCalls();
        ending.Stop();
        silence?.Dispose();
        silence = null;
        if (isBack) showing.Start(StopAndScaleDown());
        else PutAway();
    }

    Steps StopAndScaleDown()
    {
        tilesParent!.Object.Active = false;
        WFSoundManager.Instance?.Play(exitZoomOutSound);
        Glide.Scale(this, Object, new(Small), Shrinking, Ease.Linear);
        yield return Shrinking;
        PutAway();
    }

    void PutAway()
    {
        showing.Stop();
        Glide.Stop(this);
        tilesParent!.Object.Active = true;
        Active = false;
    }
}
