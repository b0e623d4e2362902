/*
 * Holds the one alarm state, isOn, and brings everything in the station in line with it. Started
 * waits for the references, then Join hooks up buttons and beds and calls Show once for the stored
 * state. After that a button, StartAlarm or StopAlarm goes through Set, which plays the click,
 * stores isOn and calls Show. Show switches objects, animations, sirens, lamps, the swelling
 * button and the eyes of the sleepers. Show needs the lamps that Join builds, so Join has to run
 * first.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>
/// The alarm of the station. Each of its buttons turns it on and off. While it rings, lamps blink in all rooms and nobody
/// sleeps.
/// </summary>
public sealed class WFCFireStationAllAlarmButton : WFBehaviour
{
    const float Morning = 0.7f, Blink = 0.5f, Swelling = 0.25f, Beat = 4;

    public RComponent alarmButton1 = new(), alarmButton2 = new(), alarmButton3 = new(), alarmButton4 = new();
    public RComponent[] Beds = [];

    /// <summary>What moves meanwhile, with its siren.</summary>
    public List<RComponent> alarmAnims = [];
    public List<RObject> switchOn = [], switchOff = [], lightsOn = [];
    public bool isOn;

    /// <summary>The button for the way out, which must not be overlooked.</summary>
    public RObject letGoToMssionButton = new();

    /// <summary>
    /// Runs Pulse while the alarm is on; Show starts and stops it.
    /// </summary>
    readonly OneRun pulse;
    /// <summary>
    /// Just the beds whose reference led to a socket, filled by Join and read by ChangeEyes.
    /// </summary>
    readonly List<WFSocket> beds = [];
    LampRow? lamps;

    public WFCFireStationAllAlarmButton() => pulse = new(this);

    /// <summary>The one of the station, if this is a station.</summary>
    public static WFCFireStationAllAlarmButton? Instance { get; private set; }

    protected override void Created() => Instance = this;

    protected override void Removed()
    {
        // If another one has taken over Instance by now, it must not be cleared with this one.
        if (Instance == this) Instance = null;
    }

    protected override void Started() => RefWait.When(this, Join, [alarmButton1, alarmButton2, alarmButton3, alarmButton4, letGoToMssionButton, .. Beds, .. alarmAnims, .. switchOn, .. switchOff, .. lightsOn]);

    void Join()
    {
        lamps = new(this, lightsOn.ConvertAll(static lamp => lamp.Target));
        foreach (var one in (RComponent[])[alarmButton1, alarmButton2, alarmButton3, alarmButton4])
            if (one.GetTarget<WFClickableObject>() is { } button) Taps.Hear(this, button, () => AlarmButton_OnPointerDown(button));
        beds.Clear();
        foreach (var one in Beds)
        {
            if (one.GetTarget<WFSocket>() is not { } bed) continue;
            beds.Add(bed);
            Sockets.Hear(this, bed, HandleRecieve, HandleRemove);
            // Those already lying there at the start get the same treatment as later arrivals.
            foreach (var sleeper in bed.DraggablesList) HandleRecieve(bed, sleeper);
            // The handlers hang on the sleepers, so those still in bed at the end have to be let
            // go here.
            AtEnd(() =>
            {
                foreach (var sleeper in bed.DraggablesList) Forget(sleeper);
            });
        }
        Show();
        // Whoever is still in bed falls asleep anew at first.
        SaveCare.Of(this).Settle(() => SwellTo(1)).Refresh(_ => ChangeEyes(!isOn), delay: Morning);
    }

    void AlarmButton_OnPointerDown(WFClickableObject button) => Set(!isOn, button.Object);

    /// <summary>
    /// Does not look at isOn: called while it already rings, it plays the click and runs Show
    /// again.
    /// </summary>
    public void StartAlarm() => Set(true, Object);

    public void StopAlarm() => Set(false, Object);

    /// <param name="heard">Where the click comes from.</param>
    void Set(bool on, SceneObject heard)
    {
        // The click belongs to the object that was pressed, or to this one for StartAlarm and
        // StopAlarm; without the component it stays silent.
        var click = heard.First<WFCFireStationAlarmButtonSound>();
        if (on) click?.PlayOpen();
        else click?.PlayClose();
        isOn = on;
        Show();
    }

    void Show()
    {
        foreach (var one in switchOn)
            if (one.Target is { } shown) shown.Active = isOn;
        foreach (var one in switchOff)
            if (one.Target is { } hidden) hidden.Active = !isOn;
        foreach (var one in alarmAnims)
        {
            if (one.GetTarget<WFEClickObjectAnimation>() is not { } moved) continue;
            if (isOn) moved.PlayAnimation(true);
            else moved.StandStill();
            moved.Object.First<WFCFireStationAlarmSound>()?.SetSound(isOn);
        }
        if (isOn)
        {
            lamps!.Blink(Blink, Blink);
            pulse.Start(Pulse());
        }
        else
        {
            lamps!.Set(false);
            pulse.Stop();
            // Pulse leaves the button at whatever size its last frame gave, so it is set back by
            // hand, after the run has stopped.
            SwellTo(1);
        }
        ChangeEyes(!isOn);
    }

    Steps Pulse()
    {
        while (true)
        {
            // The size runs between 1 and 1.25. The absolute cosine of 4 times the clock peaks
            // about every 0.79 s.
            SwellTo(1 + Swelling * MathF.Abs(MathF.Cos(Beat * Clock.Now)));
            yield return Wait.Frame;
        }
    }

    void SwellTo(float size)
    {
        if (letGoToMssionButton.Target is { } button) button.Transform.LocalScale = new(size);
    }

    /// <summary>
    /// Callers pass !isOn: eyes close when it is quiet and open when it rings. Empty beds are
    /// skipped.
    /// </summary>
    void ChangeEyes(bool close)
    {
        foreach (var bed in beds)
            if (bed.Live() != null && Sleeper.In(bed) is { } sleeper) sleeper.ShowEyes(!close);
    }

    void HandleRecieve(object sender, WFDraggableObject thing)
    {
        if (thing.Object.First<WFECharacterController>() is not { } sleeper) return;
        // Eyes are set again whenever the sleeper comes into view; Forget takes this handler off.
        sleeper.OnBecameVisible += HandleVisible;
        sleeper.ShowEyes(isOn);
    }

    void HandleRemove(object sender, WFDraggableObject thing)
    {
        Forget(thing);
        thing.Object.First<WFECharacterController>()?.GetUp();
    }

    void Forget(WFDraggableObject thing)
    {
        if (thing.Live()?.Object.First<WFECharacterController>() is { } sleeper) sleeper.OnBecameVisible -= HandleVisible;
    }

    void HandleVisible(object sender) => ChangeEyes(!isOn);
}
