namespace Wrenfold.Core;

/// <summary>The presents that wait once a day.</summary>
[Record]
public sealed class DailyGifts
{
    /// <summary>How many have been collected.</summary>
    public int currentWeekDay;

    /// <summary>When the last one was, as <see cref="DateTime.ToBinary"/> gives it; 0 = never.</summary>
    public long lastYearDay;

    /// <summary>Tells how many were collected so far.</summary>
    public event Action<int>? OnNewDay;

    public bool IsNewDay()
    {
        // A last time that lies more than a week ahead comes from a clock that was wrong.
        if (lastYearDay != 0 && (Clock.Date() - Dates.Read(lastYearDay)).TotalDays is > -7 and < 1) return false;
        OnNewDay?.Invoke(currentWeekDay);
        return true;
    }

    public void CollectDay()
    {
        currentWeekDay++;
        lastYearDay = Clock.Date().ToBinary();
    }
}
