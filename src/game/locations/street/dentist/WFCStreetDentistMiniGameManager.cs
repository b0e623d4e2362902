namespace Wrenfold.Custom.Street;

/// <summary>A mouth that opens above the dentist's room. A tooth beside it fills up with each thing that is put right, and when all is well the child is back in the room.</summary>
public sealed class WFCStreetDentistMiniGameManager : WFBehaviour
{
    public const int yellowToothPoint = 3, deadToothPoint = 6, greenToothPoint = 1, holePoint = 4;

    const float ClimbTime = 1;

    /// <summary>Where the camera sees the mouth, and where the room.</summary>
    public Vector3 camPos, roomPos;
    public Transform? teethParent;
    public SceneObject? miniGameBody;
    public WFClickableObject? gameStarterClickable;

    public SpriteDisplay? toothMeter;
    public Sprite[] toothMeterStates = [];

    /// <summary>One for each state, in relation to the parent of the meter: that stays at the edge of the picture.</summary>
    public Vector2[] toothMeterStatePositions = [];
    public int toothMeterState, badTeeth, fixedTeeth;

    /// <summary>Where each tool works.</summary>
    public Collider? cavityRemoverTrigger, holeRemoverTrigger, toothbrushTrigger, pliersTrigger;
    public WFCStreetDentistMiniGameTool? cavityRemover, holeRemover, toothBrush, pliers;
    public WFCStreetDentistMiniGameTray? tray;

    /// <summary>Shows when all is well. The game waits until it is over.</summary>
    public SceneObject? victory;
    public SoundClip? victorySound, drillSound, pullOutToothSound, dropToothSound;

    [Unsaved] public int brushedToothCount;

    readonly OneRun ending;
    CloseUp? closeUp;
    OwnedSound? drillAc;

    public WFCStreetDentistMiniGameManager() => ending = new(this);

    public bool isPlaying => closeUp is { IsOpen: true };

    protected override void Started()
    {
        drillAc = new(this, drillSound, loop: true, positional: false);
        closeUp = new(this, _ => PutAway());
        Taps.Hear(this, gameStarterClickable, StartGame);
        Taps.Hear(this, holeRemover!.Object.First<WFClickableObject>(), StopDrillSound, TapMoment.Release);
    }

    public void StartGame()
    {
        miniGameBody!.Active = true;
        RestartGame();
        closeUp!.Open(camPos, roomPos);
    }

    public void RestartGame()
    {
        ending.Stop();
        victory!.Active = false;
        (fixedTeeth, badTeeth, brushedToothCount) = (0, 0, 0);
        ShowMeter(0);
        tray!.Init(this);
        foreach (var tooth in teethParent!.Object.AllBelow<WFCStreetDentistMiniGameTooth>(inactiveToo: true)) tooth.Spawn(this);
        foreach (var tool in (WFCStreetDentistMiniGameTool?[])[cavityRemover, holeRemover, toothBrush, pliers]) tool!.ResetTool();
        StopDrillSound();
    }

    /// <summary>Back to the room.</summary>
    public void EndGame() => closeUp?.Close();

    public void FixedATooth(int points)
    {
        fixedTeeth += points;
        var reached = Math.Min(fixedTeeth * 5 / badTeeth - 1, toothMeterStatePositions.Length - 1);
        if (reached <= toothMeterState) return;
        ShowMeter(reached);
        if (reached == toothMeterStatePositions.Length - 1) ending.Start(Celebrate());
    }

    public void PlayDrillSound() => drillAc?.Set(true);

    public void StopDrillSound() => drillAc?.Set(false);

    public void PlayScrubSound() => cavityRemover!.Rub(true);

    public void StopScrubSound() => cavityRemover!.Rub(false);

    /// <summary>For each tooth that the brush comes to; it may touch several.</summary>
    public void PlayBrushSound() => toothBrush!.Rub(++brushedToothCount > 0);

    public void StopBrushSound() => toothBrush!.Rub(--brushedToothCount > 0);

    void ShowMeter(int state)
    {
        toothMeterState = state;
        toothMeter!.Sprite = toothMeterStates[state];
        Glide.LocalPlace(this, toothMeter.Object, toothMeterStatePositions[state], ClimbTime);
    }

    Steps Celebrate()
    {
        WFSoundManager.Instance?.Play(victorySound);
        victory!.Active = true;
        yield return ClimbTime;
        Tweens.PunchScale(toothMeter!.Object, new() { InPlane = new(0.4f), Owner = this });
        Tweens.PunchAngles(toothMeter.Object, new() { Z = 15, Time = 0.5f, Owner = this });
        while (victory.FirstBelow<ParticleEffect>() is { IsPlaying: true }) yield return Wait.Frame;
        yield return 1;
        EndGame();
    }

    void PutAway()
    {
        ending.Stop();
        StopDrillSound();
        miniGameBody!.Active = false;
    }
}
