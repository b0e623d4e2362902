namespace Wrenfold.Custom.Wedding;

/// <summary>A firework that is used up when content says so, and comes back later.</summary>
public sealed class WFCWeddingDestroyFirework : WFBehaviour
{
    public void KillMe() => (Object.First<IInput>() as WFBehaviour)?.DestroyMe();
}
