/*
 * A press held for recordingTime ends in one "playback" message to the debug log; letting go
 * sooner cancels it.
 */
namespace Wrenfold.Extensions;

/// <summary>Held down long enough, it has taken something in.</summary>
public sealed class WFEMicrophone : WFInteractive
{
    public SoundSource? RecordedVoice;
    public float recordingTime = 3;

    bool isOn;

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (isOn) return;
        isOn = true;
        Run(Recording());
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        StopAll();
        // A stopped Recording never reaches its own reset, and with this still true the next press
        // would be ignored.
        isOn = false;
    }

    Steps Recording()
    {
        yield return recordingTime;
        isOn = false;
        PlayMic();
    }

    void PlayMic() => WFCDebugLogDisplayer.OwnPrinter("playback", this);
}
