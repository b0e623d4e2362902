namespace Wrenfold.Custom.Street;

/// <summary>Two teeth on a rail spring apart while a finger presses them, and back together.</summary>
public sealed class WFCStreetTeethSign : WFBehaviour
{
    const float Rest = 1;

    public SceneObject? leftTooth, rightTooth;

    /// <summary>Seconds for one way.</summary>
    public float enumerateTime = 0.25f;

    /// <summary>While pressed, in relation to the sign.</summary>
    public Vector2 leftPos, rightPos;

    readonly OneRun spring;
    readonly WorkLock work;
    TwoPlaces? teeth;
    bool isPressed;

    public WFCStreetTeethSign() => (spring, work) = (new(this), new(this));

    protected override void Started()
    {
        teeth = new TwoPlaces(this, false, enumerateTime, Ease.InOutSine)
            .Slide(leftTooth!.Transform, leftTooth.Transform.LocalPosition.Flat(), leftPos)
            .Slide(rightTooth!.Transform, rightTooth.Transform.LocalPosition.Flat(), rightPos);
        var button = Object.First<WFClickableObject>()!;
        Taps.Hear(this, button, () => spring.Start(Spring(button)));
        Taps.Hear(this, button, () => isPressed = false, TapMoment.Release);
        SaveCare.Of(this).Settle(() => teeth.Set(false, atOnce: true));
    }

    /// <summary>All the way apart, however short the tap.</summary>
    Steps Spring(WFClickableObject button)
    {
        isPressed = true;
        teeth!.Open();
        while (isPressed || teeth.IsMoving) yield return Wait.Frame;
        teeth.Shut();
        work.For(Rest, button);
    }
}
