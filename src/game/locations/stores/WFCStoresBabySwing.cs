/*
 * Swings its parent object from side to side with timed linear glides. A press flips isOn: on
 * starts the endless MoveSwing through SwingOn, off stops that run and glides the parent back to
 * the middle. The Settle callback rests it at once but leaves isOn alone, so that SwingOn can
 * later tell whether to go on.
 */
namespace Wrenfold.Custom;

/// <summary>A press sets what it hangs in swinging, on and on, until the next one.</summary>
public sealed class WFCStoresBabySwing : WFBehaviour
{
    const float LegTime = 0.5f, RestTime = 1;

    static readonly Vector2 side = new(0.185f, 0.081f);

    public bool isOn;

    /// <summary>How far it leans on each side, so that its ropes stay on their hook.</summary>
    public float lean;

    readonly OneRun swinging;

    public WFCStoresBabySwing() => swinging = new(this);

    public event Action? OnSwingStart;

    SceneObject Swing => Object.Parent!;

    protected override void Started()
    {
        Taps.Hear(this, Object.First<WFClickableObject>(), Press);
        SaveCare.Of(this).Settle(() =>
        {
            swinging.Stop();
            Rest(0);
        }).Refresh(_ => SwingOn()).Resume(SwingOn);
        AtEnd(() => Glide.Stop(this));
    }

    void Press()
    {
        isOn = !isOn;
        if (isOn)
        {
            SwingOn();
            OnSwingStart?.Invoke();
            return;
        }
        swinging.Stop();
        Rest(RestTime);
    }

    void SwingOn()
    {
        if (isOn) swinging.Start(MoveSwing(), WhileRunning.Ignore);
    }

    void Rest(float time) => GoTo(0, time);

    void GoTo(int way, float time)
    {
        // The absolute value raises it equally on both sides: way 1 gives (0.185, 0.081), way -1
        // gives (-0.185, 0.081) and 0 the middle.
        Glide.LocalPlace(this, Swing, new(way * side.X, MathF.Abs(way) * side.Y), time, Ease.Linear);
        Glide.Angle(this, Swing, way * lean, time, Ease.Linear);
    }

    Steps MoveSwing()
    {
        while (true)
        {
            // Takes way 1, then -1; with four legs of 0.5 seconds, a full swing lasts 2 seconds.
            for (var way = 1; way >= -1; way -= 2)
            {
                GoTo(way, LegTime);
                yield return LegTime;
                GoTo(0, LegTime);
                yield return LegTime;
            }
        }
    }
}
