namespace Wrenfold.Custom;

/// <summary>A skeleton that rattles for a while when it is pressed.</summary>
public sealed class WFCMuseumSkeleton : WFInteractive
{
    const float RattleTime = 3.1f;

    public SoundClip? skeletonSound;
    OwnedSound? ac;

    protected override void Started() => ac = new(this, skeletonSound, loop: true);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        ac?.Play();
        // Its arms go on from the first press, and the sound ends with them.
        if (!HasCalls(nameof(DisableSound))) CallLater(nameof(DisableSound), RattleTime);
    }

    public void DisableSound() => ac?.Stop();
}
