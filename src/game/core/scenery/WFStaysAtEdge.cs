namespace Wrenfold.Core;

/// <summary>Keeps its distance from the left or right edge of the picture, however wide that is. What it belongs to stands in the middle.</summary>
public sealed class WFStaysAtEdge : Behaviour
{
    /// <summary>Below 0 from the right edge.</summary>
    public float distance = 1;

    protected override void Frame()
    {
        if (WFCameraBounds.Instance is not { } view) return;
        var x = distance - MathF.CopySign(view.Rect.width / 2, distance);
        if (Transform.LocalPosition.X != x) Transform.LocalPosition = Transform.LocalPosition with { X = x };
    }
}
