/*
 * Runs a contest from the first camera sweep to the last cleanup. StartContest starts YContest,
 * which opens the view, clears the floor, rolls the scores, decorates the winner and moves the
 * podium up and down. Closing the view leads to EndContest, which puts sounds, boards, podiums and
 * input back, also when a contest is cut short. PrepareContest has to come first, since it builds
 * the run, the view and the lifts that the others use without a check.
 */
namespace Wrenfold.Custom.BeautyContest;

/// <summary>The judges think it over, one of the three wins and is crowned on a rising podium.</summary>
public sealed partial class WFCBeautyContestStageContestManager
{
    const float MusicFade = 2, Sweep = 1.5f, BeforeVerdict = 0.5f, BeforeRise = 1, OnTop = 4, BeforeEnd = 1, Shoulder = 0.9f;
    const int LaughingFace = 0;
    const string NoScore = "???";

    /// <summary>Everybody is cheered, and nobody sheds a tear: happy, proud, shy and loving.</summary>
    static readonly int[] losersFaces = [2, 5, 7, 8];

    /// <summary>The least time for which each board counts.</summary>
    public float scoreCalculateTime = 1.5f;
    public float stageAndScoreBoardMovingDuration = 1;

    /// <summary>What lies or stands here before the podiums makes way.</summary>
    public SceneObject[] floorsToClear = [];
    public Transform? clearedItemsTargetLeft, clearedItemsTargetRight;

    /// <summary>Takes each touch as long as a contest runs.</summary>
    public SceneObject? inputDisabler;
    public SceneObject? goToHallwayButton;

    /// <summary>Holds the boards, and how far they rise.</summary>
    public SceneObject? scoreCanvas;
    public float scoreCanvasHeight = 2;
    public ScoreBoard scoreBoardLeft = new(), scoreBoardMiddle = new(), scoreBoardRight = new();
    public Sprite? defaultScreenSprite, winnerScreenSprite;

    public WFClickSpawner? flowerBouquetClickSpawner, trophyClickSpawner, crownClickSpawner, ribbonClickSpawnerMale, ribbonClickSpawnerFemale;
    public SoundClip? applauseSound, scoreCountingSound, winMusicSound, smokeSound, confettiSound;
    public float applauseSoundVolume = 1, scoreCountingSoundVolume = 1, winMusicSoundVolume = 1, smokeSoundVolume = 1, confettiSoundVolume = 1;

    ScoreBoard[] boards = [];
    OwnedSound? applause, counting, winMusic, smoke, confetti;
    TwoPlaces? panel;
    CloseUp? view;
    OneRun? contest;
    /// <summary>
    /// The room's volume before the fade out; null until a contest has first faded it.
    /// </summary>
    float? bgVolume;

    bool IsContestOngoing => view is { IsOpen: true };

    void PrepareContest()
    {
        // A board's place here also picks its stage in YContest, so stages has to keep the same
        // order: left, middle, right.
        boards = [scoreBoardLeft, scoreBoardMiddle, scoreBoardRight];
        inputDisabler.Live()?.Active = false;
        applause = new(this, applauseSound, volume: applauseSoundVolume);
        counting = new(this, scoreCountingSound, loop: true, volume: scoreCountingSoundVolume);
        winMusic = new(this, winMusicSound, volume: winMusicSoundVolume);
        smoke = new(this, smokeSound, loop: true, volume: smokeSoundVolume);
        confetti = new(this, confettiSound, loop: true, volume: confettiSoundVolume);
        panel = new TwoPlaces(this, false, stageAndScoreBoardMovingDuration).SlideBy(scoreCanvas.Live()?.Transform, new(0, scoreCanvasHeight));
        // EndContest sets every Lift without a null check, so each stage needs one, even with no
        // stage object.
        foreach (var stage in stages)
            stage.Lift = new TwoPlaces(this, false, stageAndScoreBoardMovingDuration).Slide(stage.stageObject.Live()?.Transform, stage.bottomPosition!, stage.topPosition!);
        contest = new(this);
        // The cleanup hangs on the view and not on the end of YContest, so that an early close
        // gets it too.
        view = new(this, _ => EndContest());
        ClearBoards();
    }

    /// <summary>Called by name.</summary>
    public void StartContest()
    {
        if (!IsContestOngoing && IsReady) contest!.Start(YContest());
    }

