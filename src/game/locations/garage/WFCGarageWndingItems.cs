namespace Wrenfold.Custom;

/// <summary>Shows that something is left to take, such as the tip of the next sheet in a box.</summary>
public sealed class WFCGarageWndingItems : WFBehaviour
{
    /// <summary>What is left are its children.</summary>
    public Transform? pool;
    public SceneObject? placeholder;

    protected override void Started()
    {
        Taps.Hear(this, Object.First<IInput>(), Show, TapMoment.Release);
        HandOut.Of(this, Object.First<WFSpawnerBase>())?.OnBack(_ => Show());
        Show();
    }

    void Show()
    {
        if (placeholder.Live() is { } next) next.Active = pool.Live() is { Children.Count: > 0 };
    }
}
