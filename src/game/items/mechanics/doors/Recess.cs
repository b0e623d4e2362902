namespace Wrenfold.Extensions;

/// <summary>
/// A board inside a piece of furniture: what is too wide or too tall for its opening goes on behind the frame, out of sight. What
/// is too wide for a drawer hangs over the edge of its front, and does not look out beside that. Nobody is shut in.
/// <code>"Recess": "inside"</code>
/// </summary>
public sealed class Recess : Behaviour
{
    /// <summary>Has the picture of the inside, or is the door that hides all of it: its picture when shut comes first.</summary>
    public Transform? opening;

    /// <summary>Has the picture of a drawer's front.</summary>
    public Transform? front;

    protected override void Started()
    {
        if (Object.First<SortGroup>() is not { } group) return;
        if (opening.Live() is { } inside && PictureOf(inside) is { } shape) group.Window = ClipWindow.Inside(inside, shape);
        if (front.Live() is { } panel && PictureOf(panel) is { } plate) group.Window = ClipWindow.Above(panel, plate.Local.Top);
    }

    protected override void SwitchedOff() => StandingRoom.LetOut(Object);

    static Sprite? PictureOf(Transform part) => part.Object.FirstBelow<SpriteDisplay>(inactiveToo: true)?.Sprite;
}
