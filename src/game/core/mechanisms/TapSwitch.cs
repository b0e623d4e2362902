namespace Wrenfold.Core;

/// <summary>
/// Turns something on and off with each tap: a lamp, a fan, a radio. The owner keeps the state in a field that is saved.
/// <code>power = new(this, Object.First&lt;IInput>(), isOn, on => humming.Set(isOn = on), _ => click.Play());</code>
/// </summary>
public sealed class TapSwitch
{
    readonly Action<bool> show;
    readonly Action<bool>? turned;

    /// <param name="isOn">How it was left; what always begins dark says false.</param>
    /// <param name="show">Shows a state: now, and after each change.</param>
    /// <param name="turned">What only a change brings: a click, a puff. Never at the start.</param>
    public TapSwitch(WFBehaviour owner, IInput? input, bool isOn, Action<bool> show, Action<bool>? turned = null, TapMoment moment = TapMoment.Press)
    {
        (this.show, this.turned, On) = (show, turned, isOn);
        Taps.Hear(owner, input, Toggle, moment);
        show(isOn);
    }

    public bool On { get; private set; }

    public void Toggle() => Set(!On);

    /// <param name="silent">Without what a change brings.</param>
    public void Set(bool on, bool silent = false)
    {
        if (on == On) return;
        On = on;
        show(on);
        if (!silent) turned?.Invoke(on);
    }
}
