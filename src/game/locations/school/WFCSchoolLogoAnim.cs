namespace Wrenfold.Custom;

/// <summary>A coat of arms that swells, shrinks and is itself again after a tap.</summary>
public sealed class WFCSchoolLogoAnim : WFBehaviour
{
    public float tweenTime = 0.2f;

    protected override void Started() => _ = new TapShow(this, Object.First<IInput>(), DoScale, () =>
    {
        Glide.Stop(this);
        Scale = Vector2.One;
    });

    public Steps DoScale()
    {
        foreach (var (size, time) in ((float, float)[])[(1.2f, tweenTime), (0.8f, 2 * tweenTime), (1, tweenTime)])
        {
            Glide.Scale(this, Object, new(size), time, Ease.Linear);
            yield return time;
        }
    }
}
