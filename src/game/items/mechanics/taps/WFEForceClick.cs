namespace Wrenfold.Extensions;

/// <summary>A press gives it a push, or a spin.</summary>
public sealed class WFEForceClick : WFInteractive
{
    public bool addTorque;
    public float torque;
    public Vector2 force;
    PhysicsBody? _rigid;

    PhysicsBody? Rigid
    {
        get
        {
            if (_rigid.Live() == null && !Fill(out _rigid)) Log.Error($"WFEForceClick on {Name} needs a 2D rigid body!", this);
            return _rigid;
        }
    }

    protected override void Started() => SaveCare.Of(this).Settle(Rest);

    void Rest()
    {
        if (_rigid.Live() is { } body) (body.Velocity, body.TurningSpeed) = (Vector2.Zero, 0);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        base.OnPointerDown(sender, position);
        if (Rigid is not { } body) return;
        if (addTorque) body.KickTurn(torque);
        else body.Kick(force);
    }
}
