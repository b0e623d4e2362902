namespace Wrenfold.Custom.FireStation;

/// <summary>The grill of a whole fire brigade, with a lamp that tells whether it burns.</summary>
public sealed class WFCFireStationBBQ : FoodGrill
{
    public SceneObject? lamp;

    protected override void TurnOnTheHeat(bool state)
    {
        base.TurnOnTheHeat(state);
        if (lamp.Live() is { } shown) shown.Active = state;
    }
}
