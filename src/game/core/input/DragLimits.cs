namespace Wrenfold.Core;

/// <summary>
/// Keeps what a finger moves inside its limits: a nozzle in its box, a gate on its rail. The finger keeps hold of it where
/// it took it, and the depth stays. No door leads anywhere with it.
/// <code>DragLimits.On(this, gate, place => new(Math.Clamp(place.X, minX, maxX), railY));</code>
/// </summary>
public sealed class DragLimits
{
    /// <summary>How far outside a socket may lie, as seen from its middle, and still be reached.</summary>
    const float Slack = 1;

    readonly Transform thing;
    readonly Func<Vector2, Vector2> keep;
    readonly Action? moved;
    Vector2 grip;

    DragLimits(Transform thing, Func<Vector2, Vector2> keep, Action? moved) => (this.thing, this.keep, this.moved) = (thing, keep, moved);

    /// <param name="handle">What the finger takes: a thing that can be carried, or something that would stay without this.</param>
    /// <param name="keep">The nearest allowed place, in the world.</param>
    /// <param name="moved">After each movement.</param>
    /// <param name="thing">What moves, if not the handle.</param>
    public static void On(WFBehaviour owner, IInput? handle, Func<Vector2, Vector2> keep, Action? moved = null, Transform? thing = null)
    {
        switch (handle.Live())
        {
            case WFDraggableObject carried:
                var limits = new DragLimits(carried.Transform, keep, moved);
                Touches.Hear(owner, carried, hold: limits.KeepInside);
                StayInRoom(owner, carried);
                // The finger gets to places that the thing does not.
                SocketFilter.Refuse(owner, carried, socket => Vector2.Distance(keep(socket.WorldPosition), socket.WorldPosition) > Slack);
                break;
            case WFClickableObject button:
                limits = new(thing.Live() ?? button.Transform, keep, moved);
                Touches.Hear(owner, button, down: limits.Take, hold: limits.Follow);
                break;
        }
    }

    /// <summary>A door under the finger is not meant for what hangs on a hose or a cable.</summary>
    public static void StayInRoom(WFBehaviour owner, WFDraggableObject carried)
    {
        Func<WFGeneralGameManager.RoomInformations, bool> refuse = static _ => true;
        carried.roomIgnoreInterogations += refuse;
        owner.AtEnd(() => carried.roomIgnoreInterogations -= refuse);
    }

    /// <summary>The box between two things that mark its corners, whichever they are.</summary>
    public static Func<Vector2, Vector2> Between(Transform corner, Transform opposite) => place =>
    {
        var (one, other) = (corner.Position.Flat(), opposite.Position.Flat());
        return Vector2.Clamp(place, Vector2.Min(one, other), Vector2.Max(one, other));
    };

    /// <summary>So far to each side of a thing; with a reach of 0 it stays on a line.</summary>
    public static Func<Vector2, Vector2> Around(Transform home, Vector2 reach) => place =>
        Vector2.Clamp(place, home.Position.Flat() - reach, home.Position.Flat() + reach);

    void KeepInside(object sender, Vector2 position) => Put(thing.Position.Flat());

    void Take(object sender, Vector2 position) => grip = thing.Position.Flat() - position;

    void Follow(object sender, Vector2 position) => Put(position + grip);

    void Put(Vector2 place)
    {
        if (thing.Live() == null) return;
        thing.Position = keep(place).At(thing.Position.Z);
        moved?.Invoke();
    }
}
