namespace Wrenfold.Custom.Airport;

/// <summary>
/// The game on the radar table. Planes and helicopters come, a finger draws the way down for each, and the more have landed
/// the more are in the air. Two that bump into each other end it. Until somebody plays it is small and hidden.
/// </summary>
public sealed class WCFAirportControlRoomMiniGame : WFInteractive
{
    const string Best = "topScore";
    const float Growing = 0.5f, Shrinking = 0.3f;

    /// <summary>One craft in the air for so many landings, but never fewer than at first.</summary>
    const int Landings = 5;

    public Transform? airplanes;

    /// <summary>Seconds before another one comes.</summary>
    public float secondsTillNextSpawnMin = 2, secondsTillNextSpawnMax = 5;
    public Template? redPlane, bluePlane, helicopter;

    /// <summary>Where they can fly.</summary>
    public PolygonCollider? coll;
    public float smallScale = 0.12f;
    public int maxPlaneCount = 15, minPlaneCount = 5;
    public WorldText? scoreText, finalScoreText, topScoreText;

    /// <summary>Shown when a game is over.</summary>
    public SceneObject? finalObject;
    public WFClickableObject? exitGameBtn, resetGameBtn;
    public SoundClip? miniGameBGSound, gameOverSound, crashSound, crashWarningSound, spawnSound, planeLandingSound, heliLandingSound, enterZoomInSound, exitZoomOutSound;

    /// <summary>So many may be in the air.</summary>
    [Unsaved] public int planeCount;
    [Unsaved] public int score;
    [Unsaved] public bool isPlaying;

    readonly OneRun course;
    CloseUp? closeUp;
    RefCounter.Handle? silence;
    OwnedSound? music, warning, coming;

    public WCFAirportControlRoomMiniGame() => course = new(this);

    protected override void Started()
    {
        closeUp = new(this, Closed);
        (music, warning, coming) = (new(this, miniGameBGSound, positional: false), new(this, crashWarningSound, positional: false), new(this, spawnSound, positional: false));
        Taps.Hear(this, exitGameBtn, closeUp.Close);
        Taps.Hear(this, resetGameBtn, ResetGame);
        AtEnd(() => silence?.Dispose());
        Active = false;
    }

    public void StartGame()
    {
        if (isPlaying || WFCameraManager.Instance is not { } cameras) return;
        isPlaying = Active = true;
        closeUp!.Open(cameras.PlaceAtRest with { X = WorldPositionX });
        silence ??= RoomMuteBehaviour.GetHandle();
        Scale = new(smallScale);
        Glide.Scale(this, Object, Vector2.One, Growing);
        course.Start(Game());
    }

    void ResetGame()
    {
        if (isPlaying) course.Start(Game());
    }

    Steps Game()
    {
        ClearSky();
        Show(score = 0);
        planeCount = minPlaneCount;
        finalObject.Live()?.Active = false;
        Play(enterZoomInSound);
        yield return Growing;
        if (!music!.Playing) music.Play();
        while (true)
        {
            while (WFCAirportControlRoomMinigamePlane.planes.Count >= planeCount) yield return Wait.Frame;
            // The first one comes at once.
            if (WFCAirportControlRoomMinigamePlane.planes.Count > 0) yield return Chance.Float(secondsTillNextSpawnMin, secondsTillNextSpawnMax);
            Send(Chance.Int(0, 3) switch { 0 => redPlane, 1 => bluePlane, _ => helicopter });
        }
    }

    void Send(Template? kind)
    {
        if (kind?.Copy(airplanes!.Object).First<WFCAirportControlRoomMinigamePlane>() is not { } plane) return;
        plane.game = this;
        plane.Spawn();
    }

    public void LandedPlane()
    {
        Show(++score);
        planeCount = Math.Clamp(score / Landings, minPlaneCount, maxPlaneCount);
    }

    void Show(int points)
    {
        if (scoreText.Live() is { } text) text.Text = points.ToString();
    }

    /// <summary>Two have bumped into each other.</summary>
    public void StopGame()
    {
        Play(crashSound);
        Play(gameOverSound);
        course.Stop();
        ClearSky();
        ShowResult();
    }

    /// <summary>Also for whoever leaves before the end.</summary>
    void ShowResult()
    {
        finalObject.Live()?.Active = true;
        var best = Math.Max(Preferences.Int(Best, score), score);
        Preferences.Set(Best, best);
        if (finalScoreText.Live() is { } now) now.Text = score.ToString();
        if (topScoreText.Live() is { } top) top.Text = best.ToString();
    }

    static void ClearSky()
    {
        foreach (var plane in WFCAirportControlRoomMinigamePlane.planes.ToArray()) plane.Object.Remove();
    }

    /// <param name="isBack">The child has closed it; else the game is put away at once.</param>
    void Closed(bool isBack)
    {
        if (!isPlaying) return;
        isPlaying = false;
        ShowResult();
        ClearSky();
        music!.Stop();
        silence?.Dispose();
        silence = null;
        if (isBack) course.Start(ShrinkAway());
        else PutAway();
    }

    Steps ShrinkAway()
    {
        Play(exitZoomOutSound);
        Glide.Scale(this, Object, new(smallScale), Shrinking, Ease.Linear);
        yield return Shrinking;
        PutAway();
    }

    void PutAway()
    {
        course.Stop();
        Glide.Stop(this);
        Active = false;
    }

    public void PlaySpawnSound() => coming?.Set(true);

    public void PlayWarningSound() => warning?.Set(true);

    public void PlayPlaneLandedSound() => Play(planeLandingSound);

    public void PlayHeliLandedSound() => Play(heliLandingSound);

    static void Play(SoundClip? clip) => WFSoundManager.Instance?.Play(clip);
}
