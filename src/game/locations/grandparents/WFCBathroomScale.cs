namespace Wrenfold.Custom;

/// <summary>Its dial turns for whoever stands on it, each time to another number.</summary>
public sealed class WFCBathroomScale : WFBehaviour
{
    const float Least = -30, Most = 50;

    public RComponent rRotateThis = new();

    protected override void Started() => RefWait.When(this, () => WhileHeld.In(this, Object.First<WFSocket>(), _ => Turn(Chance.Float(Least, Most)), _ => Turn(0)), rRotateThis);

    void Turn(float angle)
    {
        if (rRotateThis.GetTarget<Transform>() is { } dial) dial.LocalAngles = new(0, 0, angle);
    }
}
