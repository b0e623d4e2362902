namespace Wrenfold.Core;

/// <summary>Shrinks what is wider than the picture, such as the title in a tall window.</summary>
public sealed class WFFitsWidth : Behaviour
{
    public float width = 1;

    protected override void Frame()
    {
        if (WFCameraBounds.Instance is not { } view) return;
        var scale = MathF.Min(1, view.Rect.width / width);
        if (Transform.LocalScale.X != scale) Transform.LocalScale = new(scale, scale, 1);
    }
}
