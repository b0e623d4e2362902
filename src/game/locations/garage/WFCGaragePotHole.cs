namespace Wrenfold.Custom;

/// <summary>A hole in the road. Each tap fills it a little, until it is gone.</summary>
public sealed class WFCGaragePotHole : TapReaction
{
    const float Least = 0.5f;

    /// <summary>What a tap takes off its size.</summary>
    public float downscaleing;

    protected override void Tapped(Vector2 position)
    {
        if (Scale.X > Least)
        {
            Scale -= new Vector2(downscaleing);
            return;
        }
        Active = false;
        Scale = Vector2.One;
    }
}
