namespace Wrenfold.Custom.Street;

/// <summary>Water that collects below a tap: it spreads, and then it rises.</summary>
public sealed class WFCStreetAnotherPuddle : TapPuddle
{
    /// <summary>Heights in the world, when it is full and when it has sunk.</summary>
    public float yTop, yBot;

    protected override Steps Fill(Transform water)
    {
        yield return Wait.Inner(Spread(water, Vector2.One, fillTime));
        yield return Wait.Inner(Rise(water, yTop, fillTime));
    }

    protected override Steps Drain(Transform water)
    {
        yield return Wait.Inner(Rise(water, yBot, decayTime));
        yield return Wait.Inner(Spread(water, Vector2.Zero, fillTime));
    }

    protected override void Dry(Transform water)
    {
        water.LocalScale = Vector2.Zero.At(water.LocalScale.Z);
        water.Position = water.Position with { Y = yBot };
    }
}
