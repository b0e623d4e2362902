namespace Wrenfold.Custom;

/// <summary>The finger that drags the map also presses its pins: a quick tap means the nearest one.</summary>
public sealed class GPSForwardClickableTap : WFInteractive
{
    const float LongestTap = 0.2f, Roll = 0.25f;

    float downTime;
    Vector2 initial;
    public float minRadius = 1;
    [Unsaved] GPSMapGameHandler[] mapButtons = [];

    protected override void Started() => mapButtons = [.. Object.AllBelow<GPSMapGameHandler>()];

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        base.OnPointerDown(sender, position);
        initial = position;
        downTime = Clock.Now;
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        base.OnPointerUp(sender, position);
        if (downTime <= Clock.Now - LongestTap || Vector2.Distance(position, initial) >= Roll) return;
        if (mapButtons.MinBy(one => Vector2.Distance(one.WorldPosition, position)) is not { } nearest) return;
        if (Vector2.Distance(nearest.WorldPosition, position) >= minRadius || nearest.gameButton.Live() is not { } button) return;
        button.SimulatePointerDown(position);
        button.SimulatePointerUp(position);
    }
}
