namespace Wrenfold.Custom.Grandparents;

/// <summary>The light of the garage. No power cut reaches it.</summary>
public sealed class WFCGrandparentGarageLightSwitch : WFBehaviour
{
    /// <summary>The lit and the dark look.</summary>
    public SceneObject? onStates, offStates;
    public SoundClip? onSound, offSound;
    public bool isOn;
    [Unsaved] public WFClickableObject? clickable;

    protected override void Started()
    {
        Fill(out clickable);
        Taps.Hear(this, clickable, Press, TapMoment.Release);
        SaveCare.Of(this).Refresh(_ => SwitchLight(isOn));
    }

    void Press()
    {
        SwitchLight(isOn = !isOn);
        WFSoundManager.Instance?.Play(isOn ? onSound : offSound, is3D: true, target: Transform);
    }

    public void SwitchLight(bool state) => OneShown.Either(state, onStates, offStates);
}
