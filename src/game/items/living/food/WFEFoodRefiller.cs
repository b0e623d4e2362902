namespace Wrenfold.Extensions;

/// <summary>Makes the food beside it whole again from time to time.</summary>
public sealed class WFEFoodRefiller : Behaviour
{
    [Unsaved] public WFEFoodItem? foodItem;
    public float refillInterval = 60;

    protected override void Created()
    {
        foodItem = Object.First<WFEFoodItem>();
        WFGameManager.Instance?.eventsDispatcher.AddTimedEvent(RefillFoodItem, refillInterval, false);
    }

    protected override void Removed() => WFGameManager.Instance?.eventsDispatcher.RemoveTimedEvent(RefillFoodItem);

    public void RefillFoodItem(object sender)
    {
        if (Enabled) foodItem.Live()?.Reset(0);
    }
}
