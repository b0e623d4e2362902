namespace Wrenfold.Custom;

/// <summary>
/// Switches an animation on and off: its interactive state means on, its default state off. A tap on the activator or a thing
/// in its socket does it, and so do other behaviours and the clips themselves.
/// </summary>
public sealed partial class WFCMallAnim : WFBehaviour
{
    public enum OnRoomChangeAction { Stop, DoNothing }

    public enum ActivatorChangeAction { Stop, Pause, DoNothing }

    public enum SoundHandling { play_stop, pause_unpause, mute_unmute }

    [Record]
    public struct OnPlay
    {
        public bool playSounds;
    }

    [Record]
    public struct OnStop
    {
        public bool stopSounds;
    }

    [Record]
    public struct OnPause
    {
        public bool stopSounds;
    }

    [Record]
    public struct OnUnPause
    {
        public bool playSounds;
    }

    const float NoSpeed = int.MinValue;

    /// <summary>Any state but the default one was asked for.</summary>
    public event Delegate? OnPlayAnimation;

    /// <summary>Finds the animator when <see cref="anim"/> is empty.</summary>
    public RComponent? rAnim;
    public AnimatorComponent? anim;
    public string interactiveState = "Interactive", defaultState = "Default";

    /// <summary>The interactive state is not begun anew before it is over.</summary>
    public bool disableOnInteractive;

    /// <summary>Where a looping animation is seen.</summary>
    public WFGeneralGameManager.RoomInformations? room;
    public OnRoomChangeAction inOtherRoomAction;

    /// <summary>Each touch switches over, and it runs only while its room shows.</summary>
    public bool loop = true;
    public RObject? rActivator;

    /// <summary>What is tapped, or receives something.</summary>
    public SceneObject? activator;
    public ActivatorChangeAction activatorEffect;
    public ParticleEffect[] particleSystems = [];
    public SoundHandling soundHandling;
    public WFCMallSoundManager[] sounds = [];
    public SpriteDisplay[] spriteRenderers = [];
    public RObject[] rObjects = [];
    public OnPlay onPlay;
    public OnStop onStop;
    public OnPause onPause;
    public OnUnPause onUnPause;
    [Stored] bool _isActive = true;

    /// <summary>The next moment at which the clip can jump, it does.</summary>
    public bool isJumpTriggered;
    public IsPlayingRoomState isPlayingStartRoom = new();

    /// <summary>All animations on this object are on or off together.</summary>
    [Stored] bool synchronize;
    [Stored] float _defaultAnimatorSpeed = NoSpeed;
    [Stored] float _currentAnimatorSpeed;

    /// <summary>Animators forget their state over night.</summary>
    [Stored] string shownState = "";
    public bool resetBeforeSave;
    bool _isPaused, isInteractiveStatePlaying, isDefaultStatePlaying;

    WFClickableObject? clickable;
    WFSocket? socket;

    public float defaultAnimatorSpeed => _defaultAnimatorSpeed;
    public float currentAnimatorSpeed => _currentAnimatorSpeed;
    public bool isPaused => _isPaused;
    public bool isActive => _isActive;
    public bool IsInteractiveStatePlaying => isInteractiveStatePlaying;
    public bool IsDefaultStatePlaying => isDefaultStatePlaying;

    protected override void Started()
    {
        anim = anim.Live() ?? rAnim?.GetTarget<AnimatorComponent>();
        if (resetBeforeSave) SaveCare.Of(this).Settle(OnBeforeSave);
        if (anim.Live() is { } animator) TakeUpAnimator(animator);
        SaveCare.Of(this).Refresh(OnAfterLoad);
        // The room may show already.
        if (loop && WFCameraManager.Instance?.currentRoom is { } shown) HandleRoomChanged(shown);
    }

