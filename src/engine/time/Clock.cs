namespace Wrenfold.Engine;

/// <summary>Game time: it starts at 0 with the process, advances by one frame at a time and never goes back.</summary>
public static class Clock
{
    public const int FramesASecond = 30;

    /// <summary>The length of a frame. Many amounts of the game are per frame on purpose, so it never varies.</summary>
    public const float Frame = 1f / FramesASecond;

    /// <summary>Small enough to count as "now", so that 0.1 s are always three frames.</summary>
    internal const double Tolerance = 0.0001;

    static readonly long begin = System.Diagnostics.Stopwatch.GetTimestamp();

    public static float Now => (float)Exact;

    internal static double Exact { get; private set; }

    /// <summary>How much game time passes in this frame.</summary>
    public static float FrameTime => Frame * Scale;

    /// <summary>0 stops game time, waits, tweens, delayed calls and physics; frame steps go on.</summary>
    public static float Scale { get; set; } = 1;

    public static int FrameNumber { get; private set; }

    /// <summary>Seconds of real time since the process started.</summary>
    public static double RealNow => System.Diagnostics.Stopwatch.GetElapsedTime(begin).TotalSeconds;

    /// <summary>The date and time on the wall. Tests set it.</summary>
    public static Func<DateTime> Date { get; set; } = static () => DateTime.Now;

    internal static bool Reached(double due) => Exact + Tolerance >= due;

    /// <summary>Time itself runs on.</summary>
    internal static void Reset() => (Scale, Date) = (1, static () => DateTime.Now);

    internal static void Advance()
    {
        FrameNumber++;
        Exact += Scale / (double)FramesASecond;
    }
}
