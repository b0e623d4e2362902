/*
 * Cooks several pieces of food at once, with one timer for each in the cooking dictionary. A timer
 * starts when food lands on lit coals, or for all food lying there when they are lit; it stops
 * when the food is taken off or the heat is switched. Started waits for rSocket, then Join hooks
 * up the socket and the tap.
 */
namespace Wrenfold.Custom;

/// <summary>A grill with room for several pieces of food. Each is done after its own time over the coals; anything else falls off.</summary>
public abstract class FoodGrill : Grill
{
    /// <summary>Seconds until food is done.</summary>
    public float cookingSpeed = 6;
    public RComponent rSocket = new();
    public SpriteDisplay[] coals = [];

    readonly Dictionary<WFEFoodItem, Routine> cooking = [];
    WFSocket? socket;
    WFEInstantiateParticleSystem? smoke;

    protected override IReadOnlyList<SpriteDisplay?> Coals => coals;
    protected override WFEInstantiateParticleSystem? Smoke => smoke;

    protected override void Started()
    {
        smoke = Object.FirstBelow<WFEInstantiateParticleSystem>();
        RefWait.When(this, Join, rSocket);
    }

    void Join()
    {
        socket = rSocket.GetTarget<WFSocket>();
        Sockets.Hear(this, socket, CookFood, HandleOnRemovedObject);
        Taps.Hear(this, Object.FirstBelow<WFClickableObject>(), Switch, TapMoment.Release);
        // Comes last: if isOn was left true, this calls TurnOnTheHeat, which reads socket and
        // starts the food already there.
        ShowHeat();
    }

    protected override void TurnOnTheHeat(bool state)
    {
        base.TurnOnTheHeat(state);
        // Time over the coals is not kept: food put out after 4 of 6 seconds needs the full 6 when
        // relit.
        foreach (var run in cooking.Values) run.Stop();
        cooking.Clear();
        // The loop below runs over a copy, because CookFood may discard what is on the socket and
        // so change the list.
        if (!state) WFCDebugLogDisplayer.OwnPrinter("Light those coals!");
        else if (socket.Live() is not { Count: > 0 } grate) WFCDebugLogDisplayer.OwnPrinter("Put something on the grill!");
        else
            foreach (var thing in grate.DraggablesList.ToArray()) CookFood(grate, thing);
    }

    void CookFood(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFEFoodItem>() is not { } food)
        {
            WFCDebugLogDisplayer.OwnPrinter("I wouldn't recommend eating this :(", this);
            socket!.DiscardAll();
            return;
        }
        if (!isOn) return;
        WFCDebugLogDisplayer.OwnPrinter("Prepare for a treat :)", this);
        if (!food.isCooked) cooking[food] = Run(CookingDelay(food));
    }

    Steps CookingDelay(WFEFoodItem food)
    {
        if (!HasGrown(food)) yield return Wait.Inner(WaitForFoodItemToSpawn(food));
        // Counted only once the food has grown to full size.
        yield return cookingSpeed;
        food.Live()?.CookFood(withParticle: false);
    }

    void HandleOnRemovedObject(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFEFoodItem>() is { } food && cooking.Remove(food, out var run)) run.Stop();
    }
}
