namespace Wrenfold.Extensions;

/// <summary>Coffee that is drunk sip by sip. Some time after the last but one, and overnight, the glass is full again.</summary>
public sealed class WFECoffeeRespawner : WFBehaviour
{
    const float RefillTime = 90;

    WFEFoodItem? fooditem;

    protected override void Started()
    {
        if (!Fill(out fooditem)) return;
        fooditem.OnStateChanged += HandleStateChanged;
        AtEnd(() => fooditem.OnStateChanged -= HandleStateChanged);
        SaveCare.Of(this).Settle(Refill);
    }

    void HandleStateChanged(float percent)
    {
        if (fooditem!.currentState == 0) CallLater(nameof(Refill), RefillTime);
    }

    public void Refill()
    {
        CancelCalls();
        fooditem!.currentState = fooditem.foodSprites.Count - 1;
        fooditem.UpdateSprite();
    }
}
