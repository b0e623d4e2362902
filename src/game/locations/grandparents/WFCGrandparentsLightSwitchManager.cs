namespace Wrenfold.Custom.Grandparents;

/// <summary>The main switch: it turns all lights of the house off, or on if none burns. In a power cut they all go out.</summary>
public sealed class WFCGrandparentsLightSwitchManager : WFBehaviour
{
    [Unsaved] public WFClickableObject? switchClickable;

    /// <summary>Its two positions, the one for on first.</summary>
    public SceneObject?[] states = [];

    /// <summary>Those of all rooms. A save of this room knows nothing of the others, so they are found anew.</summary>
    [Unsaved] public WFCGrandparentsLightSwitch[] lights = [];
    public bool isOn;
    public event Action? OnPowerCut;
    public bool externalFactor;

    public bool ExternalFactor
    {
        get => externalFactor;
        set
        {
            externalFactor = value;
            if (value) OnPowerCut?.Invoke();
        }
    }

    protected override void Started()
    {
        OnPowerCut += HandleOnPowerCut;
        Fill(out switchClickable);
        Taps.Hear(this, switchClickable, Press, TapMoment.Release);
        SaveCare.Of(this).Refresh(_ =>
        {
            lights = [.. Scenes.All<WFCGrandparentsLightSwitch>(inactiveToo: true)];
            ShowState();
        });
    }

    void Press()
    {
        SetState();
        SwitchAllLights(!ExternalFactor && !GetState());
    }

    public void SetState()
    {
        isOn = !isOn;
        ShowState();
    }

    void ShowState()
    {
        for (var i = 0; i < states.Length; i++) states[i].Live()?.Active = isOn == (i == 0);
    }

    public void SwitchAllLights(bool state)
    {
        foreach (var light in lights)
            if (light.Live() != null && light.isOn != state) light.SwitchLitght(state);
    }

    public bool GetState() => lights.Any(static light => light.Live() is { isOn: true });

    void HandleOnPowerCut() => SwitchAllLights(false);
}
