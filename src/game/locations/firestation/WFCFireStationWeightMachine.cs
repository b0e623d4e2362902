/*
 * Draws a random value whenever something lands on the plate and swings the needle to it over one
 * second, then sets it back to zero at once when the plate is left.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>A scale that shows something else each time.</summary>
public sealed class WFCFireStationWeightMachine : WFBehaviour
{
    const float Lightest = 13.3f, Heaviest = 217, Time = 1;

    /// <summary>Its needle.</summary>
    public RObject machineArrow = new();

    /// <summary>What it shows.</summary>
    public float randomAngle;

    protected override void Started()
    {
        var swinging = new OneRun(this);
        // Whoever stood on it may have left from the tray to another place.
        Turn(Object.First<WFSocket>() is { Count: > 0 } ? randomAngle : 0);
        WFBehaviour.DelegateDraggable weigh = (_, _) =>
        {
            randomAngle = Chance.Float(Lightest, Heaviest);
            swinging.Start(ArrowAnimation());
        }, leave = (_, _) =>
        {
            swinging.Stop();
            Turn(0);
        };
        if (Object.First<WFSocket>() is not { } plate) return;
        Sockets.Hear(this, plate, weigh, leave);
        SaveCare.Of(this).Settle(() =>
        {
            // randomAngle keeps the last draw after the plate is cleared, so without this check
            // the needle of an empty scale would jump back to it.
            if (!swinging.IsRunning) return;
            swinging.Stop();
            Turn(randomAngle);
        });
    }

    Steps ArrowAnimation()
    {
        for (var time = 0f; time < Time; time += Clock.FrameTime)
        {
            Turn(randomAngle * time / Time);
            yield return Wait.Frame;
        }
        // The loop ends once time reaches Time, so its last frame falls short: at 0.98 s a draw of
        // 100 shows 98.
        Turn(randomAngle);
    }

    void Turn(float angle)
    {
        if (machineArrow.Target is { } needle) needle.Transform.LocalAngles = new(0, 0, -angle);
    }
}
