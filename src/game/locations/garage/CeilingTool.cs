/*
 * Slides the door 0.2 up from its closed place before the tool comes, and back down after it has
 * left.
 */
namespace Wrenfold.Custom;

/// <summary>A tool that comes down through a door in the ceiling.</summary>
public abstract class CeilingTool : CarWashTool
{
    const float Height = 0.2f, Time = 0.5f;

    Vector2 shut;

    protected abstract SceneObject? Door { get; }

    protected override void Started()
    {
        // Read before the base class registers Rest, which puts the door back to this place.
        shut = Door.Live()?.Transform.LocalPosition.Flat() ?? default;
        base.Started();
    }

    protected override float OpenWay() => MoveDoor(shut + new Vector2(0, Height));

    protected override float CloseWay() => MoveDoor(shut);

    float MoveDoor(Vector2 place)
    {
        if (Door.Live() is { } door) Glide.LocalPlace(this, door, place, Time, Ease.Linear);
        // The tool waits this half second even when there is no door.
        return Time;
    }

    protected override void Rest()
    {
        base.Rest();
        if (Door.Live() is { Transform: var door }) door.LocalPosition = shut.At(door.LocalPosition.Z);
    }
}
