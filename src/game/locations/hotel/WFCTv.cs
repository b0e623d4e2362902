namespace Wrenfold.Custom.Hotel;

/// <summary>
/// A television with three channels, which come in turn. A tap turns it on or off. A remote that is waved at it from the
/// left turns it on and changes the channel for as long as it is held.
/// </summary>
public sealed class WFCTv : WFInteractive
{
    const float WakeTime = 1, WaveTime = 2, HeldTime = 5, GoodNight = 5;

    public SoundClip? tvOnSound, tvOffSound, channelSwitchSound;
    public AnimatorComponent? channelOne, channelTwo;

    /// <summary>The effect of the third channel, below its object.</summary>
    public WFEInstantiateParticleSystem? channelThreePart;

    /// <summary>What is heard on each channel, over and over.</summary>
    public SoundClip?[] channelSound = [];
    public RComponent rremote = new();

    SceneObject?[] channels = [];
    int next;
    bool isHeld, isWaved;
    OwnedSound? turnsOn, turnsOff, changes;
    OwnedSound[] heard = [];

    [Unsaved] public bool isOn { get; private set; }

    protected override void Started()
    {
        channels = [channelOne.Live()?.Object, channelTwo.Live()?.Object, channelThreePart.Live()?.Object.Parent];
        heard = [.. channelSound.Select(clip => Loudspeaker(clip, loop: true))];
        (turnsOn, turnsOff, changes) = (Loudspeaker(tvOnSound), Loudspeaker(tvOffSound), Loudspeaker(channelSwitchSound));
        TurnOffTv();
        if (rremote.ID != 0) RefWait.When(this, JoinRemote, rremote);
    }

    void JoinRemote() => Touches.Hear(this, rremote.GetTarget<WFDraggableObject>(), up: HandleOnMouseUp, drag: HandleOnMouseDrag);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (isOn) TurnOff();
        else TurnOn();
    }

    /// <summary>On a set that runs it only changes the channel.</summary>
    public void TurnOn()
    {
        if (!isOn) TurnOnTvSound();
        ForgetPlans();
        isOn = true;
        NextChannel();
        if (isHeld) CallLater(nameof(TurnOn), HeldTime);
    }

    public void TurnOff()
    {
        ForgetPlans();
        if (!isOn) return;
        TurnOffTv();
        TurnOffTvSound();
        isOn = false;
    }

    void ForgetPlans()
    {
        isWaved = false;
        CancelCalls(nameof(TurnOn));
        CancelCalls(nameof(TurnOff));
    }

    void HandleOnMouseDrag(object sender, Vector2 position)
    {
        if (position.X < WorldPositionX) Wave();
    }

    void HandleOnMouseUp(object sender, Vector2 position) => Rest();

    /// <summary>A remote moves in front of it: it wakes, and changes the channel a while after each change.</summary>
    public void Wave()
    {
        isHeld = true;
        if (isWaved) return;
        ForgetPlans();
        isWaved = true;
        CallLater(nameof(TurnOn), isOn ? WaveTime : WakeTime);
    }

    /// <summary>The remote was put away.</summary>
    public void Rest()
    {
        isHeld = false;
        ForgetPlans();
        if (isOn) CallLater(nameof(TurnOff), GoodNight);
    }

    /// <summary>Dark, but neither silent nor off.</summary>
    public void TurnOffTv()
    {
        foreach (var channel in channels) channel.Live()?.Active = false;
    }

    public void NextChannel()
    {
        TurnOffTv();
        var shown = next;
        next = new Ring(channels.Length).Next(next);
        ChangeChannel(channels[shown]);
        StopAllSound();
        if (shown < heard.Length) heard[shown].Play();
    }

    void ChangeChannel(SceneObject? channel)
    {
        channel.Live()?.Active = true;
        changes?.Play();
    }

    public void TurnOnTvSound()
    {
        StopAllSound();
        turnsOn?.Play();
    }

    public void TurnOffTvSound()
    {
        StopAllSound();
        turnsOff?.Play();
    }

    void StopAllSound()
    {
        foreach (var sound in heard) sound.Stop();
    }

    OwnedSound Loudspeaker(SoundClip? clip, bool loop = false)
    {
        var sound = new OwnedSound(this, clip, loop);
        sound.Controller.Live()?.FillRoom();
        return sound;
    }
}
