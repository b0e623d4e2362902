namespace Wrenfold.Custom;

/// <summary>Columns of bars that dance up and down for a while when they are tapped.</summary>
public sealed class WFCMallWaveEffect : TapReaction
{
    [Record]
    public struct Column
    {
        /// <summary>The bars, from below.</summary>
        public SceneObject[] rows;
    }

    public Column[] columns = [];

    /// <summary>Seconds of the whole dance, and of each step.</summary>
    public float duration = 10, delay = 0.1f;
    public bool isPlaying;

    /// <summary>A day may have ended in the middle of it.</summary>
    protected override void Started()
    {
        if (isPlaying) Stop();
    }

    protected override void Removed()
    {
        base.Removed();
        StopAll();
    }

    protected override void Tapped(Vector2 position) => Play();

    public void Play()
    {
        if (isPlaying) return;
        isPlaying = true;
        PlayColumns();
        Run(StartStop());
    }

    Steps StartStop()
    {
        yield return duration;
        Stop();
    }

    public void Stop()
    {
        StopAll();
        isPlaying = false;
        foreach (var column in columns)
            foreach (var bar in column.rows ?? [])
                if (bar.Live() != null) bar.Active = true;
    }

    public void PlayColumns()
    {
        foreach (var column in columns)
        {
            if (column.rows is not [var lowest, ..] rows) continue;
            if (lowest.Live() != null) lowest.Active = true;
            if (rows.Length > 1) Run(PlayRows(rows, 1));
        }
    }

    /// <summary>Wanders about by chance: what it leaves downwards is lit, what it leaves upwards is dark.</summary>
    Steps PlayRows(SceneObject[] rows, int i)
    {
        while (true)
        {
            yield return delay;
            var falls = Chance.Value <= 0.5f;
            if (rows[i].Live() != null) rows[i].Active = falls;
            i = Math.Clamp(falls ? i - 1 : i + 1, 0, rows.Length - 1);
        }
    }
}