    Steps YContest()
    {
        var cameras = WFCameraManager.Instance!;
        var middle = cameras.Inside(stageMiddle.characterHolderSocket!.WorldPositionX);
        var camera = cameras.CameraTransform!;
        foreach (var row in Scenes.All<WFButtonListPopup>()) row.Hide();
        // From here on IsContestOngoing is true, and a second StartContest does nothing.
        view!.Open(cameras.PlaceAtRest, cameras.PlaceAtRest with { X = middle });
        inputDisabler.Live()?.Active = true;
        goToHallwayButton.Live()?.Active = false;
        FadeMusic(false);
        // Not waited for: the camera moves while the floor is cleared, and both take Sweep
        // seconds.
        Glide.Value(this, camera.Position.X, middle, x => IsPlayingRoomState.PlaceCamera(camera.Position with { X = x }), Sweep, Ease.InOutQuadratic);
        yield return Wait.Inner(YClearTheStageArea(Sweep));

        // ClearBoards has left the canvas inactive, so it is switched on before it rises.
        scoreCanvas.Live()?.Active = true;
        panel!.Open();
        yield return stageAndScoreBoardMovingDuration;
        yield return Wait.Inner(YCalculateScores());
        yield return BeforeVerdict;

        // YCalculateScores leaves no two boards alike, so there is just one best.
        var best = Array.IndexOf(boards, boards.MaxBy(static board => board.Score));
        var winner = stages[best];
        // The losers are the other two, from left to right: best 0 leaves 1 and 2, best 1 leaves 0
        // and 2, best 2 leaves 0 and 1.
        EnableWinDecorations(winner, stages[best == 0 ? 1 : 0], stages[best == 2 ? 1 : 2], boards[best]);
        yield return BeforeRise;
        Play(true, applause, winMusic, smoke, confetti);
        winner.Lift!.Open();
        // Counts the rise as well: with a moving time of 1, the wait is 5 s.
        yield return stageAndScoreBoardMovingDuration + OnTop;
        Play(false, smoke, confetti);
        winner.Shower(false);
        winner.Lift.Shut();
        panel.Shut();
        yield return stageAndScoreBoardMovingDuration + BeforeEnd;
        view.Close();
        // Follows Close without a yield, so it still runs although EndContest stops this run. A
        // contest closed earlier does not get here.
        SetCooldowns();
    }

    /// <summary>What is in the way goes to the nearer side; the last one stands furthest out.</summary>
    Steps YClearTheStageArea(float clearDuration)
    {
        // Without both targets nothing is moved, and the contest goes on without this wait.
        if (clearedItemsTargetLeft.Live()?.Position.X is not { } left || clearedItemsTargetRight.Live()?.Position.X is not { } right) yield break;
        var middle = stageMiddle.bottomPosition!.Position.X;
        // Only things strictly between the two targets are gathered; what already stands beyond
        // them stays.
        var moved = new List<WFDraggableObject>();
        foreach (var floor in floorsToClear)
            foreach (var child in floor.Transform.Children)
                if (child.Object.First<WFDraggableObject>() is { } thing && thing.WorldPositionX > left && thing.WorldPositionX < right) moved.Add(thing);
        foreach (var isLeft in (ReadOnlySpan<bool>)[true, false])
        {
            var place = isLeft ? left : right;
            foreach (var thing in moved)
            {
                // Reads as (x < middle) != isLeft, so it skips the things of the other side. One
                // exactly in the middle goes right.
                if (thing.WorldPositionX < middle != isLeft) continue;
                Glide.Place(this, thing.Object, thing.WorldPosition with { X = place }, clearDuration, Ease.Linear);
                // With the left target at -5, things end at -5, -5.9 and -6.8.
                place += isLeft ? -Shoulder : Shoulder;
            }
        }
        yield return clearDuration;
        foreach (var thing in moved)
            if (thing.Live() is { IsMoving: false }) thing.BeginDrop();
    }

    /// <summary>One board after the other; no two of them end alike.</summary>
    Steps YCalculateScores()
    {
        counting!.Play();
        // FindIndex finds the first board with this score, at the latest board i itself, so a
        // result below i means a tie with an earlier one. After 412 and 87, a third 412 gives 0
        // and is drawn again, even past the time.
        for (var i = 0; i < boards.Length; i++)
            for (var timer = 0f; timer < scoreCalculateTime || Array.FindIndex(boards, board => board.Score == boards[i].Score) < i; timer += Clock.FrameTime)
            {
                // The upper end is left out, as ShowLosersFace also relies on, so scores run from
                // 1 to 999.
                boards[i].Score = Chance.Int(1, 1000);
                yield return Wait.Frame;
            }
        counting.Stop();
    }

