namespace Wrenfold.Core;

/// <summary>When a button answers.</summary>
public enum TapMoment { Press, Release }

/// <summary>
/// Hears the taps on a button or a thing, until the owner ends. What can be carried is tapped by a touch that does not pick
/// it up, whatever the moment. An owner that is switched off hears nothing.
/// <code>Taps.Hear(this, bell, ringing.Play);</code>
/// </summary>
public static class Taps
{
    public static void Hear(WFBehaviour owner, IInput? input, Action then, TapMoment moment = TapMoment.Press)
    {
        WFBehaviour.DelegatePosition hear = (_, _) =>
        {
            if (owner.Live() is { Enabled: true }) then();
        };
        switch (input.Live())
        {
            case WFDraggableObject thing:
                thing.OnTapped += hear;
                owner.AtEnd(() => thing.OnTapped -= hear);
                break;
            case WFClickableObject button when moment == TapMoment.Press:
                button.OnPointerDown += hear;
                owner.AtEnd(() => button.OnPointerDown -= hear);
                break;
            case WFClickableObject button:
                button.OnPointerUp += hear;
                owner.AtEnd(() => button.OnPointerUp -= hear);
                break;
        }
    }
}
