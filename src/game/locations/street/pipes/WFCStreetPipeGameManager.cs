namespace Wrenfold.Custom.Street;

/// <summary>
/// A game on the wall of the cellar: turn the pipes before the water comes. It ends when the water comes out of them, or to
/// their end, which mends a leaking pipe in the street.
/// </summary>
public sealed class WFCStreetPipeGameManager : WFBehaviour
{
    const float RiseTime = 2.2f, ButtonTime = 1;

    /// <summary>Where the camera sees the game, and where the room.</summary>
    public Vector3 camPos, camPosBack;

    /// <summary>Whole seconds until the water comes.</summary>
    public int waitTime = 3;

    /// <summary>All that shows only while somebody plays.</summary>
    public SceneObject? game;
    public WorldText? timeText;

    /// <summary>It rises over the board in the end, between these heights.</summary>
    public WFCStreetWaterWave? waterGo;
    public float lowWater, highWater;
    public SceneObject? exitButton;
    public WFCStreetEndButtonAnimate? buttonAnimation;
    public WFCStreetStartTileHandle? startTileHandle;
    public WFCStreetEndTileHandler? endTileHandler;
    public RComponent leakScript = new();
    public WFEInstantiateParticleSystem? bubblePS, celebration;
    public SoundClip? music, countdownTimerSound, countdownFinishedTimerSound, valveOpeningSound, waterFlowInPipeSound, waterOverflowSound, victorySound;

    readonly OneRun run;
    OwnedSound? musicAC, waterFlowInPipeAC, waterOverflowAC;
    CloseUp? closeUp;
    WFCStreetPipeGameSpawner? spawner;
    WFCStreetPipeGameScoreManager? scoreManager;

    public WFCStreetPipeGameManager() => run = new(this);

    public bool isPlaying => closeUp is { IsOpen: true };

    protected override void Started()
    {
        (musicAC, waterFlowInPipeAC, waterOverflowAC) = (new(this, music, loop: true, positional: false), new(this, waterFlowInPipeSound, loop: true, positional: false), new(this, waterOverflowSound, loop: true, positional: false));
        (spawner, scoreManager) = (Object.First<WFCStreetPipeGameSpawner>()!, Object.First<WFCStreetPipeGameScoreManager>()!);
        spawner.OnEnd += End;
        AtEnd(() => spawner.Live()?.OnEnd -= End);
        closeUp = new(this, _ => PutAway());
        Taps.Hear(this, Object.First<WFClickableObject>(), StartGame);
    }

    /// <summary>Also anew, in the middle of a game.</summary>
    public void StartGame()
    {
        game!.Active = true;
        closeUp!.Open(camPos, camPosBack);
        Silence();
        musicAC!.Play();
        run.Start(Play());
    }

    /// <summary>Back to the room.</summary>
    public void ExitGame() => closeUp?.Close();

    Steps Play()
    {
        // Whoever is quick presses a button that is still growing.
        Glide.Stop(this, exitButton);
        exitButton!.Transform.LocalScale = Vector3.Zero;
        buttonAnimation!.StopAnimating();
        waterGo!.StopWaving();
        bubblePS.Live()?.Set(false);
        Glide.LocalPlace(this, waterGo.Object, new(0, lowWater), 0.6f, Ease.InSine);
        scoreManager!.ResetScore();
        endTileHandler!.ScaleDown();
        spawner!.Spawn(startTileHandle!.Object, endTileHandler.Object);
        timeText!.Text = $"{waitTime}";
        for (var left = waitTime; left >= 0; left--)
        {
            yield return 1;
            WFSoundManager.Instance?.Play(countdownTimerSound);
            timeText.Text = $"{left}";
            if (left != 1) continue;
            WFSoundManager.Instance?.Play(valveOpeningSound);
            startTileHandle.Rotate();
        }
        WFSoundManager.Instance?.Play(countdownFinishedTimerSound);
        waterFlowInPipeAC!.Play();
        waterOverflowAC!.Play();
        spawner.StartWater();
    }

    void End(bool hasWon) => run.Start(Flood(hasWon));

    Steps Flood(bool hasWon)
    {
        waterFlowInPipeAC!.Stop();
        if (hasWon)
        {
            leakScript.GetTarget<WFCStreetPipeLeak>()?.StopParticles();
            WFSoundManager.Instance?.Play(victorySound);
            celebration.Live()?.Play();
            yield return 1;
        }
        waterGo!.StartWaving();
        bubblePS.Live()?.Set(true);
        Glide.LocalPlace(this, waterGo.Object, new(0, highWater), RiseTime, Ease.InOutSine);
        yield return RiseTime;
        waterOverflowAC!.FadeTo(false);
        spawner!.Clear();
        Glide.Scale(this, exitButton!, Vector2.One, ButtonTime, Ease.OutBack);
        yield return ButtonTime;
        buttonAnimation!.Animate();
    }

    void Silence()
    {
        musicAC!.Stop();
        waterFlowInPipeAC!.Stop();
        waterOverflowAC!.Stop();
    }

    void PutAway()
    {
        run.Stop();
        Silence();
        spawner!.Clear();
        game!.Active = false;
    }
}
