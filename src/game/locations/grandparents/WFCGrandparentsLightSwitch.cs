namespace Wrenfold.Custom.Grandparents;

/// <summary>The wall switch of one room's light.</summary>
public sealed class WFCGrandparentsLightSwitch : WFBehaviour
{
    [Unsaved] public WFClickableObject? lightSwitch;
    public SceneObject? lightObject;

    /// <summary>Lies over the room while the light is off.</summary>
    public SceneObject? dusk;
    public bool isOn;

    /// <summary>No power comes here.</summary>
    public bool externalFactor;

    protected override void Started()
    {
        Fill(out lightSwitch);
        Taps.Hear(this, lightSwitch, Press, TapMoment.Release);
        SaveCare.Of(this).Refresh(_ => SwitchLitght(isOn));
    }

    void Press()
    {
        if (!externalFactor) SwitchLitght(!isOn);
    }

    public void SwitchLitght(bool state)
    {
        isOn = state;
        OneShown.Either(state, lightObject, dusk);
    }
}
