/*
 * Plays the arrival of glimmers when receivedDiamonds is set, and does nothing otherwise. Arrive
 * swaps the still wheel for its spinning effect and a looping sound, and brings the still one back
 * after 1.25 seconds. CurrencyAnimation runs beside it: a copy of the template flies in and, a
 * second later, on to finalLocation. The close button is off until the spin is over.
 */
namespace Wrenfold.Core;

/// <summary>Glimmers from the wheel arrive: its picture spins for a moment, and one flies in.</summary>
public sealed class RevovUvozReceivedDiamondsBehaviour : Behaviour
{
    const float Spin = 1.25f;

    public SceneObject? currencyTemplate;
    public AssetBoolValue? receivedDiamonds;
    public Transform? firstLocation, finalLocation;
    public PictureElement? staticRoulette;
    public WFEObjectAnimation? rouletteEffect;
    public SoundSource? audioSource;
    public SoundClip? rouletteClip, receiveDiamondsClip;
    public ButtonElement? closeButton;
    Routine? arrival;

    protected override void Started() => StartCurrencyAnimation();

    public void StartCurrencyAnimation()
    {
        arrival?.Stop();
        arrival = Run(Arrive());
    }

    Steps Arrive()
    {
        Log.Info($"diamonds received: {receivedDiamonds!.Value}");
        if (!receivedDiamonds.Value) yield break;
        closeButton!.Usable = false;
        // Cleared before the first wait, so the same arrival is not played again when the screen
        // next starts.
        receivedDiamonds.Value = false;
        var color = staticRoulette!.Color;
        // The object stays active and just turns transparent; the kept color restores its former
        // alpha.
        staticRoulette.Color = color with { A = 0 };
        Run(CurrencyAnimation());
        rouletteEffect!.PlayTheAnimation();
        SetupAudioSource(rouletteClip, true);
        audioSource!.Play();
        yield return Spin;
        staticRoulette.Color = color;
        rouletteEffect.StopAnimation(true);
        audioSource.Stop();
        closeButton.Usable = true;
    }

    public void SetupAudioSource(SoundClip? clip, bool loop) => (audioSource!.Clip, audioSource.Loop) = (clip, loop);

    public Steps CurrencyAnimation()
    {
        var glimmer = currencyTemplate!.Copy(Object);
        WFSoundManager.Instance?.Play(receiveDiamondsClip);
        RewardFlight.In(glimmer, firstLocation!);
        yield return 1;
        RewardFlight.Out(glimmer, finalLocation!);
    }
}
