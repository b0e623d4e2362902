/*
 * Runs an animation and a looping heartbeat as a pair, with the animation's IsPlaying as the only
 * record of whether the monitor is on. HandleClick starts both, and StopAnim ends both after a
 * second tap, when the patient leaves, or when Join finds the bed empty.
 */
namespace Wrenfold.Custom.Hospital;

/// <summary>Shows and sounds how the heart of whoever lies in a bed beats, from a tap until the next one.</summary>
public sealed class WFCHospitalMonitor : WFBehaviour
{
    /// <summary>The bed that it watches.</summary>
    public RComponent R_socket = new();
    public SoundClip? sound;
    public bool mute;

    OwnedSound? beating;
    WFESpriteAnimation? anim;
    SpriteDisplay? sp;

    WFSocket? Bed => R_socket.GetTarget<WFSocket>();

    protected override void Started()
    {
        beating = new(this, sound, loop: true);
        SetMute(mute);
        // Without an animation neither the taps nor the bed are wired.
        if (!FillFromCildren(out anim)) return;
        sp = anim.Object.First<SpriteDisplay>();
        if (!anim.IsPlaying) Blank();
        Taps.Hear(this, Object.FirstBelow<WFClickableObject>(), HandleClick);
        RefWait.When(this, Join, R_socket);
    }

    public void PlaySound() => beating?.Set(true);

    public void StopSound() => beating?.Stop();

    public void SetMute(bool isMute)
    {
        mute = isMute;
        // While there is no source yet, only the field changes.
        if (beating?.Controller?.Source is { } source) source.IsMuted = isMute;
    }

    /// <summary>What ran yesterday runs on, if somebody still lies there.</summary>
    void Join()
    {
        if (Bed is not { } bed) return;
        Sockets.HearGone(this, bed, HandleRemove);
        if (anim.Live() is not { IsPlaying: true }) return;
        if (bed.Count > 0) PlaySound();
        else StopAnim();
    }

    void HandleClick()
    {
        // A missing or empty bed leads to the stop branch too, so a tap there can end the beat but
        // not begin it.
        if (Bed?.FirstPresent == null || anim.Live() is not { IsPlaying: false } beat)
        {
            StopAnim();
            return;
        }
        PlaySound();
        beat.PlayAnimation();
    }

    void HandleRemove(WFDraggableObject patient) => StopAnim();

    void StopAnim()
    {
        anim.Live()?.StopAnimation();
        Blank();
        StopSound();
    }

    void Blank()
    {
        if (sp.Live() is { } screen) screen.Sprite = null;
    }
}
