/*
 * Runs baking from the door's events: closing starts every food below the oven and holds its
 * collider, opening stops the food and releases the holds. Both handlers go through Rest first, so
 * either may run twice in a row. The food items time their own pictures; the oven only watches
 * them for its sound.
 */
namespace Wrenfold.Extensions;

/// <summary>An oven bakes as long as its door is shut, and what is in it cannot be taken.</summary>
public sealed class WFEOven : WFBehaviour
{
    const float Second = 1;

    public RComponent doorObject = new();
    public SoundClip? ovenWorkingSound;

    readonly Hold shutIn = new();
    readonly OneRun baking;
    WFEDoor? door;
    OwnedSound? ovenWorkingSoundAc;

    public WFEOven() => baking = new(this);

    protected override void Started()
    {
        ovenWorkingSoundAc = new(this, ovenWorkingSound, loop: true);
        door = doorObject.GetTarget<WFEDoor>();
        SetCollider(false);
        if (door.Live() is not { } front) return;
        front.onClosing += HandleOnClosing;
        front.onOpening += HandleOnOpening;
        AtEnd(() =>
        {
            front.onClosing -= HandleOnClosing;
            front.onOpening -= HandleOnOpening;
        });
        // As it was left last evening.
        SaveCare.Of(this).Settle(Rest).Refresh(_ => GoOn()).Resume(GoOn);
    }

    protected override void Removed() => shutIn.Release();

    void GoOn()
    {
        if (door.Live() is not { } front) return;
        if (front.isOpen) HandleOnOpening(front);
        else HandleOnClosing(front);
    }

    void HandleOnClosing(object sender)
    {
        SetCollider(false);
        // Must come before the loop, since it cancels cooking and releases the holds that the loop
        // sets up.
        Rest();
        foreach (var food in Object.AllBelow<WFECookingFoodItem>())
        {
            food.StartCooking();
            if (food.Object.First<WFPhysics>()?.DraggableCollider is { } touched) shutIn.Take(touched);
        }
        baking.Start(Bake());
    }

    /// <summary>It hums until all is done.</summary>
    Steps Bake()
    {
        // StartCooking has already queued the next picture, so IsCooking is true on the first
        // check. Checked once a second, the hum can outlast the food briefly.
        while (Object.AllBelow<WFECookingFoodItem>().Exists(static food => food.IsCooking))
        {
            ovenWorkingSoundAc?.Set(true);
            yield return Second;
        }
        ovenWorkingSoundAc?.Stop();
    }

    void HandleOnOpening(object sender)
    {
        SetCollider(true);
        Rest();
    }

    void Rest()
    {
        // Each food keeps its currState: stopped at 2, it shows picture 2 immediately when the
        // door shuts again.
        foreach (var food in Object.AllBelow<WFECookingFoodItem>()) food.CancelCooking();
        baking.Stop();
        ovenWorkingSoundAc?.Stop();
        shutIn.Release();
    }
}
