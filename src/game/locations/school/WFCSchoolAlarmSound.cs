namespace Wrenfold.Custom;

/// <summary>One of three bells: all ring after a tap on any of them, and all are silent after the next.</summary>
public sealed class WFCSchoolAlarmSound : WFBehaviour
{
    public RComponent alarmButton1 = new(), alarmButton2 = new(), alarmButton3 = new();
    public SoundClip? loop;

    /// <summary>It rings, also on the next morning.</summary>
    public bool isOn;

    OwnedSound? ac;

    protected override void Started()
    {
        ac = new(this, loop, loop: true);
        // Only the tapped one tells the others: three answers to one tap would undo each other.
        Taps.Hear(this, Object.First<IInput>(), () => SetAll(!isOn));
        SetSound(isOn);
    }

    void SetAll(bool on)
    {
        foreach (var button in (RComponent[])[alarmButton1, alarmButton2, alarmButton3])
            button.GetTarget<WFClickableObject>()?.Object.First<WFCSchoolAlarmSound>()?.SetSound(on);
    }

    public void SetSound(bool seton)
    {
        isOn = seton;
        ac?.Set(seton);
        if (Object.First<WFEClickObjectAnimation>() is not { } anim) return;
        if (seton) anim.PlayAnimation(true);
        else anim.StandStill();
    }
}
