namespace Wrenfold.Custom;

/// <summary>A crab. A tap, and it walks aside; another one, and it walks back.</summary>
public sealed class WFCCrab : WFInteractive
{
    const float Time = 0.5f;

    /// <summary>How far to the left it goes.</summary>
    public float moveAmount = 2;
    public SoundClip? sound;

    bool isOn;
    float home;

    protected override void Started()
    {
        home = LocalPositionX;
        Taps.Hear(this, Object.FirstBelow<WFClickableObject>(), HandleClick, TapMoment.Release);
        SaveCare.Of(this).Settle(() =>
        {
            Glide.Stop(this);
            isOn = false;
            LocalPositionX = home;
            StopAnimation();
        });
    }

    void HandleClick()
    {
        isOn = !isOn;
        WFSoundManager.Instance?.Play(sound, is3D: true, target: Transform);
        Play(isOn ? "crab_left" : "crab_right");
        Glide.LocalPlace(this, Object, new(isOn ? home - moveAmount : home, LocalPositionY), Time, Ease.Linear, StopAnimation);
    }

    void StopAnimation() => Play("default");

    void Play(string state) => Object.FirstBelow<AnimatorComponent>()?.Play(state);
}
