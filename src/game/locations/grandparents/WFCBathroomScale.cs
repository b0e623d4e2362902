namespace Wrenfold.Custom;

/// <summary>Its dial turns for whoever stands on it, each time to another number.</summary>
public sealed class WFCBathroomScale : WFBehaviour
{
    const float Least = -30, Most = 50;

    public RComponent rRotateThis = new();

    WhileHeld? load;

    Transform? Dial => rRotateThis.GetTarget<Transform>();

    protected override void Started() => RefWait.When(this, () =>
    {
        load = WhileHeld.In(this, Object.First<WFSocket>(), _ => Turn(Chance.Float(Least, Most)), _ => Empty());
        // Whoever stood on it may have left from the tray to another place.
        Empty();
    }, rRotateThis);

    /// <summary>A scale for large and small has two plates and one dial.</summary>
    void Empty()
    {
        if (!Scenes.All<WFCBathroomScale>().Exists(other => other.load?.Thing.Live() != null && other.Dial == Dial)) Turn(0);
    }

    void Turn(float angle)
    {
        if (Dial is { } dial) dial.LocalAngles = new(0, 0, angle);
    }
}
