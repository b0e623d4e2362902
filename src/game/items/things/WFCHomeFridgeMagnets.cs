namespace Wrenfold.Custom.Home;

/// <summary>Either the magnets on the door of a fridge are there, or the places inside it.</summary>
public class WFCHomeFridgeMagnets : WFBehaviour
{
    /// <summary>The places inside, and those on the face of the door.</summary>
    public SceneObject[] fridgeSockets = [], magnetSocket = [];

    /// <summary>How wide the magnets look while the door stands open.</summary>
    public float scale = 0.3f;

    readonly List<Collider> socketColliders = [];

    protected override void Started() => Run(Begin());

    Steps Begin()
    {
        // What stands inside comes to rest first.
        yield return Wait.Frame;
        foreach (var place in fridgeSockets)
            if (place.Live()?.First<Collider>() is { } region && !socketColliders.Contains(region)) socketColliders.Add(region);
        // A door that was left open has no magnets to show, and the places behind it stay open too.
        SetInside(Array.Exists(magnetSocket, static place => place.Live() is { Active: false }));
    }

    public void Activate(bool on)
    {
        foreach (var place in magnetSocket)
            if (place.Live() != null) place.Active = on;
        SetInside(!on);
    }

    void SetInside(bool open)
    {
        foreach (var region in socketColliders)
            if (region.Live() != null) region.Enabled = open;
    }

    /// <summary>Onto the board below it, or the lowest one.</summary>
    public void PutInside(WFDraggableObject food)
    {
        SetInside(true);
        if (socketColliders.Count == 0) return;
        var board = socketColliders.MinBy(static one => one.Bounds.Bottom)!.Bounds;
        var (foot, room) = (food.Physics.SupportBottom, MathF.Max(0, (board.Size.X - food.Physics.SeenBounds.Size.X) / 2));
        food.WorldPositionX = Math.Clamp(food.WorldPositionX, board.Centre.X - room, board.Centre.X + room);
        food.WorldPositionY += MathF.Max(0, board.Top + 0.05f - foot);
        food.BeginDrop();
    }

    public void ScaleDown() => SetWidth(scale);

    public void ScaleUp() => SetWidth(1);

    void SetWidth(float width)
    {
        foreach (var place in magnetSocket)
            if (place.Live() != null) place.Transform.LocalScale = new(width, 1, 1);
    }
}