    void TakeUpAnimator(AnimatorComponent animator)
    {
        var isNew = _defaultAnimatorSpeed == NoSpeed;
        if (isNew) _defaultAnimatorSpeed = animator.Speed;
        // It was paused when the day ended, and has to find its speed again.
        _isPaused = !isNew && animator.Speed == 0 && _defaultAnimatorSpeed != 0;
        if (!_isPaused) _currentAnimatorSpeed = animator.Speed;
        if (loop && inOtherRoomAction == OnRoomChangeAction.Stop || !_isActive || shownState == "") return;
        animator.Play(shownState, 1);
        if (!_isPaused && animator.ClipNow() is { Loops: true }) Play(shownState);
    }

    protected override void SwitchedOff()
    {
        StopAll();
        isInteractiveStatePlaying = isDefaultStatePlaying = false;
    }

    protected override void Removed()
    {
        if (WFCameraManager.Instance is { } cameras)
        {
            cameras.onRoomChanged -= HandleStartRoom;
            cameras.onRoomAfterChanged -= HandleStartRoom;
            cameras.onRoomChanged -= HandleRoomChanged;
        }
        LeaveActivator();
    }

    void OnBeforeSave()
    {
        WFCDebugLogDisplayer.OwnPrinter("STOP", this);
        PlayDefaultState();
    }

    void OnAfterLoad(bool isNew)
    {
        LeaveActivator();
        RecoverActivator();
        if (WFCameraManager.Instance is { } cameras)
        {
            cameras.onRoomChanged -= HandleStartRoom;
            cameras.onRoomChanged += HandleStartRoom;
            // The camera is only placed after the first.
            cameras.onRoomAfterChanged -= HandleStartRoom;
            cameras.onRoomAfterChanged += HandleStartRoom;
            cameras.onRoomChanged -= HandleRoomChanged;
            if (loop) cameras.onRoomChanged += HandleRoomChanged;
        }
        JoinActivator();
    }

    void RecoverActivator()
    {
        if (rActivator is { ID: not 0, Target: { } found }) activator = found;
    }

    void JoinActivator()
    {
        if (activator.Live() is not { } source) return;
        if (source.First<WFClickableObject>() is { } button)
        {
            clickable = button;
            button.OnPointerDown += HandleTap;
        }
        if (source.First<WFSocket>() is not { } slot) return;
        socket = slot;
        if (source.FirstBelow<WFDraggableObject>() == null) SetActive(false);
        slot.OnReceivedObject += HandleReceived;
        slot.OnRemovedObject += HandleRemoved;
        slot.OnDiscardObject += HandleRemoved;
    }

    void LeaveActivator()
    {
        if (clickable.Live() is { } button) button.OnPointerDown -= HandleTap;
        if (socket.Live() is { } slot)
        {
            slot.OnReceivedObject -= HandleReceived;
            slot.OnRemovedObject -= HandleRemoved;
            slot.OnDiscardObject -= HandleRemoved;
        }
        (clickable, socket) = (null, null);
    }

    void HandleTap(object sender, Vector2 position)
    {
        if (loop) SwitchOver();
        else if (activatorEffect == ActivatorChangeAction.Pause) UnPauseAnimator(interactiveState);
        else if (activatorEffect == ActivatorChangeAction.DoNothing) Play(interactiveState);
        else if (!_isActive)
        {
            if (!isDefaultStatePlaying) PlayInteractiveState();
        }
        else if (!isInteractiveStatePlaying) PlayDefaultState();
    }

    void SwitchOver()
    {
        SetActive(!_isActive);
        if (activatorEffect != ActivatorChangeAction.Pause) Play(_isActive ? interactiveState : defaultState);
        else if (_isPaused) UnPauseAnimator(interactiveState);
        else PauseAnimator();
    }

    void HandleReceived(object sender, WFDraggableObject draggable)
    {
        if (loop) SetActive(!_isActive);
        if (activatorEffect == ActivatorChangeAction.Pause) UnPauseAnimator(interactiveState);
        else Play(interactiveState);
    }

