namespace Wrenfold.Core;

/// <summary>
/// Lays a flat oval under everybody and everything that stands on a floor in view. Without one they would seem to hover.
/// </summary>
public sealed class WFFootShadows : Behaviour
{
    /// <summary>Wider than the foot by this, so that it looks out on both sides of an apple too, and one unit wide before it is stretched.</summary>
    const float Overhang = 0.28f, Flatness = 0.75f, Rise = 0.02f;

    public Sprite? shadow;

    readonly List<SpriteDisplay> ovals = [];

    protected override void LateFrame()
    {
        var used = 0;
        foreach (var thing in WFDraggableObject.all)
            if (StandsFree(thing) && IsSeen(thing) && FootOnFloor(thing) is { } foot) Lay(used++, thing, foot);
        for (var i = used; i < ovals.Count; i++) ovals[i].Enabled = false;
    }

    /// <summary>Most of all things are worn, held or sit somewhere: asked first, this saves a look at their pictures.</summary>
    static bool StandsFree(WFDraggableObject thing) => thing.DoNotHaveASocketParent() && !thing.IsMoving && !thing.IsFalling;

    /// <summary>Prizes wait in their rooms without colour, and a pan hides the look that it has on its hook.</summary>
    static bool IsSeen(WFDraggableObject thing)
    {
        if (!thing.Object.IsShown || thing.Sprites is not { } set) return false;
        var look = set.MainSprite is { Object.IsShown: true } main ? main : set.Object.FirstBelow<SpriteDisplay>();
        return look is { IsSeen: true, Color.A: > 0 };
    }

    /// <summary>None while it flies.</summary>
    static Box? FootOnFloor(WFDraggableObject thing)
    {
        const float hair = 0.1f;
        if (thing.Object.Parent is not { } floor || floor.Layer != PhysicsLayer.L_FLOOR() || floor.First<WFPlacementCollider>() is not { } surface) return null;
        return thing.Physics.SupportCollider?.Bounds is { } foot && foot.Bottom < surface.Collider.Bounds.Top + hair ? foot : null;
    }

    void Lay(int index, WFDraggableObject thing, Box foot)
    {
        if (index == ovals.Count) ovals.Add(MakeOval());
        var oval = ovals[index];
        oval.Enabled = true;
        // A plait or a raised arm moves the middle of a person, not their feet.
        var middle = thing.Object.Has<Creature>() ? thing.WorldPositionX : foot.Centre.X;
        var (place, width) = (new Vector3(middle, foot.Bottom + Rise, 0), foot.Size.X + Overhang);
        if (oval.Transform.Position != place) oval.Transform.Position = place;
        var scale = new Vector3(width, Flatness + width * 0.25f, 1);
        if (oval.Transform.LocalScale != scale) oval.Transform.LocalScale = scale;
    }

    SpriteDisplay MakeOval()
    {
        var oval = new SceneObject("shadow", Object) { NeverSaved = true }.Add<SpriteDisplay>();
        // Above the floor and its carpets, below all that stands there.
        (oval.Sprite, oval.SortingOrder) = (shadow, 1);
        return oval;
    }
}
