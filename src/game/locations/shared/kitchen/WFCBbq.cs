/*
 * Cooks food on a grate with one timed coroutine for each piece, kept in cooking under its food
 * item. Listen waits for the socket reference and then subscribes to the socket and the switch;
 * Removed takes those handlers off again. Food starts its time in CookFood, either on arrival over
 * lit coals or when TurnOnTheHeat lights them under it.
 */
using Wrenfold.Extensions;

namespace Wrenfold.Custom;

/// <summary>A grill with room for several pieces of food. Each is done after its own time over the coals; anything else falls off.</summary>
public sealed class WFCBbq : Grill
{
    /// <summary>Seconds until food is done.</summary>
    public float cookingSpeed = 6;
    public RComponent rSocket = new();
    public SpriteDisplay[] coals = [];

    readonly Dictionary<WFEFoodItem, Routine> cooking = [];
    WFClickableObject? clickable;
    WFSocket? socket;
    WFEInstantiateParticleSystem? smoke;

    protected override IReadOnlyList<SpriteDisplay?> Coals => coals;
    protected override WFEInstantiateParticleSystem? Smoke => smoke;

    protected override void Started() => Run(Listen());

    Steps Listen()
    {
        smoke = Object.FirstBelow<WFEInstantiateParticleSystem>();
        clickable = Object.FirstBelow<WFClickableObject>();
        while (!rSocket.IsAssigned()) yield return Wait.Frame;
        if (rSocket.GetTarget(out socket))
        {
            socket!.OnReceivedObject += CookFood;
            socket.OnRemovedObject += HandleOnRemovedObject;
        }
        if (clickable.Live() is { } pressed) pressed.OnPointerUp += Switch;
        ShowHeat();
    }

    protected override void Removed()
    {
        if (clickable.Live() is { } pressed) pressed.OnPointerUp -= Switch;
        if (socket.Live() is not { } grate) return;
        grate.OnReceivedObject -= CookFood;
        grate.OnRemovedObject -= HandleOnRemovedObject;
    }

    protected override void TurnOnTheHeat(bool state)
    {
        base.TurnOnTheHeat(state);
        // Time already spent is lost: food taken off the heat after 4 of 6 seconds needs the full
        // 6 when the coals are lit again.
        foreach (var run in cooking.Values) run.Stop();
        cooking.Clear();
        // The food is walked through as a copy, since CookFood may discard things from the grate
        // meanwhile.
        if (!state) WFCDebugLogDisplayer.OwnPrinter("Light those coals!");
        else if (socket.Live() is not { Count: > 0 } grate) WFCDebugLogDisplayer.OwnPrinter("Put something on the grill!");
        else
            foreach (var thing in grate.DraggablesList.ToArray()) CookFood(grate, thing);
    }

    void CookFood(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFEFoodItem>() is not { } food) socket!.DiscardAll();
        else if (isOn && !food.isCooked) cooking[food] = Run(CookingDelay(food));
    }

    Steps CookingDelay(WFEFoodItem food)
    {
        // Food that has not grown yet is waited for first, so its cooking time counts only from
        // then.
        if (!HasGrown(food)) yield return Wait.Inner(WaitForFoodItemToSpawn(food));
        yield return cookingSpeed;
        // The food may have vanished during the wait.
        food.Live()?.CookFood(withParticle: false);
    }

    void HandleOnRemovedObject(object sender, WFDraggableObject draggable)
    {
        // A finished run keeps its entry until the food leaves or the heat is switched.
        if (draggable.Object.First<WFEFoodItem>() is { } food && cooking.Remove(food, out var run)) run.Stop();
    }
}