    void HandleRemoved(object sender, WFDraggableObject draggable)
    {
        if (!_isActive) return;
        if (activatorEffect == ActivatorChangeAction.Stop) Play(defaultState);
        else if (activatorEffect == ActivatorChangeAction.Pause) PauseAnimator();
        foreach (var sound in sounds) sound.Live()?.Stop(0);
    }

    void HandleRoomChanged(WFGeneralGameManager.RoomInformations info)
    {
        if (!_isActive || _isPaused) return;
        var stops = inOtherRoomAction == OnRoomChangeAction.Stop;
        if (info.RoomName == room?.RoomName)
        {
            if (stops) PlayInteractiveState();
            return;
        }
        if (stops) PlayDefaultState();
        // It is still on, and goes on when the camera comes back.
        SetActive(true);
    }

    void HandleStartRoom(WFGeneralGameManager.RoomInformations info)
    {
        if (_isActive && !_isPaused && info.RoomName == isPlayingStartRoom.GetStartRoom?.RoomName) isPlayingStartRoom.GoToStartRoom();
    }

    void SetActive(bool value)
    {
        if (!synchronize) _isActive = value;
        else
            foreach (var one in Object.All<WFCMallAnim>()) one._isActive = value;
    }

    public void Play(string state)
    {
        if (anim.Live() is not { } animator || state == interactiveState && disableOnInteractive && isInteractiveStatePlaying) return;
        if (_isPaused) UnPauseAnimator("none");
        animator.Play(state);
        shownState = state;
        isJumpTriggered = false;
        if (state == defaultState)
        {
            SetActive(false);
            if (Object.IsShown) Run(IEDefaultStateStoped());
            if (onStop.stopSounds) StopAllSoundManager();
            return;
        }
        UnPauseAnimator("none");
        SetActive(true);
        if (Object.IsShown) Run(IEInteractiveStateStoped());
        if (onPlay.playSounds) PlayAllSoundManager();
        OnPlayAnimation?.Invoke(this);
    }

    Steps IEInteractiveStateStoped()
    {
        isInteractiveStatePlaying = true;
        yield return GetCurrentStateLength();
        isInteractiveStatePlaying = false;
    }

    Steps IEDefaultStateStoped()
    {
        isDefaultStatePlaying = true;
        yield return GetCurrentStateLength();
        isDefaultStatePlaying = false;
    }

    public void PlayInteractiveState() => Play(interactiveState);

    public void PlayDefaultState() => Play(defaultState);

    public void Stop() => PlayDefaultState();

    public void ResetAnimation() => Play(defaultState);

    public void Enable()
    {
        Play(defaultState);
        SetActive(false);
    }

    public void Disable() => SetActive(true);

    public void SetInteractiveState(string stateName) => interactiveState = stateName;

    public void PauseAnimator()
    {
        if (anim.Live() is not { } animator) return;
        animator.Speed = 0;
        _isPaused = true;
        if (onPause.stopSounds) StopAllSoundManager();
    }

    /// <param name="stateName">What plays next; the interactive state if it is empty, and what played before if it is "none".</param>
    public void UnPauseAnimator(string stateName)
    {
        if (anim.Live() is not { } animator) return;
        animator.Speed = _currentAnimatorSpeed;
        _isPaused = false;
        if (onUnPause.playSounds) PlayAllSoundManager();
        if (stateName != "none") Play(stateName == "" ? interactiveState : stateName);
    }

    public float GetAnimatorSpeed() => anim.Live()?.Speed ?? NoSpeed;

    public void SetAnimatorSpeed(float value)
    {
        if (anim.Live() is not { } animator) return;
        _currentAnimatorSpeed = animator.Speed = value;
        _isPaused = false;
    }

    /// <summary>The speed of the first day, until the next pause is over.</summary>
    public void ResetAnimatorSpeed()
    {
        if (anim.Live() is { } animator) animator.Speed = _defaultAnimatorSpeed;
    }

    public float GetCurrentStateLength() => anim.Live()?.Current().Length ?? 0;
}
