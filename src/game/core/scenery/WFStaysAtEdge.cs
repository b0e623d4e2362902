namespace Wrenfold.Core;

/// <summary>Keeps its distance from the left or right edge of the picture, however wide that is. What it belongs to stands in the middle.</summary>
public sealed class WFStaysAtEdge : Behaviour
{
    /// <summary>Below 0 from the right edge.</summary>
    public float distance = 1;

    /// <summary>From the middle. In a wide picture it stays there.</summary>
    public float farthest = 100;

    /// <summary>What it takes of the picture's width. In a narrower one it is smaller.</summary>
    public float width;

    protected override void Frame()
    {
        if (WFCameraBounds.Instance is not { } view) return;
        var x = MathF.CopySign(MathF.Min(farthest, view.Rect.width / 2 - MathF.Abs(distance)), -distance);
        if (Transform.LocalPosition.X != x) Transform.LocalPosition = Transform.LocalPosition with { X = x };
        if (width == 0) return;
        var scale = MathF.Min(1, view.Rect.width / width);
        if (Transform.LocalScale.X != scale) Transform.LocalScale = new(scale, scale, 1);
    }
}
