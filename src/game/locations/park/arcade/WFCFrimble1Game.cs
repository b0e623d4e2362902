/*
 * Runs a turn from StartGame to StopGame and ties the buttons, screens, timer, points and prize to
 * it. isPlaying decides what has effect: points and time count only while it is true, and a second
 * start or stop does nothing here. The timer and a change to another room both end in StopGame,
 * which hands the points to the high score and the prize. StartGame unbinds the buttons and
 * StopGame binds them again. Derived games extend the start, the stop and the scoring, and call
 * the base for the shared part.
 */
namespace Wrenfold.Custom;

/// <summary>
/// A game against the clock, which owns a room. A press on a play button begins a turn; it ends with the clock or when the
/// child leaves, and then its prize pays tickets for the points.
/// </summary>
public abstract class WFCFrimble1Game : WFBehaviour
{
    [Record]
    public sealed class Sound
    {
        public SoundClip? clip;
        public bool lockController, is3D;
        public Transform? target;
        [Unsaved] public WFAudioController? controller;

        /// <summary>
        /// Has to run before Play and Stop, which do nothing without a controller.
        /// </summary>
        public void Init() => controller = WFSoundManager.Instance?.AllocForCustomUse(clip, lockController, is3D, target);

        public void Play() => controller.Live()?.Play();

        public void Stop() => controller.Live()?.Stop();
    }

    [Record]
    public sealed class Sounds
    {
        public Sound score = new(), gameOver = new();

        public void InitSounds()
        {
            score.Init();
            gameOver.Init();
        }

        public void PlayScore() => score.Play();

        public void PlayGameOver() => gameOver.Play();
    }

    public event Delegate? OnStartGame, OnStopGame;

    public WFGeneralGameManager.RoomInformations? room;

    /// <summary>What invites to play, and what shows after a turn.</summary>
    public SceneObject? playScreen, resetScreen;
    public WFClickableObject[] playButtons = [], ticketButtons = [];
    public WFCFrimble1Timer? timer;
    public float gameDuration = 30;
    public WFCFrimble1Points? points;
    public WFCFrimble1HighScore? highScore;
    public WFCFrimble1GamePrize? prize;

    /// <summary>They rest during a turn.</summary>
    public WFCMallAnim[] animations = [];
    public Sounds sounds = new();
    [Stored] protected bool isPlaying;

    public bool IsPlaying => isPlaying;

    /// <summary>What flies and what catches it is solid to nothing else.</summary>
    internal static void MeetEachOtherOnly(SceneObject thing)
    {
        // Triggers are left out, so that they still notice other things.
        foreach (var collider in thing.AllBelow<Collider>())
            if (!collider.IsTrigger) collider.MeetsItsLikeAlone = true;
    }

    protected override void Started()
    {
        // No turn lasts over night.
        isPlaying = false;
        ShowScreens(play: true, reset: false);
        sounds.InitSounds();
        BindButtons();
        // The present of the day waits until a turn is over.
        if (timer.Live() != null) WFDayReward.WaitFor(this, () => isPlaying);
        RoomChange.Hear(this, RoomChanged);
    }

    protected override void Removed()
    {
        // Removed in the middle of a turn, it would still be listening to the timer.
        if (timer.Live() is { } clock) clock.onTimerFinish -= TimerFinished;
        UnbindButtons();
    }

    void ShowScreens(bool play, bool reset)
    {
        if (playScreen.Live() is { } invitation) invitation.Active = play;
        if (resetScreen.Live() is { } result) result.Active = reset;
    }

    private protected void BindButtons()
    {
        // Taking the handlers off first keeps a repeated call from adding them twice, when one
        // press would act twice.
        UnbindButtons();
        foreach (var button in playButtons)
            if (button.Live() is { } pressed) pressed.OnPointerDown += PlayButton_OnPointerDown;
        foreach (var button in ticketButtons)
            if (button.Live() is { } pressed) pressed.OnPointerDown += TicketButton_OnPointerDown;
    }

