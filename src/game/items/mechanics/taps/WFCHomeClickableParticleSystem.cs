namespace Wrenfold.Custom;

/// <summary>A tap plays its effect, as long as its sound lasts only once.</summary>
public sealed class WFCHomeClickableParticleSystem : WFInteractive
{
    public WFEInstantiateParticleSystem? psInstantiater;
    bool isResting;

    protected override void Started() => psInstantiater = psInstantiater.Live() ?? Object.FirstBelow<WFEInstantiateParticleSystem>();

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (isResting || psInstantiater.Live() is not { } effect || (sender as WFClickableObject)?.pointerDownSound.Live() is not { } sound) return;
        isResting = true;
        CallLater(nameof(ResetCooldown), sound.Seconds);
        effect.Play();
    }

    public void ResetCooldown() => isResting = false;
}
