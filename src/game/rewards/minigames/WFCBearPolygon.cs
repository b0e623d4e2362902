namespace Wrenfold.Custom;

/// <summary>The washable outline of the muddy bear. What a sponge rubs off is gone in the tub as well.</summary>
public sealed class WFCBearPolygon() : WashableThing(bubbles: 8)
{
    public override bool MoveWashParticle(Vector2 point)
    {
        base.MoveWashParticle(point);
        if (Object.First<FWCBearMinigame>()?.mudInTub.Live() is { } mud) mud.Color = mud.Color with { A = Math.Clamp(_cleanTime / cleanTime, 0, mud.Color.A) };
        return false;
    }
}
