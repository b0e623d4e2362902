namespace Wrenfold.Custom.Street;

/// <summary>Two waves side by side that run to the right without end.</summary>
public sealed class WFCStreetWaterWave : WFBehaviour
{
    const float Speed = 0.9f;

    public Transform? waterOne, waterTwo;

    /// <summary>Where a wave begins anew on the left: its own width.</summary>
    public float maxPos;

    readonly OneRun run;

    public WFCStreetWaterWave() => run = new(this);

    public void StartWaving() => run.Start(Wave());

    public void StopWaving() => run.Stop();

    Steps Wave()
    {
        while (true)
        {
            yield return Wait.Frame;
            foreach (var wave in (ReadOnlySpan<Transform>)[waterOne!, waterTwo!])
            {
                var x = wave.LocalPosition.X + Speed * Clock.FrameTime;
                wave.LocalPosition = wave.LocalPosition with { X = x >= maxPos ? x - 2 * maxPos : x };
            }
        }
    }
}
