namespace Wrenfold.Custom;

/// <summary>Puts what is small to one side of the socket beside it: a cup beside the place of the plate.</summary>
public sealed class WFCHomeReceivedSmallobject : WFResponse
{
    public enum Side { Left, LeftCenter, RightCenter, Right }

    public Side moveTo;

    /// <summary>What is wider stays where it is; 0 moves everything.</summary>
    public float sizeLimit = 0.5f;

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (draggable.Physics.DraggableCollider is not { } touched || ((WFSocket)sender).Collider is not { } area) return;
        var (width, half) = (touched.Bounds.Size.X, area.Bounds.Size.X / 2);
        if (sizeLimit > 0 && width > sizeLimit) return;
        var place = PlaceAt(moveTo);
        // Where something stands already, the other side is free.
        foreach (var other in ((WFSocket)sender).DraggablesList)
            if (other != draggable && MathF.Abs(other.LocalPositionX - place) < width / 2) place = PlaceAt(Side.Right - (int)moveTo);
        draggable.LocalPositionX = place;

        float PlaceAt(Side side) => side switch
        {
            Side.Left => width - half,
            Side.LeftCenter => width - half / 2,
            Side.RightCenter => half / 2 - width,
            _ => half - width,
        };
    }
}
