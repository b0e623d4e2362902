namespace Wrenfold.Custom;

/// <summary>Orders its dish from a food machine, which puts it onto the plate behind its shut door.</summary>
public sealed class WFCPreschoolDishButton : WFInteractive
{
    public RComponent rFoodStateMachine = new();

    /// <summary>The spawner of what it serves.</summary>
    public RObject rPool = new();
    public RComponent rDishSocket = new();
    public RObject rMachineDoor = new();
    public bool winterDish;
    public Sprite? onSprite, offSprite;

    /// <summary>What flies up when a meal is served.</summary>
    public RComponent rPart = new();

    bool IsShut => rMachineDoor.Target?.First<WFEClickObjectAnimation>() is not { } door || door is { index: 0, isPlaying: false };

    WFClickSpawner? Pool => rPool.Target?.First<WFClickSpawner>();

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (!IsShut || Pool is not { AvailItemsCount: > 0 }) return;
        if (rDishSocket.GetTarget<WFSocket>() is not { Count: 1, FirstChild: { } plate } || FoodPlaceOf(plate) is not { } foodSocket) return;
        if (rFoodStateMachine.GetTarget<WFCPreschoolFoodMachineState>() is not { IsWorking: false } machine) return;
        foreach (var meal in foodSocket.DraggablesList.ToArray())
            if (meal.Object.Has<WFEFoodItem>()) meal.DestroyMe();
        machine.StartSpawn(this, foodSocket);
    }

    /// <summary>Of a pile of plates the top one is served.</summary>
    static WFSocket? FoodPlaceOf(WFDraggableObject plate)
    {
        var top = plate.Object.First<WFEStackable>()?.GetLastMember().Object ?? plate.Object;
        return top.AllBelow<WFSocket>().Find(static place => place.socketTag.name == WFEFoodItem.Plate);
    }

    /// <summary>The machine has finished: the meal comes onto the plate, wherever that is by now.</summary>
    public void SpawnFood(WFSocket foodSocket)
    {
        ShowWorking(false);
        rPart.GetTarget<WFEInstantiateParticleSystem>()?.Play();
        if (foodSocket.Live() == null || Pool is not { } pool || !pool.GenerateNewItem()) return;
        var meal = pool.SpawnedDraggable!;
        // Made on its plate, it does not fly in through the shut door.
        meal.WorldPosition = foodSocket.WorldPosition;
        // A whole cake leaves no room on its plate.
        if (!foodSocket.Receive(meal)) meal.DestroyMe();
    }

    internal void ShowWorking(bool isOn)
    {
        if (Object.First<SpriteDisplay>() is { } picture) picture.Sprite = isOn ? onSprite : offSprite;
    }
}