    void EnableWinDecorations(Stage winStage, Stage loseStage1, Stage loseStage2, ScoreBoard winnerScoreBoard)
    {
        // Without a character on the stage there are no prizes, but the board and the cheers still
        // come.
        if (winStage.Guest.Live()?.Object.First<WFECharacterController>() is { } winner)
        {
            ShowFace(winStage, LaughingFace);
            var places = winner.socketData;
            SpawnItemAndAddToSocket(flowerBouquetClickSpawner, places.leftHand);
            SpawnItemAndAddToSocket(trophyClickSpawner, places.rightHand, hasPS: true);
            SpawnItemAndAddToSocket(crownClickSpawner, places.hat);
            SpawnItemAndAddToSocket(winner.gender == CharacterGender.Female ? ribbonClickSpawnerFemale : ribbonClickSpawnerMale, places.accesory);
        }
        // The inner call goes first, and its face is then barred for the second loser. The -1 bars
        // none.
        ShowLosersFace(loseStage2, ShowLosersFace(loseStage1, -1));
        if (winnerScoreBoard.boardBackground.Live() is { } board) board.Sprite = winnerScreenSprite;
        winStage.Cheer(true);
    }

    /// <param name="other">What the other loser shows.</param>
    static int ShowLosersFace(Stage stage, int other)
    {
        // With no face component the comparison with null is false, so the choice is empty and -1
        // comes back.
        var choice = losersFaces.Where(face => face != other && face < FaceOf(stage)?.datas.Count).ToArray();
        if (choice.Length == 0) return -1;
        var index = choice[Chance.Int(0, choice.Length)];
        ShowFace(stage, index);
        return index;
    }

    static void ShowFace(Stage stage, int index)
    {
        if (FaceOf(stage) is not { } face || index >= face.datas.Count) return;
        face.UpdateFace(index);
        WFSoundManager.Instance?.Play(face.datas[index].clip);
    }

    static WFEEmotions? FaceOf(Stage stage) => stage.Guest.Live()?.Object.FirstBelow<WFEEmotions>();

    void SpawnItemAndAddToSocket(WFClickSpawner? spawner, WFSocket? receivingSocket, bool hasPS = false)
    {
        if (receivingSocket.Live() is not { } socket) return;
        // Read before DiscardAll empties the socket, as it is needed below to tell an earlier
        // prize from other things.
        var worn = socket.FirstChild;
        socket.DiscardAll();
        if (spawner.Live() is not { } known) return;
        // What was won earlier goes home after the cheers, unless a child picks it up.
        if (worn.Live() is { } earlier && known.Owns((int)earlier)) earlier.Object.First<WFEFadeObject>()?.StartFade();
        // If no new item comes, the socket stays empty.
        if (!known.GenerateNewItem() || known.SpawnedDraggable.Live() is not { } prize) return;
        socket.Receive(prize);
        prize.Object.First<WFEDraggableTransformer>()?.Apply(socket);
        if (hasPS) prize.Object.FirstBelow<WFEInstantiateParticleSystem>()?.Play();
    }

    void FadeMusic(bool comes)
    {
        if (Object.FirstAbove<WFRoom>()?.MusicVolume is not { } now) return;
        if (!comes) bgVolume = now;
        // Coming back starts from the present volume, so a fade cut off at 0.3 rises from there to
        // the stored one. With nothing stored it stays as it is.
        Glide.Value(this, now, comes ? bgVolume ?? now : 0, SetMusic, MusicFade, Ease.Linear);
    }

    void SetMusic(float volume) => Object.FirstAbove<WFRoom>()?.MusicVolume = volume;

    static void Play(bool on, params ReadOnlySpan<OwnedSound?> sounds)
    {
        foreach (var sound in sounds) sound?.Set(on);
    }

    void ClearBoards()
    {
        scoreCanvas.Live()?.Active = false;
        foreach (var board in boards)
        {
            board.Show(NoScore);
            if (board.boardBackground.Live() is { } picture) picture.Sprite = defaultScreenSprite;
        }
    }

    /// <summary>However it ends, the stage is at rest at once.</summary>
    void EndContest()
    {
        // The run stops first, so that none of its later steps can undo the cleanup.
        contest!.Stop();
        // Has to come before FadeMusic, whose glide belongs to the same owner and would be stopped
        // with the rest.
        Glide.Stop(this);
        inputDisabler.Live()?.Active = false;
        goToHallwayButton.Live()?.Active = true;
        foreach (var stage in stages)
        {
            stage.Cheer(false);
            stage.Lift!.Set(false, atOnce: true);
        }
        panel!.Set(false, atOnce: true);
        ClearBoards();
        Play(false, counting, applause, winMusic, smoke, confetti);
        FadeMusic(true);
    }
}
