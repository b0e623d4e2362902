namespace Wrenfold.Custom.Bakery;

/// <summary>A pizza that does not let go: at a tap its slice is pulled out three times, and the cheese stretches after it.</summary>
public sealed class WFCBakeryPizzaAnimation : WFInteractive
{
    const int Cycles = 3;
    const float Way = 0.6f;

    public Transform? cheese, pizzaSlice;

    /// <summary>Where the slice is when it is pulled out, in the measures of its parent.</summary>
    public Vector3 pizzaEndPosition;

    /// <summary>How long the cheese is then.</summary>
    public float cheeseEndScale = 1;

    Vector3 pizzaDefaultPosition;
    float cheeseDefaultScale;

    protected override void Started()
    {
        if (cheese.Live() is not { } strings || pizzaSlice.Live() is not { } slice) return;
        (pizzaDefaultPosition, cheeseDefaultScale) = (slice.LocalPosition, strings.LocalScale.Y);
        _ = new TapShow(this, GetObject<IInput>(), StartAnimation, () => Pull(0));
    }

    Steps StartAnimation()
    {
        for (var cycle = 0; cycle < Cycles; cycle++)
        {
            yield return Wait.Inner(Shares.Over(Way, Pull));
            yield return Wait.Inner(Shares.Over(Way, share => Pull(1 - share)));
        }
    }

    void Pull(float share)
    {
        if (pizzaSlice.Live() is { } slice) slice.LocalPosition = Vector3.Lerp(pizzaDefaultPosition, pizzaEndPosition, share);
        if (cheese.Live() is { } strings) strings.LocalScale = new(1, Maths.Blend(cheeseDefaultScale, cheeseEndScale, share), 1);
    }
}
