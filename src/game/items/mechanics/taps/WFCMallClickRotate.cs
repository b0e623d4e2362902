/*
 * Turns target through the angles in state, one tween after the other, once clickable is pressed.
 * isRotating spans the whole run: it turns away further presses and tells Finish whether there is
 * a run to cut short. Saving or switching off midway jumps to the last angle.
 */
namespace Wrenfold.Custom;

/// <summary>A tap turns something through one angle after the other. Until it is there, further taps do nothing.</summary>
public sealed class WFCMallClickRotate : WFBehaviour
{
    [Record]
    public struct State
    {
        /// <summary>In degrees, in the world.</summary>
        public Vector3 angle;

        /// <summary>Seconds.</summary>
        public float time;
    }

    public WFClickableObject? clickable;
    public SceneObject? target;
    public State[] state = [];
    [Unsaved] public bool isRotating;

    readonly OneRun turning;

    public WFCMallClickRotate() => turning = new(this);

    protected override void Started()
    {
        Touches.Hear(this, clickable, down: HandlePointerDown);
        SaveCare.Of(this).Settle(Finish);
    }

    protected override void SwitchedOff() => Finish();

    void HandlePointerDown(object sender, Vector2 position) => StartRotate();

    void StartRotate()
    {
        if (isRotating) return;
        isRotating = true;
        turning.Start(Rotate());
    }

    Steps Rotate()
    {
        foreach (var step in state)
        {
            if (target.Live() is { } turned) Tweens.RotateTo(turned, new() { To = step.angle, Time = step.time });
            // Waits out the tween before the next begins: steps of 1 and 2 seconds keep presses
            // out for about 3.
            yield return step.time;
        }
        isRotating = false;
    }

    void Finish()
    {
        if (!isRotating) return;
        // The routine goes first, so that it can't begin another tween after the jump below.
        turning.Stop();
        isRotating = false;
        if (target.Live() is not { } turned) return;
        Tweens.Stop(turned);
        turned.Transform.Angles = state[^1].angle;
    }
}
