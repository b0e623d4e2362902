namespace Wrenfold.Custom.Street;

/// <summary>
/// Cooks into whatever stands in its mouth: small things for a basket, soups for a bowl, the rest for a plate. Arrows choose
/// the dish, and behind the shut door one lamp a second goes out until it is done.
/// </summary>
public sealed class WFCStreetFoodieFood : WFBehaviour
{
    static readonly string[] families = ["dimsum", "ramen", "dish_15"];

    public WFClickableObject? leftArrow, rightArrow, spawnButton;

    /// <summary>Shows while it cooks, and until the last steam of its first child is gone.</summary>
    public SceneObject? particle;

    /// <summary>The place for the dishes.</summary>
    public RComponent rSocket = new();
    public SceneObject? doorOpenState;

    /// <summary>Each of its children is a lamp.</summary>
    public Transform? doorCloseState;
    public WFClickableObject? door;
    public SoundClip? makingFoodSound, foodReadySound;

    /// <summary>What is chosen, by the kind of dish.</summary>
    public SpriteDisplay? dimsumPreview, ramenPreview, otherPreview;
    public Sprite[] dimsums = [], ramens = [], others = [];

    /// <summary>They make what the pictures with the same numbers show.</summary>
    public RComponent[] dimsumSpawners = [], ramenSpawners = [], otherSpawners = [];

    readonly OneRun closing, steaming;
    (SpriteDisplay? Preview, Sprite[] Pictures, RComponent[] Spawners)[] menus = [];
    WFEClickObjectAnimation? doorFrames;
    WFSocket? mouth;
    OwnedSound? bubbling;
    LampRow? lamps;
    WorkRun? cooking;
    int selected;

    public WFCStreetFoodieFood() => (closing, steaming) = (new(this), new(this));

    /// <summary>What stands in the mouth, if it is one thing without food.</summary>
    WFDraggableObject? EmptyDish => mouth.Live() is { Count: 1, FirstChild: { } dish } && dish.Object.FirstBelow<WFEFoodItem>() == null ? dish : null;

    protected override void Started()
    {
        menus = [(dimsumPreview, dimsums, dimsumSpawners), (ramenPreview, ramens, ramenSpawners), (otherPreview, others, otherSpawners)];
        bubbling = new(this, makingFoodSound, loop: true);
        var bulbs = new List<SceneObject>();
        if (doorCloseState.Live() is { } shut)
            foreach (var lamp in shut.Children) bulbs.Add(lamp.Object);
        lamps = new(this, bulbs);
        lamps.Set(true);
        if (particle.Live() is { } effect) effect.Active = false;
        cooking = new WorkRun(this, Math.Max(1, bulbs.Count), ShowWork, Serve).Locks(leftArrow, rightArrow, spawnButton, door);
        for (var i = 0; i < bulbs.Count; i++)
        {
            var lamp = bulbs[i];
            cooking.At((float)i / bulbs.Count, () => lamp.Active = false);
        }
        Taps.Hear(this, leftArrow, () => SelectItem(-1));
        Taps.Hear(this, rightArrow, () => SelectItem(1));
        Taps.Hear(this, spawnButton, () =>
        {
            if (cooking.IsRunning || closing.IsRunning || EmptyDish is not { } dish) return;
            WFCDebugLogDisplayer.OwnPrinter($"plat :) = {dish.Name}");
            closing.Start(Begin());
        });
        RefWait.When(this, Join, rSocket);
    }

    void Join()
    {
        mouth = rSocket.GetTarget<WFSocket>()!;
        doorFrames = door.Live()?.Object.First<WFEClickObjectAnimation>();
        Sockets.Hear(this, mouth, HandleChange, HandleChange);
        // Nobody reaches through the shut door, least of all for a dish that is being cooked.
        new StateGate(this, isOpen: true).WhenOpen(mouth).Follow(doorFrames).Then(open => ShowChoice(!open));
    }

    void HandleChange(object sender, WFDraggableObject dish)
    {
        selected = 0;
        ShowChoice(false);
    }

    static int FamilyOf(WFDraggableObject? dish) => dish == null ? -1 : Array.FindIndex(families, dish.Name.ToLowerInvariant().Contains);

    void SelectItem(int dir)
    {
        if (FamilyOf(EmptyDish) is not (>= 0 and var family)) return;
        var ring = new Ring(menus[family].Pictures.Length);
        selected = dir < 0 ? ring.Previous(selected) : ring.Next(selected);
        ShowChoice(true);
    }

    void ShowChoice(bool visible)
    {
        var family = visible ? FamilyOf(EmptyDish) : -1;
        for (var i = 0; i < menus.Length; i++)
        {
            if (menus[i].Preview.Live() is not { } preview) continue;
            preview.Object.Active = i == family;
            if (i == family && selected < menus[i].Pictures.Length) preview.Sprite = menus[i].Pictures[selected];
        }
    }

    Steps Begin()
    {
        if (doorOpenState.Live() is { Active: true }) yield return Wait.Inner(doorFrames.Turn(open: false));
        if (FamilyOf(EmptyDish) >= 0) cooking!.Start();
    }

    void ShowWork(bool works)
    {
        bubbling!.Set(works);
        if (!works) lamps!.Set(true);
        if (particle.Live() is not { } effect) return;
        var steam = effect.FirstBelow<ParticleEffect>(inactiveToo: true);
        if (works)
        {
            steaming.Stop();
            effect.Active = true;
            steam?.Play();
        }
        else
        {
            steam?.Stop();
            steaming.Start(Vanish(effect, steam));
        }
    }

    static Steps Vanish(SceneObject effect, ParticleEffect? steam)
    {
        while (steam.Live() is { IsPlaying: true }) yield return Wait.Frame;
        effect.Active = false;
    }

    void Serve()
    {
        if (EmptyDish is not { } dish || FamilyOf(dish) is not (>= 0 and var family) || selected >= menus[family].Spawners.Length) return;
        var place = dish.Sprites?.Object.AllBelow<WFSocket>().Find(static one => one.socketTag.name == WFEFoodItem.Plate && one.Count == 0);
        if (place == null || menus[family].Spawners[selected].GetTarget<WFClickSpawner>() is not { } spawner || !spawner.GenerateNewItem()) return;
        place.Receive(spawner.SpawnedDraggable!);
        WFCDebugLogDisplayer.OwnPrinter("Spawned food :)");
        WFSoundManager.Instance?.Play(foodReadySound, is3D: true, target: Transform);
        ShowChoice(false);
    }
}
