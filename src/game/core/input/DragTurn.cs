namespace Wrenfold.Core;

/// <summary>
/// Turns something with the finger that holds it: a wheel, a lever, the arm of a lamp. It turns as far as the finger goes
/// round its middle, and not beyond its ends.
/// <code>DragTurn.On(this, lever, arm, -30, 60);</code>
/// </summary>
public sealed class DragTurn
{
    readonly Transform thing;
    readonly float least, most;
    readonly Action<float>? turned;
    float angle, last;

    DragTurn(Transform thing, float least, float most, Action<float>? turned) => (this.thing, this.least, this.most, this.turned) = (thing, least, most, turned);

    /// <param name="thing">What turns about its own place.</param>
    /// <param name="least">Degrees, in relation to its parent; without ends it turns on and on.</param>
    /// <param name="turned">Told the angle after each movement.</param>
    public static void On(WFBehaviour owner, WFClickableObject? handle, Transform thing, float least = float.NegativeInfinity, float most = float.PositiveInfinity, Action<float>? turned = null)
    {
        if (handle.Live() is not { } button) return;
        var turn = new DragTurn(thing, least, most, turned);
        Touches.Hear(owner, button, down: turn.Take, hold: turn.Follow);
    }

    void Take(object sender, Vector2 position) => (angle, last) = (Signed(thing.LocalAngles.Z), Direction(position));

    void Follow(object sender, Vector2 position)
    {
        if (thing.Live() == null) return;
        var now = Direction(position);
        if (now == last) return;
        // Past an end the finger goes on alone, and turns the thing again when it is back there.
        angle += Signed(now - last);
        last = now;
        var shown = Math.Clamp(angle, least, most);
        thing.LocalAngles = thing.LocalAngles with { Z = shown };
        turned?.Invoke(shown);
    }

    float Direction(Vector2 position) => Maths.AngleOf(position - thing.Position.Flat());

    static float Signed(float degrees) => MathF.IEEERemainder(degrees, 360);
}
