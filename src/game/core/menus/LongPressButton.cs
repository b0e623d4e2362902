/*
 * A press notes its start, and the frames after it measure the time since; a release or leaving
 * before the limit calls it off.
 */
namespace Wrenfold.Core;

/// <summary>Tells when it has been pressed for a while.</summary>
public sealed class LongPressButton : WFBehaviour, ITakePresses
{
    public float triggerTime = 1;
    bool pressed;
    float time;

    public event Delegate? onLongPress;
    public event Delegate? onPointerDown;
    public event Delegate? onPointerUp;

    public float GetHoldTime() => Clock.Now - time;

    /// <summary>
    /// Not capped: at a triggerTime of 2, 3 seconds give 1.5, and it grows on after release.
    /// </summary>
    public float GetProgress() => GetHoldTime() / triggerTime;

    public void Pressed(Touch touch)
    {
        time = Clock.Now;
        pressed = true;
        onPointerDown?.Invoke(this);
    }

    public void Released(Touch touch) => LetGo();

    public void Left(Touch touch) => LetGo();

    void LetGo()
    {
        pressed = false;
        onPointerUp?.Invoke(this);
    }

    protected override void Frame()
    {
        if (!pressed || GetHoldTime() <= triggerTime) return;
        // Cleared first, so one press tells it once, however long it lasts.
        pressed = false;
        onLongPress?.Invoke(this);
    }
}
