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
        if (input.Live() is WFDraggableObject thing)
        {
            thing.OnTapped += hear;
            owner.AtEnd(() => thing.OnTapped -= hear);
        }
        else if (moment == TapMoment.Press) Touches.Hear(owner, input, down: hear);
        else Touches.Hear(owner, input, up: hear);
    }
}
