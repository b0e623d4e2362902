namespace Wrenfold.Core;

/// <summary>Flies into the upper right corner and is gone.</summary>
public sealed class DiamondBehaviour : Behaviour
{
    protected override void Started()
    {
        var corner = WFCameraBounds.Instance!.Rect.RightTopCorner;
        Tweens.MoveTo(Object, new() { InPlane = corner, Time = 0.5f, Ease = Ease.Linear, Owner = this, Then = Object.Remove });
    }
}
