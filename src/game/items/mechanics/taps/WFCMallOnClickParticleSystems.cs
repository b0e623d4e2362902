namespace Wrenfold.Custom;

/// <summary>Things whose effects go off together: after some taps on any of them, the others join in.</summary>
public sealed class WFCMallOnClickParticleSystems : WFBehaviour
{
    public WFEOnClickParticleSystem[] items = [];
    public int clickCountToPlay = 1;
    public int clickCount;

    protected override void Started()
    {
        foreach (var member in items)
            if (member.Live() != null)
            {
                member.OnPlayParticleSystem += CountTap;
                AtEnd(() => member.OnPlayParticleSystem -= CountTap);
            }
    }

    void CountTap(object sender)
    {
        if (++clickCount < clickCountToPlay) return;
        clickCount = 0;
        foreach (var member in items)
            if (member.Live() != null && member != sender) member.PlayParticleSystem(false, 0, 0);
    }
}
