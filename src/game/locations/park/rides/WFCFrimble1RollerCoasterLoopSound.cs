namespace Wrenfold.Custom;

/// <summary>A roller coaster rattles when it is empty, and everybody on it shouts. The clip of the ride begins and ends it.</summary>
public sealed class WFCFrimble1RollerCoasterLoopSound : WFBehaviour
{
    public WFSocket[] sockets = [];
    public WFCMallSoundManager? emptySoundManager, characterSoundManager;

    /// <summary>Riders may leave on the way, and their sound must not stay behind.</summary>
    WFCMallSoundManager? playing;

    bool HasRiders => Array.Exists(sockets, static seat => seat.Live()?.Object.FirstBelow<WFECharacterController>(inactiveToo: true) != null);

    protected override void Started() => SaveCare.Of(this).Settle(StopSound);

    public void PlaySound()
    {
        StopSound();
        playing = HasRiders ? characterSoundManager : emptySoundManager;
        playing.Live()?.Play(0);
    }

    public void StopSound()
    {
        playing.Live()?.Stop(0);
        playing = null;
    }
}
