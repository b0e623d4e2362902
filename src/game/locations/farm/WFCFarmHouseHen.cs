namespace Wrenfold.Custom.FarmHouse;

/// <summary>Lays an egg after every third thing that she has eaten up.</summary>
public sealed class WFCFarmHouseHen : WFBehaviour
{
    const int Hunger = 3;

    [Unsaved] public WFEFoodItem? foodItem;
    [Unsaved] public WFClickSpawner? eggSpawner;
    [Unsaved] public WFHovering? hover;
    [Unsaved] public int count;

    protected override void Started()
    {
        eggSpawner = Object.FirstBelow<WFClickSpawner>();
        if ((hover = Object.FirstBelow<WFHovering>()) is not { } beak) return;
        Sockets.HearOver(this, beak, enter: Enter, exit: Leave);
        AtEnd(() => Watch(null));
    }

    void Enter(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (draggable.Object.First<WFEFoodItem>() is { } food) Watch(food);
    }

    void Leave(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (draggable.Object.First<WFEFoodItem>() is { } food) Run(Forget(food));
    }

    /// <summary>At what is let go before her she still snaps.</summary>
    Steps Forget(WFEFoodItem food)
    {
        yield return Wait.Frame;
        if (foodItem == food) Watch(null);
    }

    void Watch(WFEFoodItem? food)
    {
        if (foodItem.Live() is { } before) before.OnConsumed -= Consumed;
        foodItem = food;
        if (food != null) food.OnConsumed += Consumed;
    }

    void Consumed(object sender)
    {
        if (++count < Hunger) return;
        // With no egg left she lays the next time.
        if (eggSpawner.Live() is not { } nest || !nest.GenerateNewItemOffsetedAndDrop(0, 0)) return;
        count = 0;
        nest.SpawnedDraggable!.LieBesideOthers();
    }
}
