namespace Wrenfold.Custom.Hotel;

/// <summary>One more remote for a television: it counts as waved while it is itself to the left of the screen.</summary>
public sealed class WFCRemote : WFBehaviour
{
    public RComponent tv = new();

    protected override void Started() => Touches.Hear(this, Object.First<WFDraggableObject>(), up: HandleOnMouseUp, drag: HandleOnMouseDrag);

    void HandleOnMouseDrag(object sender, Vector2 position)
    {
        if (tv.GetTarget<WFCTv>() is { } set && WorldPositionX < set.WorldPositionX) set.Wave();
    }

    void HandleOnMouseUp(object sender, Vector2 position) => tv.GetTarget<WFCTv>()?.Rest();
}
