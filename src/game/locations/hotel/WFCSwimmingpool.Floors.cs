namespace Wrenfold.Custom.Hotel;

/// <summary>A pool without sockets: whatever lands on its floors stays between their ends, and comes up when it floats.</summary>
public sealed partial class WFCSwimmingpool
{
    /// <summary>Has the floors themselves take what falls into the water.</summary>
    public void SetColiderElements()
    {
        for (var i = 0; i < colliders.Length; i++)
        {
            if (colliders[i].Live() is not { } floor) continue;
            floor.OnCollision -= AdjustPosition;
            floor.OnCollision += AdjustPosition;
            AtEnd(() => floor.OnCollision -= AdjustPosition);
            foreach (var child in floor.Transform.Children)
                if (child.Object.First<WFDraggableObject>() is { } thing) thing.WorldPositionY = MathF.Max(thing.WorldPositionY, waterLevel[i]);
        }
    }

    public void AdjustPosition(object sender, Contact collision)
    {
        if (sender is not WFPlacementCollider { Collider: EdgeCollider { Points: [var first, .., var last] } edge } floor) return;
        if (collision.Object.First<WFDraggableObject>() is not { } thing) return;
        var i = Math.Max(0, Array.LastIndexOf(colliders, floor));
        var margin = WFUtilities.CalculateBoundsFromRenderers(thing).width / 2 + offset;
        var x = floor.Transform.ToLocal(thing.Transform.Position).X;
        var inside = x - margin < first.X ? first.X + margin : x + margin > last.X ? last.X - margin : x;
        if (inside != x)
        {
            thing.WorldPositionX += inside - x;
            if (!nofloat) StandOn(thing, floor.WorldPositionY + edge.EdgeRadius);
        }
        Splash(new(thing.WorldPositionX, waterLevel[i], 0), floor.Order, playSound: false);
        // A float lies on the line, however deep those without one swim.
        if (thing.Object.Tag.Contains("floater")) Animate(thing, waterLevel[i] + floatoffset - RingDepth, null);
        else if (!nofloat && IsCovered(thing, i)) Animate(thing, waterLevel[i], null);
    }

    /// <summary>The upper edge of one water, in the world.</summary>
    public float GetSocketCut(int ind) =>
        ind >= 0 && ind < waterSprite.Length && waterSprite[ind].GetTarget<SpriteDisplay>() is { } water ? water.Bounds.Top : 0;

    /// <summary>A finger takes a floating thing out of the water's hands.</summary>
    public void HandleDragClick(object sender, Vector2 pos)
    {
        if (sender is not WFDraggableObject thing) return;
        StopAnimate(thing);
        thing.OnPointerDown -= HandleDragClick;
    }
}
