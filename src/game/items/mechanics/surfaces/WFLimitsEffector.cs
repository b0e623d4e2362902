namespace Wrenfold.Core;

/// <summary>Catches what flies sideways through its trigger, so that it drops there.</summary>
public sealed class WFLimitsEffector : Behaviour
{
    /// <summary>How much of the sideways speed is left after each physics step.</summary>
    const float Left = 0.4f;

    protected override void TriggerLasts(Collider other)
    {
        if (other.Body.Live() is { } body) body.Velocity *= new Vector2(Left, 1);
    }
}
