using System.Globalization;

namespace Wrenfold.Custom;

/// <summary>
/// A basketball machine. Whatever ball reaches it is thrown at the hoop and rolls down a ramp, past a keeper that holds it
/// back. The button opens the keeper for a game against the clock. The other file of this class moves the balls.
/// </summary>
public sealed partial class WFCMallBasketHoop : WFBehaviour
{
    [Record]
    public struct Edge
    {
        public Collider? collider;

        /// <summary>Where a ball slides that hits the rim, and in how many seconds.</summary>
        public Vector2 push;
        public float duration;
    }

    [Record]
    public struct Net
    {
        /// <summary>Each throw aims at its middle, and what falls into it hangs under it.</summary>
        public Transform? transform;
        public Collider? collider;
        public Transform? leftLimit, rightLimit;
    }

    /// <summary>A step of the ramp.</summary>
    [Record]
    public struct Target
    {
        /// <summary>A ball lands at its height and becomes as large as it, and jumps away from its middle.</summary>
        public Transform? transform;
        public float horizontalForce;

        /// <summary>Seconds for each unit of the way to it.</summary>
        public float duration;
    }

    /// <summary>Holds the balls back while nobody plays.</summary>
    [Record]
    public struct Cover
    {
        /// <summary>Opens and closes it.</summary>
        public WFESpriteAnimation? stateAnimation;

        /// <summary>Tells whether it holds any.</summary>
        public WFESpriteAnimation? keepBallAnimation;

        /// <summary>What it holds hangs under it.</summary>
        public SortGroup? sortingGroup;
        public int closedOrder, openOrder;

        /// <summary>The step at which it is.</summary>
        public int index;

        /// <summary>Seconds from the button to the start or end of a game.</summary>
        public float dropBallsDelay;

        public readonly void Setorder()
        {
            if (sortingGroup.Live() is { } group) Setorder(group.SortingOrder == closedOrder ? openOrder : closedOrder);
        }

        public readonly void Setorder(int value)
        {
            if (sortingGroup.Live() is { } group) group.SortingOrder = value;
        }
    }

    [Record]
    public sealed class Sounds
    {
        /// <summary>Where they are heard from.</summary>
        public Transform? parent;
        public float volume = 1, maxDistance = 5;
        public bool is3D = true;
        public SoundClip? button, background, backboard, ballInNet;
        public SoundClip[] score = [];
        public SoundClip? start, end;
        [Unsaved] public WFAudioController? backgroundController;

        public WFAudioController? PlaySound(SoundClip? clip, bool loop = false)
        {
            var controller = WFSoundManager.Instance?.Play(clip, volume, loop: loop, is3D: is3D, target: parent);
            if (controller != null) controller.MaxDistance = maxDistance;
            return controller;
        }

        public WFAudioController? PlaySound(SoundClip[] clips, bool loop = false) => clips.Length == 0 ? null : PlaySound(Chance.Pick(clips), loop);

        public void StopController(WFAudioController? controller) => controller.Live()?.Stop();
    }

    public bool isActive;

    /// <summary>What is put down here is thrown.</summary>
    public WFSocket? throwArea;

    /// <summary>The tray below the ramp.</summary>
    public WFSocket? ballArea;
    public WFClickableObject? button;

    /// <summary>How high a ball rises.</summary>
    public float upForce;
    public float horizontalForce;

    /// <summary>Seconds up and down.</summary>
    public float throwDuration;

    /// <summary>How far a ball turns in each frame.</summary>
    public Vector3 throwRotation;

    /// <summary>Its size on the way.</summary>
    public Vector2 scaleTo;
    public int gameDuration = 60;
    public RComponent? rscore, rtime;
    public Edge edge;
    public Net net;
    public Cover cover;
    public Target[] targets = [];
    public Sounds sounds = new();

    int currentTime, currentScore;

    /// <summary>What lies in the keeper, and is heard when somebody takes it.</summary>
    readonly List<Transform> balls = [];
    readonly OneRun activate, timer, sign;

    public WFCMallBasketHoop() => (activate, timer, sign) = (new(this), new(this), new(this));

    WorldText? score => rscore?.GetTarget<WorldText>();

    WorldText? time => rtime?.GetTarget<WorldText>();

    protected override void Started()
    {
        Sockets.Hear(this, throwArea, Socket_OnReceivedObject, Socket_OnRemovedObject, discard: Socket_OnRemovedObject);
        Touches.Hear(this, button, down: ButtonPointerDown);
        SaveCare.Of(this).Settle(LayDownAll).Refresh(_ => Reset());
    }

    protected override void Removed() => RemoveBallListeners();

    void Socket_OnReceivedObject(object sender, WFDraggableObject draggable) => ReceiveBall(draggable.Transform);

    void Socket_OnRemovedObject(object sender, WFDraggableObject draggable) => draggable.ResetTransScaleAndRotationToDefault();

