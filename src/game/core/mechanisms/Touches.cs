namespace Wrenfold.Core;

/// <summary>
/// Hears a finger that takes a thing along or rests on a button, until the owner ends. Where only the tap counts, <see cref="Taps"/> does it.
/// <code>Touches.Hear(this, nozzle, down: Aim, hold: Spray, up: Stop);</code>
/// </summary>
public static class Touches
{
    /// <param name="hold">In every frame in between.</param>
    /// <param name="drag">Whenever the finger has moved.</param>
    public static void Hear(Component owner, IInput? input,
        WFBehaviour.DelegatePosition? down = null, WFBehaviour.DelegatePosition? hold = null,
        WFBehaviour.DelegatePosition? up = null, WFBehaviour.DelegatePosition? drag = null)
    {
        if (input.Live() is not { } touched) return;
        touched.OnPointerDown += down;
        touched.OnPointerHold += hold;
        touched.OnPointerUp += up;
        touched.OnPointerDrag += drag;
        owner.AtEnd(() =>
        {
            touched.OnPointerDown -= down;
            touched.OnPointerHold -= hold;
            touched.OnPointerUp -= up;
            touched.OnPointerDrag -= drag;
        });
    }
}
