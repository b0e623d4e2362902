namespace Wrenfold.Extensions;

/// <summary>Turns a thing to and fro about its pivot, each swing as long as the last.</summary>
/// <param name="part">What of it swings; all of it, if not given.</param>
sealed class Swing(WFBehaviour owner, Transform? part = null)
{
    Routine? run;

    Transform Swinging => part ?? owner.Transform;

    /// <summary>From the middle first: half a swing, in half the time.</summary>
    /// <param name="delay">Seconds before every single swing.</param>
    /// <param name="each">Called when a swing begins.</param>
    public void Start(float middle, float angle, float duration, int direction, float delay, Action? each = null)
    {
        Stop();
        run = owner.Run(YSwing(middle, angle, duration, direction, delay, each));
    }

    public void Stop() => run?.Stop();

    Steps YSwing(float from, float angle, float duration, int direction, float delay, Action? each)
    {
        for (var share = 0.5f; ; share = 1, direction = -direction)
        {
            yield return delay;
            each?.Invoke();
            // A mirrored thing swings the other way.
            var to = from + angle * share * direction * (Swinging.LocalScale.X > 0 ? 1 : -1);
            for (var (begin, time) = (Clock.Now, duration * share); Clock.Now < begin + time;)
            {
                Turn(Maths.BlendAngle(from, to, (Clock.Now - begin) / time));
                yield return Wait.Frame;
            }
            // Not from where it is: a socket may just have set it upright, and it would hang askew from then on.
            Turn(from = to);
            yield return Wait.Frame;
        }
    }

    void Turn(float angle) => Swinging.LocalAngles = Swinging.LocalAngles with { Z = angle };
}