    /// <summary>No game lasts over night.</summary>
    void Reset()
    {
        activate.Stop();
        timer.Stop();
        sounds.StopController(sounds.backgroundController);
        isActive = false;
        Show(time, "");
        cover.Setorder(cover.closedOrder);
        Run(Close());

        RemoveBallListeners();
        if (cover.sortingGroup.Live() is { } keeper)
            foreach (var ball in keeper.Transform.Children) SetBallListener(ball);
        sign.Start(ShowKept());
    }

    Steps Close()
    {
        while (cover.stateAnimation.Live() is { IsPlaying: true }) yield return Wait.Frame;
        if (!isActive && !activate.IsRunning && ShowsLast(cover.stateAnimation)) cover.stateAnimation!.PlayAnimation();
    }

    static bool ShowsLast(WFESpriteAnimation? animation) =>
        animation.Live() is { sprites: [.., var last] } shown && shown.spriteRenderer.Live()?.Sprite == last;

    static void Show(WorldText? display, string text)
    {
        if (display.Live() is { } shown) shown.Text = text;
    }

    void ButtonPointerDown(object sender, Vector2 position)
    {
        WFCDebugLogDisplayer.OwnPrinter("button");
        sounds.PlaySound(sounds.button);
        if (activate.IsRunning) return;
        if (cover.stateAnimation.Live() is { IsPlaying: false } state) state.PlayAnimation();
        cover.Setorder();
        activate.Start(Activate(cover.dropBallsDelay));
    }

    Steps Activate(float delay)
    {
        yield return delay;
        WFCDebugLogDisplayer.OwnPrinter("isActive");
        isActive = !isActive;
        if (isActive) StartGame();
        else EndGame();
        sign.Start(ShowKept());
    }

    void StartGame()
    {
        sounds.PlaySound(sounds.start);
        sounds.backgroundController = sounds.PlaySound(sounds.background, loop: true);
        foreach (var ball in balls.ToArray())
        {
            WFUtilities.SetParent(ball.Object, ballArea!.Object);
            Fly(ball, Drop(ball, cover.index));
        }
        RemoveBallListeners();
        (currentScore, currentTime) = (0, gameDuration);
        Show(score, "0");
        timer.Start(Timer());
    }

    void EndGame()
    {
        sounds.PlaySound(sounds.end);
        sounds.StopController(sounds.backgroundController);
        currentScore = 0;
        Show(time, "");
        timer.Stop();
    }

    Steps Timer()
    {
        for (; currentTime >= 0; currentTime--)
        {
            Show(time, currentTime.ToString(CultureInfo.InvariantCulture));
            yield return 1;
        }
        ButtonPointerDown(this, WorldPosition);
    }

    void Score()
    {
        sounds.PlaySound(sounds.score);
        currentScore++;
        Show(score, currentScore.ToString(CultureInfo.InvariantCulture));
    }

    void AddBallToCover(Transform ball)
    {
        WFCDebugLogDisplayer.OwnPrinter("COVER INDEX");
        LayInto(cover.sortingGroup!.Object, ball);
        SetBallListener(ball);
        sign.Start(ShowKept());
    }

    void SetBallListener(Transform ball)
    {
        if (ball.Object.First<WFDraggableObject>() is { } draggable) draggable.OnPointerDown += BallTaken;
        else if (ball.Object.First<WFClickableObject>() is { } clickable) clickable.OnPointerDown += BallTaken;
        else return;
        balls.Add(ball);
    }

    void RemoveBallListener(Transform ball)
    {
        balls.Remove(ball);
        if (ball.Live()?.Object is not { } thing) return;
        if (thing.First<WFDraggableObject>() is { } draggable) draggable.OnPointerDown -= BallTaken;
        else if (thing.First<WFClickableObject>() is { } clickable) clickable.OnPointerDown -= BallTaken;
    }

    void RemoveBallListeners()
    {
        while (balls.Count > 0) RemoveBallListener(balls[^1]);
    }

    void BallTaken(object sender, Vector2 position)
    {
        WFCDebugLogDisplayer.OwnPrinter("DOOOOOOOWN");
        RemoveBallListener(((WFBehaviour)sender).Transform);
        sign.Start(ShowKept());
    }

    /// <summary>The sign changes when the first ball comes and when the last one goes, one change after the other.</summary>
    Steps ShowKept()
    {
        var hasWaited = false;
        while (cover.keepBallAnimation.Live() is { } shown)
        {
            if (shown.IsPlaying)
            {
                hasWaited = true;
                yield return Wait.Frame;
                continue;
            }
            var isFull = balls.Count > 0;
            if (ShowsLast(shown) == isFull) yield break;
            WFCDebugLogDisplayer.OwnPrinter((hasWaited ? "Start " : "") + (isFull ? "Full" : "Empty"));
            hasWaited = false;
            shown.PlayAnimation();
        }
    }
}
