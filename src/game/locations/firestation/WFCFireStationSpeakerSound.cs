namespace Wrenfold.Custom.FireStation;

/// <summary>The loudspeaker of the station. It calls for as long as the alarm rings.</summary>
public sealed class WFCFireStationSpeakerSound : WFBehaviour
{
    /// <summary>The buttons of the alarm.</summary>
    public RComponent alarmButton1 = new(), alarmButton2 = new(), alarmButton3 = new(), alarmButton4 = new();

    /// <summary>What moves meanwhile.</summary>
    public RComponent RAnim = new();
    public SoundClip? sound;
    public bool isOn;

    OwnedSound? ac;

    WFEObjectAnimation? anim => RAnim.GetTarget<WFEObjectAnimation>();

    protected override void Started() => RefWait.When(this, Join, alarmButton1, alarmButton2, alarmButton3, alarmButton4);

    void Join()
    {
        foreach (var button in (RComponent[])[alarmButton1, alarmButton2, alarmButton3, alarmButton4]) Taps.Hear(this, button.GetTarget<WFClickableObject>(), () => SetSpeaker(!isOn));
    }

    public void SetSpeaker(bool on)
    {
        isOn = on;
        // The alarm of yesterday may ask for it before it has started.
        (ac ??= new(this, sound, loop: true)).Set(on);
        if (anim is not { } waves || waves.isPlaying == on) return;
        if (on) waves.PlayTheAnimation();
        else waves.StandStill();
    }
}
