namespace Wrenfold.Custom;

/// <summary>Where a tester feels how full a tank is. It opens the lid of one that is not.</summary>
public sealed class WFCGarageTestOpenGasHole : WFBehaviour
{
    /// <summary>The lid.</summary>
    public WFEClickObjectAnimation? anim;
    public WFCGarageGasFillUp? lvl;

    public void Open()
    {
        if (anim.Live() is { index: 0 } lid) lid.PlayAnimation(true);
    }
}
