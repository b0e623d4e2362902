/*
 * Lights a lamp for a while on a signal from its sockets or buttons. The handlers are attached
 * after loading and taken off on removal; each leads to ChangeTargetColor, which runs one cycle of
 * waiting, shining and going back. Hiding or settling for a save ends a cycle early through Rest.
 */
namespace Wrenfold.Custom;

/// <summary>A lamp that shines up for a moment when one of some sockets receives something, or a button is pressed.</summary>
public sealed class WFCFrimble1OnTriggerColor : WFBehaviour
{
    /// <summary>Sockets and buttons.</summary>
    public RObject[] RTargets = [];
    public SpriteDisplay? target;
    public Color originalColor = Color.White, onReceiveColor = Color.White;

    /// <summary>From the signal to the light.</summary>
    public float colorChangeDelay;
    public float onReceiveColorDuration = 1;
    public WFCMallSoundManager? colorChangeSoundManager;

    /// <summary>
    /// Set from the signal until the lamp is back to its colour; while it is set, further signals
    /// are ignored.
    /// </summary>
    Routine? routine;

    protected override void Started()
    {
        // The evening may have come while it shone.
        SaveCare.Of(this).Settle(Rest).Refresh(_ => OnAfterLoad());
    }

    protected override void Removed() => Listen(false);

    protected override void SwitchedOff() => Rest();

    void Rest()
    {
        if (routine == null) return;
        // Stopping skips the last steps of the routine, so the colour and the field are put back
        // here.
        StopAll();
        routine = null;
        if (target.Live() is { } lamp) lamp.Color = originalColor;
    }

    void OnAfterLoad()
    {
        // Off before on, so that a repeated refresh leaves each handler subscribed once.
        Listen(false);
        Listen(true);
    }

    void Listen(bool value)
    {
        if (target.Live() == null) return;
        foreach (var one in RTargets)
        {
            if (one.Target is not { } source) continue;
            // The socket goes first: a target that has both is heard only as a socket.
            if (source.First<WFSocket>() is { } socket)
            {
                if (value) socket.OnReceivedObject += Socket_OnReceivedObject;
                else socket.OnReceivedObject -= Socket_OnReceivedObject;
            }
            else if (source.First<WFClickableObject>() is { } button)
            {
                if (value) button.OnPointerDown += Clickable_OnPointerDown;
                else button.OnPointerDown -= Clickable_OnPointerDown;
            }
        }
    }

    void Socket_OnReceivedObject(object sender, WFDraggableObject draggable) => ChangeTargetColor();

    void Clickable_OnPointerDown(object sender, Vector2 position) => ChangeTargetColor();

    /// <summary>One that shines already goes on.</summary>
    public void ChangeTargetColor()
    {
        if (routine == null && Object.IsShown && target.Live() != null) routine = Run(StartChangeTargetColor());
    }

    Steps StartChangeTargetColor()
    {
        // With a delay of 0.5 and a duration of 1, the lamp shines from 0.5 to 1.5 seconds after
        // the signal.
        yield return colorChangeDelay;
        target!.Color = onReceiveColor;
        PlaySound();
        yield return onReceiveColorDuration;
        target!.Color = originalColor;
        // Without this no later signal could light the lamp.
        routine = null;
    }

    public void PlaySound() => colorChangeSoundManager.Live()?.Play(0);
}
