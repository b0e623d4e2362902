namespace Wrenfold.Custom.Police;

/// <summary>
/// The lever of the alarm. Down, and all bells ring, lamps flash and doors are gone; up, and it is quiet. It is remembered apart from
/// the saved world.
/// </summary>
public sealed class WFCPoliceAlarm : WFBehaviour
{
    /// <summary>Stored worlds know the alarm by this name.</summary>
    const string Key = "False";
    const float Pause = 0.6f;

    /// <summary>The first ones run only while it rings, the others begin anew at each change.</summary>
    const int Lamps = 5;

    public WFEObjectAnimation[] alarms = [];
    public SceneObject? leverOn, leverOff;
    public WFRoomNavigator[] roomNavigator = [];
    public SoundClip? bellSound;
    public RComponent alarmFirstFloor = new();

    readonly WorkLock work;
    OwnedSound? ac;
    WFEClickObjectAnimation? leverAnim;

    public WFCPoliceAlarm() => work = new(this);

    protected override void Started()
    {
        ac = new(this, bellSound, loop: true);
        if (!Fill(out leverAnim) || !Fill(out WFClickableObject? lever)) return;
        FrameEnds.Hear(this, leverAnim, last: Lever_onEndAnimReached, first: Lever_onStartAnimReached);
        Taps.Hear(this, lever, () => work.For(Pause, Object.First<Collider>()));
        if (leverAnim.EndSoundController is { } siren) siren.Loop = true;
        // No save finds a door gone, and each has looked where the child is before it goes.
        SaveCare.Of(this).Settle(() => ShowWays(true)).Refresh(_ => TakeUp(), delay: 0.5f);
    }

    /// <summary>The lever as it was left, and all that follows from it.</summary>
    void TakeUp()
    {
        var isOn = Preferences.Int(Key) == 1;
        leverAnim.Put(isOn);
        if (isOn && leverAnim.Live()?.EndSoundController is { IsPlaying: false } siren) siren.Play();
        Set(isOn);
    }

    void ShowWays(bool shows)
    {
        foreach (var way in roomNavigator) way.Live()?.Active = shows;
    }

    void Lever_onEndAnimReached(object sender) => Set(true);

    void Lever_onStartAnimReached(object sender)
    {
        leverAnim!.EndSoundController?.Stop();
        Set(false);
    }

    void Set(bool isOn)
    {
        Preferences.Set(Key, isOn ? 1 : 0);
        ac!.Set(isOn);
        alarmFirstFloor.GetTarget<WFCPoliceAlarmFirstFloor>()?.Ring(isOn);
        ShowWays(!isOn);
        leverOff.Live()?.Active = !isOn;
        leverOn.Live()?.Active = isOn;
        for (var i = 0; i < alarms.Length; i++)
        {
            if (alarms[i].Live() is not { } lamp) continue;
            if (isOn || i >= Lamps) lamp.PlayTheAnimation();
            else
            {
                lamp.ResetAnimation(true);
                lamp.StopAnimation(true);
            }
        }
    }
}
