namespace Wrenfold.Core;

/// <summary>What comes out of the spawner beside it is heard when it lands.</summary>
public sealed class WFCPetstorePlayDropSound : WFBehaviour
{
    public WFSoundManager.GeneralDropSoundClipsType dropSound;

    /// <summary>Seconds until then.</summary>
    public float waitTime;

    protected override void Started() => HandOut.Of(this, Object.First<WFClickSpawner>())?.OnOut(_ => CallLater(nameof(PlaySound), waitTime));

    void PlaySound() => WFSoundManager.Instance?.Play(dropSound);
}
