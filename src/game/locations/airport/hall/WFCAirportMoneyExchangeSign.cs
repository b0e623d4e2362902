namespace Wrenfold.Custom.Airport;

/// <summary>At a press the phone on the sign shakes, and the arrows around it turn twice.</summary>
public sealed class WFCAirportMoneyExchangeSign : TapReaction
{
    /// <summary>In degrees, for a start.</summary>
    public float phoneRotation;
    public float time = 1;
    public SceneObject? phone, circle;

    TapShow? show;

    protected override void Started() => show = new(this, null, Move, Rest, WhileRunning.Restart);

    protected override void Tapped(Vector2 position) => show!.Play();

    Steps Move()
    {
        Tweens.ShakeAngles(phone!, new() { Z = phoneRotation, Time = time, Owner = this });
        Tweens.RotateBy(circle!, new() { Z = -2, Time = time, Owner = this });
        yield return time;
    }

    void Rest()
    {
        Glide.Stop(this);
        phone!.Transform.LocalAngles = circle!.Transform.LocalAngles = Vector3.Zero;
    }
}
