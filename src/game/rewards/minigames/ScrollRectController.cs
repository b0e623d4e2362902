/*
 * Lays the buttons out at the start and lets a finger drag the whole list. The list's own
 * clickable and the buttons share Pressed and Dragged, so a drag may also begin on a button. A
 * release on a button clicks it only if the finger ends near where it went down.
 */
namespace Wrenfold.Core;

#pragma warning disable CS8981 // its name is settled
public enum directions { none, vertical, horizontal }

#pragma warning restore CS8981

/// <summary>Buttons one below the other. A finger moves them up and down when there are more than fit.</summary>
public sealed class ScrollRectController : Behaviour
{
    const int Fitting = 3;
    const float Step = 1.92f;

    public Vector2 listStartLocalPosition;
    public float listGap;

    /// <summary>From top to bottom.</summary>
    public List<WFClickableObject> powerUps = [];
    [Unsaved] public directions direction;
    [Unsaved] public bool pointerDown;
    /// <summary>
    /// Kept for each sender, as several fingers may be down at once, and apart from prevPos, which
    /// follows the drag.
    /// </summary>
    readonly Dictionary<object, Vector2> pressedAt = [];
    Vector2 prevPos;
    Vector3 startPos;
    bool isClicking;

    protected override void Started()
    {
        Touches.Hear(this, Object.First<WFClickableObject>(), down: Pressed, drag: Dragged, up: Released);
        for (var i = 0; i < powerUps.Count; i++)
        {
            var button = powerUps[i];
            // From a start at Y 0 with a gap of 2, the buttons lie at 0, -2 and -4.
            button.Transform.LocalPosition = new(listStartLocalPosition.X, listStartLocalPosition.Y - listGap * i, 0);
            Touches.Hear(this, button, down: Pressed, drag: Dragged, up: ButtonReleased);
        }
        startPos = Transform.Position;
    }

    void Pressed(object sender, Vector2 position)
    {
        prevPos = pressedAt[sender] = position;
        pointerDown = true;
    }

    void Dragged(object sender, Vector2 position)
    {
        var way = position - prevPos;
        // A move that isn't mainly vertical leaves prevPos alone, so its way still counts in the
        // next one.
        if (MathF.Abs(way.Y) <= MathF.Abs(way.X) || direction == directions.horizontal) return;
        // Five buttons leave (5 - 3) * 1.92 = 3.84 to move upwards from the start; three or fewer
        // leave 0, and the list stays put.
        var highest = startPos.Y + Math.Max(0, powerUps.Count - Fitting) * Step;
        var place = Transform.Position;
        Transform.Position = new(place.X, Math.Clamp(place.Y + way.Y, startPos.Y, highest), 0);
        direction = directions.vertical;
        prevPos = position;
    }

    void Released(object sender, Vector2 position)
    {
        pointerDown = false;
        direction = directions.none;
    }

    void ButtonReleased(object sender, Vector2 position)
    {
        Released(sender, position);
        var pressed = ((WFClickableObject)sender).Object;
        if (pressed.First<PowerupButtonController>() is { isActivated: false } button) button.Return();
        // What starts empties all hands: another finger that rests on a button has not tapped that.
        if (isClicking || !pressed.IsShown || Vector2.Distance(position, pressedAt[sender]) > WFClickableObject.Roll) return;
        isClicking = true;
        try
        {
            pressed.First<ButtonElement>()?.Click();
        }
        finally
        {
            // Reset even if the click throws, or no button would answer from then on.
            isClicking = false;
        }
    }
}
