namespace Wrenfold.Core;

/// <summary>
/// Turns something steadily for as long as it is on: blades, a wheel, the hand of a radar. It stops where it is, and a save
/// finds it upright.
/// <code>blades = new(this, fan, -300);
/// blades.Set(isOn);</code>
/// </summary>
public sealed class Spin
{
    readonly Transform? thing;
    readonly float speed;
    readonly Action? round;
    readonly OneRun run;

    /// <param name="speed">Degrees a second, counter-clockwise.</param>
    /// <param name="round">After each whole turn.</param>
    public Spin(WFBehaviour owner, Transform? thing, float speed, Action? round = null)
    {
        (this.thing, this.speed, this.round, run) = (thing, speed, round, new(owner));
        SaveCare.Of(owner).Settle(() =>
        {
            if (run.IsRunning) Turn(0);
        });
    }

    public void Set(bool on)
    {
        if (on) run.Start(Turning(), WhileRunning.Ignore);
        else run.Stop();
    }

    void Turn(float angle)
    {
        if (thing.Live() is { } turned) turned.LocalAngles = turned.LocalAngles with { Z = angle };
    }

    Steps Turning()
    {
        while (thing.Live() is { } turned)
        {
            for (var angle = turned.LocalAngles.Z % 360; MathF.Abs(angle) < 360; angle += speed * Clock.FrameTime)
            {
                Turn(angle);
                yield return Wait.Frame;
            }
            Turn(0);
            round?.Invoke();
        }
    }
}
