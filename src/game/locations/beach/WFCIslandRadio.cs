namespace Wrenfold.Custom.Beach;

/// <summary>Music for a whole beach. All that moves on it moves with that. In the morning it is silent.</summary>
public sealed class WFCIslandRadio : WFBehaviour
{
    const float Volume = 0.5f;

    [Unsaved] public bool isOn;
    public SoundClip? music;

    protected override void Started()
    {
        var ac = new OwnedSound(this, music, loop: true, volume: Volume);
        var (particleSystems, animations) = (Object.AllBelow<WFEInstantiateParticleSystem>(), Object.AllBelow<WFEObjectAnimation>());
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), isOn, on =>
        {
            isOn = on;
            ac.Set(on);
            foreach (var effect in particleSystems) effect.Set(on);
            foreach (var part in animations)
            {
                if (on) part.PlayAnimation(true);
                else part.StandStill();
            }
        });
    }
}
