namespace Wrenfold.Extensions;

/// <summary>
/// A board inside a piece of furniture: what is too wide or too tall for its opening goes on behind the frame, out of sight.
/// <code>"Recess": "inside"</code>
/// </summary>
public sealed class Recess : Behaviour
{
    /// <summary>Has the picture of the inside.</summary>
    public Transform? opening;

    protected override void Started()
    {
        if (opening.Live() is { } inside && inside.Object.First<SpriteDisplay>()?.Sprite is { } shape && Object.First<SortGroup>() is { } group) group.Window = ClipWindow.Within(inside, shape);
    }
}
