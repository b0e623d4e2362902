/*
 * Turns the hand without pause, and a callback from that spin draws a random child of the dot
 * group, whose sprite ShowDot enables while it disables the others.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>A radar. Each sweep of its hand finds something else.</summary>
public sealed class WFCFireStationRadar : WFBehaviour
{
    const float Sweep = 5;

    public Transform? radarhand;

    /// <summary>All that it may find.</summary>
    public Transform? reddotgroup;
    public int lastDotEnabled;

    protected override void Started()
    {
        ShowDot();
        // At 5 seconds a turn this is 72 degrees a second.
        new Spin(this, radarhand, 360 / Sweep, GenerateRandomDot).Set(true);
    }

    void GenerateRandomDot()
    {
        if (reddotgroup.Live() is not { Children.Count: > 0 and var count }) return;
        lastDotEnabled = Chance.Int(0, count);
        ShowDot();
    }

    void ShowDot()
    {
        if (reddotgroup.Live() is not { } dots) return;
        // An index that no child has leaves each dot dark.
        for (var i = 0; i < dots.Children.Count; i++)
            if (dots.Children[i].Object.FirstBelow<SpriteDisplay>() is { } dot) dot.Enabled = i == lastDotEnabled;
    }
}