    void UnbindButtons()
    {
        foreach (var button in playButtons)
            if (button.Live() is { } pressed) pressed.OnPointerDown -= PlayButton_OnPointerDown;
        foreach (var button in ticketButtons)
            if (button.Live() is { } pressed) pressed.OnPointerDown -= TicketButton_OnPointerDown;
    }

    protected virtual void PlayButton_OnPointerDown(object sender, Vector2 position) => StartGame();

    /// <summary>The finger that pulls it takes it along.</summary>
    void TicketButton_OnPointerDown(object sender, Vector2 position) =>
        WFCameraManager.Instance?.SetDraggable(sender as WFClickableObject, prize.Live()?.GivePrize(), position, whereItIs: true);

    public virtual void StartGame()
    {
        if (isPlaying) return;
        // A ticket still waiting is paid now, before the end of the new turn sets another ticket
        // count.
        prize.Live()?.GiveWaiting();
        ResetPoints();
        UnbindButtons();
        ShowScreens(play: false, reset: false);
        // Set before the timer and OnStartGame, so that whoever hears of the start finds the turn
        // running.
        isPlaying = true;
        if (timer.Live() is { } clock)
        {
            clock.onTimerFinish += TimerFinished;
            clock.StartTimer(gameDuration);
        }
        foreach (var animation in animations) animation.Live()?.PlayDefaultState();
        OnStartGame?.Invoke(this);
    }

    void TimerFinished(object sender) => StopGame();

    public virtual void StopGame()
    {
        // RoomChanged calls this for other rooms with or without a turn, and going on would pay
        // for the same points again. Overrides run their own steps even then, so those must bear
        // repeating.
        if (!isPlaying) return;
        // The play screen stays hidden until RoomChanged shows it and hides this one.
        if (resetScreen.Live() is { } result) result.Active = true;
        BindButtons();
        isPlaying = false;
        if (timer.Live() is { } clock)
        {
            // Each start adds the handler once, so each stop takes it off; otherwise handlers
            // would pile up from turn to turn.
            clock.onTimerFinish -= TimerFinished;
            clock.StopTimer();
        }
        foreach (var animation in animations) animation.Live()?.PlayInteractiveState();
        // Without a points counter there is neither a high score nor a prize.
        if (points.Live() is { } scored)
        {
            highScore.Live()?.UpdateHighScore(scored.CurrentPoints);
            prize.Live()?.PlayAnimation(scored.CurrentPoints);
        }
        sounds.PlayGameOver();
        OnStopGame?.Invoke(this);
    }

    public virtual void AddPoint(int value)
    {
        // A ball still in the air when the time runs out earns nothing.
        if (!isPlaying || points.Live() is not { } counter) return;
        counter.Add(value);
        sounds.PlayScore();
    }

    /// <param name="moveFrom">Where it was earned: it flies from there.</param>
    public virtual void AddPoint(int value, Vector3 moveFrom)
    {
        if (!isPlaying || points.Live() is not { } counter) return;
        counter.Add(value, moveFrom);
        sounds.PlayScore();
    }

    public virtual void ResetPoints() => points.Live()?.Reset();

    public virtual void AddTime(int value)
    {
        // The value may be negative: a bomb takes time this way.
        if (isPlaying) timer.Live()?.Add(value);
    }

    public virtual void AddTime(int value, Vector3 moveFrom)
    {
        if (isPlaying) timer.Live()?.Add(value, moveFrom);
    }

    void RoomChanged(WFGeneralGameManager.RoomInformations info)
    {
        // With no room set the name is null, so news of any named room stops the game.
        if (info.RoomName != room?.RoomName)
        {
            StopGame();
            return;
        }
        if (Object.FirstAbove<WFRoom>()?.Object.All<SoundSource>().Find(static source => source.Clip.Live() != null) is { } music)
        {
            music.Stop();
            music.Play();
        }
        // The room is told of again now and then, also during a turn.
        if (!isPlaying) ShowScreens(play: true, reset: false);
    }
}
