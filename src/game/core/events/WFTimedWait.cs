namespace Wrenfold.Core;

/// <summary>A wait that a test, or <see cref="Break"/>, can cut short: <c>yield return new WFTimedWait(2, seen)</c>.</summary>
public sealed class WFTimedWait(float time, Func<bool>? breakCallback = null)
{
    float targetTime = Clock.Now + time;

    public bool keepWaiting => !(breakCallback?.Invoke() ?? false) && Clock.Now < targetTime;

    public void Break() => targetTime = Clock.Now;

    public static implicit operator Wait(WFTimedWait wait) => Wait.Until(() => !wait.keepWaiting);
}
