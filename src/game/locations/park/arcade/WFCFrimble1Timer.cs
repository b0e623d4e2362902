/*
 * Counts a turn down in steps of one second. StartTimer sets off Count, which lowers currentTime;
 * Add changes the same field while Count waits. The turn ends in Count or in StopTimer, and both
 * clear isTimerRunning before they raise onTimerFinish.
 */
using System.Globalization;

namespace Wrenfold.Custom;

/// <summary>The seconds that are left of a turn.</summary>
public sealed class WFCFrimble1Timer : WFCFrimble1Transaction
{
    public delegate void OnTimerFinishEvent(object sender);

    public event OnTimerFinishEvent? onTimerFinish;

    public WorldText? textField;

    /// <summary>Shown while nobody plays.</summary>
    public string defaultText = "";
    bool isTimerRunning;
    float currentTime;
    readonly OneRun counterRoutine;

    public WFCFrimble1Timer() => counterRoutine = new(this);

    protected override void Started() => Show(defaultText);

    public void StartTimer(float time)
    {
        WFCDebugLogDisplayer.OwnPrinter("CALLLLLEDDDD");
        if (isTimerRunning) return;
        isTimerRunning = true;
        counterRoutine.Start(Count(time));
    }

    Steps Count(float time)
    {
        // Without a text field the turn ends at once, with the event raised.
        if (textField.Live() != null)
        {
            currentTime = time;
            // The step comes before the wait: a time of 3 shows 2, 1 and 0 for a second each, then
            // defaultText.
            while (currentTime > 0)
            {
                currentTime--;
                ShowTime();
                yield return 1;
            }
        }
        Show(defaultText);
        isTimerRunning = false;
        onTimerFinish?.Invoke(this);
    }

    public void StopTimer()
    {
        if (!isTimerRunning) return;
        isTimerRunning = false;
        onTimerFinish?.Invoke(this);
        Tweens.Stop(Object, "scale");
        counterRoutine.Stop();
        Show(defaultText);
    }

    public override void Add(int value)
    {
        if (!isTimerRunning) return;
        // Count tests this field again after its wait, so 5 added at 4 makes 9, and the next tick
        // shows 8.
        currentTime = MathF.Max(0, currentTime + value);
        ShowTime();
    }

    void ShowTime() => Show(currentTime.ToString(CultureInfo.InvariantCulture));

    void Show(string text)
    {
        if (textField.Live() is { } shown) shown.Text = text;
    }
}
