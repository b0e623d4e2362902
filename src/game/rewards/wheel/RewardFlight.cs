namespace Wrenfold.Core;

/// <summary>How a reward crosses a screen: it grows on its way in and is gone at its end.</summary>
static class RewardFlight
{
    internal static void In(SceneObject reward, Transform place)
    {
        Tweens.MoveTo(reward, new() { InPlane = place.Position.Flat(), Time = 1.5f, Ease = Ease.OutCircular });
        Tweens.ScaleTo(reward, new() { To = Vector3.One, Time = 0.5f, Ease = Ease.Linear });
    }

    internal static void Out(SceneObject reward, Transform place)
    {
        Tweens.MoveTo(reward, new() { InPlane = place.Position.Flat(), Time = 1, Ease = Ease.OutCubic });
        Tweens.ScaleTo(reward, new() { To = Vector3.Zero, Time = 0.5f, Ease = Ease.Linear });
    }
}
