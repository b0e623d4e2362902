namespace Wrenfold.Custom;

/// <summary>A press turns its wheel, and a sweet comes down the chute, where it waits until somebody takes it.</summary>
public sealed class WFCStoresCandyWall : WFBehaviour
{
    const float Way = -0.35f, Time = 0.5f;

    public RObject valve = new();

    /// <summary>Puts its sweets into the moving part of the chute.</summary>
    public WFClickSpawner? candySpawner;

    protected override void Started()
    {
        Taps.Hear(this, Object.First<WFClickableObject>(), Drop);
        HandOut.Of(this, candySpawner)?.OnOut(_ => SlideDown());
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    void Drop()
    {
        if (candySpawner.Live() is not { spawnTarget: { } chute } supply || chute.Children.Count > 0) return;
        Glide.Finish(this);
        chute.LocalPosition = Vector3.Zero;
        supply.GenerateNewItem();
    }

    void SlideDown()
    {
        if (valve.Target is { } wheel) Tweens.RotateBy(wheel, new() { Z = 0.5f, Time = Time, Ease = Ease.Linear, Local = true, Owner = this });
        if (candySpawner!.spawnTarget.Live() is { } chute) Glide.LocalPlace(this, chute.Object, new(0, Way), Time, Ease.Linear);
    }
}
