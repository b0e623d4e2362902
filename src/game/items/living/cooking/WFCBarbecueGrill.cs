namespace Wrenfold.Custom;

/// <summary>A grill for one piece of food, which is done after a while over the coals. Anything else falls off.</summary>
public sealed class WFCBarbecueGrill : Grill
{
    /// <summary>Seconds until food is done.</summary>
    public float cookingSpeed = 10;

    /// <summary>The body: what is pressed and smokes, with the coals below its first child.</summary>
    public RObject barbecueGrillGo = new();

    readonly OneRun cooking;
    List<SpriteDisplay> coals = [];
    WFEInstantiateParticleSystem? smoke;
    WFSocket? grillSocket;
    WFEFoodItem? foodItem;

    public WFCBarbecueGrill() => cooking = new(this);

    protected override IReadOnlyList<SpriteDisplay?> Coals => coals;
    protected override WFEInstantiateParticleSystem? Smoke => smoke;

    protected override void Started()
    {
        if (barbecueGrillGo.Target is not { } body) return;
        smoke = body.FirstBelow<WFEInstantiateParticleSystem>();
        if (body.Transform.Children is [var first, ..]) coals = first.Object.AllBelow<SpriteDisplay>();
        Taps.Hear(this, body.First<WFClickableObject>(), Switch);
        if (Fill(out grillSocket))
        {
            Sockets.Hear(this, grillSocket, HandleOnReceivedObject, HandleOnRemovedObject);
            // What lay on it overnight is cooked on.
            foodItem = grillSocket.FirstChild?.Object.First<WFEFoodItem>();
        }
        ShowHeat();
    }

    protected override void TurnOnTheHeat(bool state)
    {
        base.TurnOnTheHeat(state);
        cooking.Stop();
        if (state && foodItem.Live() is { } food) cooking.Start(Check(food));
    }

    void HandleOnReceivedObject(object sender, WFDraggableObject draggable)
    {
        foodItem = draggable.Object.First<WFEFoodItem>();
        if (foodItem.Live() is not { } food) grillSocket!.DiscardAll();
        else if (isOn && !food.isCooked) cooking.Start(Check(food));
    }

    void HandleOnRemovedObject(object sender, WFDraggableObject draggable)
    {
        cooking.Stop();
        foodItem = null;
    }

    Steps Check(WFEFoodItem food)
    {
        yield return Wait.EndOfFrame;
        if (food.GetObject<WFDraggableObject>()?.Sprites is not { Enabled: true, Object.IsShown: true }) yield return Wait.Inner(WaitForFoodItemToSpawn(food));
        yield return Wait.Inner(StartCooking());
    }

    Steps StartCooking()
    {
        yield return cookingSpeed;
        foodItem.Live()?.CookFood(withParticle: false);
    }
}
