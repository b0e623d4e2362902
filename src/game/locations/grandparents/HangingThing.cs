namespace Wrenfold.Custom.Grandparents;

/// <summary>Swings away from a touch. A save finds it hanging still.</summary>
public abstract class HangingThing : WFInteractive
{
    protected override void Started()
    {
        var (place, angle) = (LocalPosition, LocalRotation);
        SaveCare.Of(this).Settle(() =>
        {
            if (Object.First<PhysicsBody>() is { } body) (body.TurningSpeed, body.Velocity) = (0, Vector2.Zero);
            (LocalPosition, LocalRotation) = (place, angle);
        });
    }

    /// <param name="least">Of the push, and at most.</param>
    protected void Swing(Vector2 touched, float least, float most) =>
        Object.First<PhysicsBody>()?.Kick(new(touched.X < WorldPositionX ? Chance.Float(least, most) : Chance.Float(-most, -least), 0));
}
