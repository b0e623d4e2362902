namespace Wrenfold.Custom.FireStation;

/// <summary>The grill of a whole fire brigade, with a lamp that tells whether it burns.</summary>
public sealed class WFCFireStationBBQ : FoodGrill
{
    public SceneObject? lamp;

    protected override void Started()
    {
        base.Started();
        // Else it would sweep down all that lies there.
        RefWait.When(this, () => SocketFilter.Refuse(this, rSocket.GetTarget<WFSocket>()!, static thing => !thing.Object.Has<WFEFoodItem>()), rSocket);
    }

    protected override void TurnOnTheHeat(bool state)
    {
        base.TurnOnTheHeat(state);
        if (lamp.Live() is { } shown) shown.Active = state;
    }
}
