/*
 * Holds the state of a carousel's controls, namely the step of the lever, the speed and whether it
 * runs, and tells listeners of changes through events; it turns nothing itself. Start hooks the
 * lever and the buttons, and Leave takes the same handlers off again. Rest and GoOn are a pair
 * around a save.
 */
namespace Wrenfold.Custom;

/// <summary>The controls of a carousel: start, stop, and a lever that goes through the speeds.</summary>
[Record]
public sealed class CarouselController
{
    public delegate void DelegateSpeedChange(object sender, float newSpeed, bool isPlaying);

    public WFClickableObject? startButton, endButton;
    public WFCMallAnim? lever;
    public float speed = 1;
    public float[] speedMultipliers = [];

    public event WFBehaviour.Delegate? OnStart, OnEnd;
    public event DelegateSpeedChange? OnSpeedChange;

    [Unsaved] public int speedMultiplierIndex;
    [Unsaved] public float currentSpeed = 1;
    [Unsaved] public bool isPlaying;

    (int Index, float Speed) beforeSave;

    public void Start(bool isPlaying)
    {
        this.isPlaying = isPlaying;
        if (lever.Live() is { } handle) handle.OnPlayAnimation += PullLever;
        if (startButton.Live() is { } start) start.OnPointerDown += PressStart;
        if (endButton.Live() is { } end) end.OnPointerDown += PressEnd;
        BeginSlowly();
    }

    /// <summary>Each day begins at the first speed, and so the evening ends with it.</summary>
    internal void Rest()
    {
        // Kept before BeginSlowly overwrites both. GoOn needs this call first: the pair starts as
        // (0, 0), and would bring back a speed of 0.
        beforeSave = (speedMultiplierIndex, currentSpeed);
        BeginSlowly();
    }

    internal void GoOn()
    {
        (speedMultiplierIndex, currentSpeed) = beforeSave;
        SpeedChange();
    }

    void BeginSlowly()
    {
        speedMultiplierIndex = 0;
        if (speedMultipliers.Length > 0) currentSpeed = speedMultipliers[0];
        SpeedChange();
    }

    /// <summary>The controls may outlive the carousel.</summary>
    internal void Leave()
    {
        if (lever.Live() is { } handle) handle.OnPlayAnimation -= PullLever;
        if (startButton.Live() is { } start) start.OnPointerDown -= PressStart;
        if (endButton.Live() is { } end) end.OnPointerDown -= PressEnd;
    }

    public void SpeedChange() => OnSpeedChange?.Invoke(this, currentSpeed, isPlaying);

    void PressStart(object sender, Vector2 position)
    {
        // Set before the event, so that a listener who looks here sees the new state.
        isPlaying = true;
        OnStart?.Invoke(this);
    }

    void PressEnd(object sender, Vector2 position)
    {
        isPlaying = false;
        OnEnd?.Invoke(this);
    }

    void PullLever(object sender)
    {
        // With no multipliers the remainder below would divide by zero. With 1, 1.5 and 2 and a
        // speed of 1, pulls from step 0 give 1.5, then 2, then (2 + 1) % 3 = 0 and so 1 again.
        if (speedMultipliers.Length == 0) return;
        speedMultiplierIndex = (speedMultiplierIndex + 1) % speedMultipliers.Length;
        currentSpeed = speedMultipliers[speedMultiplierIndex] * speed;
        SpeedChange();
    }
}
