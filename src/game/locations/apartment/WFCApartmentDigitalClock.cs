namespace Wrenfold.Custom.Apartment;

/// <summary>Shows what time it is where the child is. A press turns it dark, and the next one on again.</summary>
public sealed class WFCApartmentDigitalClock : WFBehaviour
{
    const float Minute = 60;

    public bool isOn;

    WorldText? textMesh;

    protected override void Started()
    {
        textMesh = Object.FirstBelow<WorldText>();
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), isOn, on =>
        {
            isOn = on;
            ShowTime();
        });
        Run(Refresh());
    }

    Steps Refresh()
    {
        while (true)
        {
            yield return Minute;
            ShowTime();
        }
    }

    void ShowTime()
    {
        if (textMesh.Live() is { } text) text.Text = isOn ? FormattableString.Invariant($"{Clock.Date():HH' : 'mm}") : "";
    }
}
