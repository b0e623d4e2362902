/*
 * Each tap moves the flower on to the next of five colours while the whole object swells, shrinks
 * and returns to full size; TapShow gets DoScale as the show and Rest to put the size back.
 */
namespace Wrenfold.Custom.Wedding;

/// <summary>A flower that bounces at a touch and blooms in another colour.</summary>
public sealed class WFCWeddingFlowerShopLogo : WFBehaviour
{
    const float Large = 1.2f, Small = 0.8f;

    static readonly Color[] colors = [new(0.68f, 0.57f, 0.9f), new(1, 0.56f, 0.61f), new(1, 0.78f, 0.34f), new(0.21f, 0.71f, 0.66f), new(0.62f, 0.8f, 0.98f)];

    public SpriteDisplay? flower;
    public int color;
    public float tweenTime = 0.15f;

    protected override void Started() => _ = new TapShow(this, Object.First<WFClickableObject>(), DoScale, Rest);

    Steps DoScale()
    {
        color = new Ring(colors.Length).Next(color);
        // Lasts as long as the three size steps together, 1 + 2 + 1 times tweenTime: 0.6 seconds
        // at 0.15.
        Glide.Tint(this, flower!.Object, colors[color], 4 * tweenTime, Ease.Linear);
        foreach (var (size, time) in ((float, float)[])[(Large, tweenTime), (Small, 2 * tweenTime), (1, tweenTime)])
        {
            Glide.Scale(this, Object, new(size), time, Ease.Linear);
            yield return time;
        }
    }

    void Rest()
    {
        Glide.Finish(this);
        Transform.LocalScale = Vector3.One;
    }
}
