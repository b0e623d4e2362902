namespace Wrenfold.Custom.Street;

/// <summary>A tap lets it swing, through all its pictures and back.</summary>
public sealed class WFCStreetHangerSign : WFBehaviour
{
    /// <summary>The first one is how it hangs at rest.</summary>
    public SceneObject[] gos = [];

    /// <summary>Seconds of each picture.</summary>
    public float delay = 0.05f;

    protected override void Started()
    {
        var frames = new OneShown(gos) { Index = 0 };
        _ = new TapShow(this, Object.First<WFClickableObject>(), Animate, () => frames.Index = 0);

        Steps Animate()
        {
            for (var i = 0; i < gos.Length; i++)
            {
                frames.Index = i;
                yield return delay;
            }
            for (var i = gos.Length - 1; i > 0; i--)
            {
                frames.Index = i;
                yield return delay;
            }
        }
    }
}
