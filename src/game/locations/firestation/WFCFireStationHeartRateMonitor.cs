/*
 * Plays a heartbeat and its trace for a patient in the socket. A patient who is laid down only
 * sets isOn and currentChar; the beat starts with a tap on the button, which shows whatever isOn
 * says. When the patient leaves, Forget clears both fields and Show(false) ends sound and trace.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>It shows how a heart beats, as long as somebody lies there.</summary>
public sealed class WFCFireStationHeartRateMonitor : WFBehaviour
{
    /// <summary>Where the patient lies.</summary>
    public WFSocket? ambulanceSleep;
    public SoundClip? sound;

    /// <summary>Somebody lies there.</summary>
    [Unsaved] public bool isOn;

    /// <summary>The monitor, with the frames of its trace.</summary>
    public WFClickableObject? button;

    WFDraggableObject? currentChar;
    OwnedSound? ac;

    protected override void Started()
    {
        ac = new(this, sound);
        AtEnd(Forget);
        WhileHeld.In(this, ambulanceSleep, patient =>
        {
            (isOn, currentChar) = (true, patient);
            patient.OnPointerDown += HandleOnPointerDownChar;
        }, _ =>
        {
            Forget();
            Show(false);
        });
        Taps.Hear(this, button, () => Show(isOn));
        SaveCare.Of(this).Settle(() => Show(false));
    }

    /// <summary>
    /// Unsubscribes before it drops the reference, since currentChar is the only way back to the
    /// patient. A second call finds null and does no harm.
    /// </summary>
    void Forget()
    {
        isOn = false;
        if (currentChar.Live() is { } patient) patient.OnPointerDown -= HandleOnPointerDownChar;
        currentChar = null;
    }

    /// <summary>
    /// A touch on the patient silences the sound only; the trace runs on.
    /// </summary>
    void HandleOnPointerDownChar(object sender, Vector2 position) => ac!.Stop();

    void Show(bool beats)
    {
        if (beats) ac!.Play();
        else ac!.Stop();
        if (button.Live()?.Object.First<WFEObjectAnimation>() is not { } trace) return;
        if (beats)
        {
            if (!trace.isPlaying) trace.PlayTheAnimation();
            return;
        }
        trace.StandStill();
    }
}
