namespace Wrenfold.Custom.FireStation;

/// <summary>A rack for two weights, one above the other. The lower one comes first, and leaves last.</summary>
public sealed class WFCFireStationGymWeight : WFBehaviour
{
    /// <summary>The lower place, and the upper one.</summary>
    public WFSocket? socket1, socket2;

    /// <summary>Show which of them is taken.</summary>
    public SpriteDisplay? sprite1, sprite2;

    protected override void Started()
    {
        // A weight can be put up only after the one below it, which stays until the upper one is gone.
        new StateGate(this).WhenOpen(socket2).Follow(socket1).Then(isTaken => Show(sprite1, isTaken));
        var hold = new Hold();
        AtEnd(hold.Release);
        new StateGate(this).Follow(socket2).Then(isTaken =>
        {
            Show(sprite2, isTaken);
            hold.Release();
            if (isTaken && socket1.Live()?.FirstChild.Live() is { } lower) hold.Take(lower);
        });
    }

    static void Show(SpriteDisplay? mark, bool isTaken)
    {
        if (mark.Live() is { } shown) shown.Enabled = isTaken;
    }
}
