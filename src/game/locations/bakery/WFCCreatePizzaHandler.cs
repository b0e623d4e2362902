namespace Wrenfold.Custom.Bakery;

/// <summary>
/// A pizza. It takes whatever is put on it, comes out of the oven baked, and is eaten slice by slice. When all is eaten, it
/// is dough again and lies where it began.
/// </summary>
public sealed class WFCCreatePizzaHandler : WFInteractive
{
    [Record]
    public sealed class Recipe
    {
        public List<string> ingredientsRequired = [], ingredientsNotRequired = [];
    }

    /// <summary>How a baked pizza looks, whole and with fewer and fewer slices.</summary>
    [Record]
    public sealed class FoodSprites
    {
        public string name = "";
        public List<Sprite> foodSprites = [];
    }

    public delegate void PizzaEvent(WFCCreatePizzaHandler pizza);

    public event PizzaEvent? OnPizzaCooked;

    public const string stoveSocketTag = @"Kitchen\Stowe";

    const int Slices = 6;

    /// <summary>What can lie on it, by name; the first child is the dough. Each of the others has one part for each slice.</summary>
    public SceneObject? toppings;

    /// <summary>What hands out the slices, by the ingredients that it serves.</summary>
    public SceneObject? spawners;

    /// <summary>Takes what is put onto it.</summary>
    public WFSocket? socket;
    public List<Recipe> recipes = [];
    public List<FoodSprites> foodSprites = [];
    public bool cooked;
    public List<string> ingredients = [];

    /// <summary>How many of its slices have left play.</summary>
    public int slicesEaten;

    /// <summary>White, or the colour of a burnt one.</summary>
    public Color slicesTint = Color.White;

    /// <summary>Where it was cut, with one part for each slice.</summary>
    public SceneObject? cuts;

    [Unsaved] public WFEFoodItem? foodItem;

    /// <summary>The identities of the slices that were taken and not eaten yet.</summary>
    [Stored] List<int> slicesOut = [];

    readonly List<WFDraggableObject> _slices = [];
    readonly Hold inOven = new(), emptied = new();
    string _mainIngredient = "";

    WFDraggableObject Pizza => GetObject<WFDraggableObject>()!;

    /// <summary>How many slices nobody has taken yet.</summary>
    int SlicesLeft => cooked && Spawner is { } spawner ? Math.Max((short)0, spawner.itemsLeft) : Slices;

    WFClickSpawner? Spawner => Spawners().Find(static one => one.canSpawn);

    /// <summary>All that can lie on it.</summary>
    IEnumerable<Transform> Layers
    {
        get
        {
            if (toppings.Live() is not { } all) yield break;
            foreach (var layer in all.Transform.Children) yield return layer;
        }
    }

    protected override void Started()
    {
        AtEnd(inOven.Release);
        AtEnd(emptied.Release);
        Sockets.Hear(this, socket, Socket_OnReceivedObject);
        foodItem = Object.First<WFEFoodItem>();
        Things.Hear(this, Pizza, gone: HandleDestroy);
        if (cooked) RebuildCookedPizza();
        else if (spawners.Live() is { } shut) shut.Active = false;
        // The slices on the table may come after it.
        if (cooked) SaveCare.Of(this).Refresh(FindSlices, delay: 0.5f);
    }

    protected override void Removed()
    {
        base.Removed();
        foreach (var spawner in Spawners()) spawner.OnDraggableSpawned -= HandleSlice;
        ForgetSlices();
    }

    List<WFClickSpawner> Spawners() => spawners.Live()?.AllBelow<WFClickSpawner>(inactiveToo: true) ?? [];

    /// <summary>Whether something on it shows that.</summary>
    public bool AddIngredient(string? name)
    {
        if (string.IsNullOrEmpty(name)) return false;
        if (name.Contains('(')) name = name.Replace(" ", "").Split('(')[0];
        ingredients.Add(name);
        foreach (var topping in Layers)
        {
            if (!topping.Name.Contains(name, StringComparison.Ordinal)) continue;
            topping.Object.Active = true;
            return true;
        }
        return false;
    }

    /// <summary>The first recipe of which there is anything decides, and in it the last ingredient that is there.</summary>
    public bool SearchRecipe()
    {
        foreach (var recipe in recipes)
        {
            if (recipe.ingredientsRequired.FindLast(ingredients.Contains) is not { } main) continue;
            _mainIngredient = main;
            return true;
        }
        return false;
    }

    public void CookPiza()
    {
        if (_mainIngredient == "") return;
        var wasCooked = cooked;
        foreach (var look in foodSprites)
            if (look.name.Contains(_mainIngredient, StringComparison.Ordinal)) Cook(look);
        if (!cooked) return;
        if (spawners.Live() is { } shut) shut.Active = false;
        foreach (var spawner in Spawners())
        {
            var serves = _mainIngredient.Contains(spawner.Name, StringComparison.Ordinal);
            Serve(spawner, serves);
            if (!serves) continue;
            if (!wasCooked) spawner.itemsLeft = Slices;
            spawner.OnDraggableSpawned += HandleSlice;
        }
        ShowSlices();
    }

    void Cook(FoodSprites look)
    {
        if (foodItem.Live() is { } food)
        {
            food.foodSprites = look.foodSprites;
            food.Reset(0);
        }
        cooked = true;
        // What was just put on it goes home.
        socket.Live()?.DestroyAll();
        OnPizzaCooked?.Invoke(this);
    }

    void Serve(WFClickSpawner spawner, bool on)
    {
        spawner.OnDraggableSpawned -= HandleSlice;
        spawner.canSpawn = on;
        if (spawner.Object.First<WFClickableObject>() is { } button) button.actAsBackground = !on;
        if (spawner.Object.First<BoxCollider>() is { } area) area.Enabled = on;
    }

    /// <summary>What nobody has taken yet, with all that lies on it.</summary>
    void ShowSlices()
    {
        var left = SlicesLeft;
        if (cooked && foodItem.Live() is { } food)
        {
            food.currentState = left - 1;
            food.UpdateSprite();
        }
        foreach (var topping in Layers) ShowSlices(topping, left);
        if (cuts.Live() is not { } lines) return;
        lines.Active = cooked;
        ShowSlices(lines.Transform, left);
    }

    static void ShowSlices(Transform layer, int left)
    {
        for (var i = 0; i < layer.Children.Count; i++) layer.Children[i].Object.Active = i < left;
    }

    void HandleSlice(object sender, WFDraggableObject slice)
    {
        foreach (var topping in Layers)
            foreach (var part in slice.Object.AllBelow<Transform>(inactiveToo: true))
                if (part.Name == topping.Name) part.Object.Active = topping.Object.Active;
        if (slicesTint != Color.White) slice.Sprites?.TintColors(slicesTint);
        slice.Physics.Refit();
        Watch(slice);
        slicesOut.Add((int)slice);
        ShowSlices();
        if (SlicesLeft > 0) return;
        ToggleFoodVisibility(false);
        // Where nothing is seen there is room for the next one, though somebody still eats.
        if (Pizza.CurrentSocketParent?.Remove(Pizza) == true) Pizza.DropSilently();
    }

    void Watch(WFDraggableObject slice)
    {
        if (_slices.Contains(slice)) return;
        _slices.Add(slice);
        slice.OnDestroyEvent += HandleSliceGone;
    }

    void HandleSliceGone(object sender)
    {
        var slice = (WFDraggableObject)sender;
        slice.OnDestroyEvent -= HandleSliceGone;
        _slices.Remove(slice);
        slicesOut.Remove((int)slice);
        if (++slicesEaten >= Slices) Pizza.DestroyMe();
    }

    void ForgetSlices()
    {
        foreach (var slice in _slices) slice.OnDestroyEvent -= HandleSliceGone;
        _slices.Clear();
    }

    /// <summary>Slices that lay about in the evening count on. Of an empty board nobody has anything: there is new dough in the morning.</summary>
    void FindSlices(bool isNew)
    {
        if (!cooked) return;
        if (isNew && SlicesLeft == 0)
        {
            // Shared out in another place, it goes home from there.
            if (Object.First<WFShareItem>()?.IsFromThisGame() == false)
            {
                Pizza.DestroyMe();
                return;
            }
            HandleDestroy(this);
            Pizza.ResetToInitialPosition(true);
            return;
        }
        if (Spawner is not { } spawner || WFPoolManager.Instance is not { } pool) return;
        foreach (var slice in pool.InPlay(spawner.templatesToSpawn).ToArray())
            if (slicesOut.Contains((int)slice)) Watch(slice);
        slicesOut = [.. _slices.Select(static slice => (int)slice)];
        slicesEaten = Slices - SlicesLeft - slicesOut.Count;
        if (slicesEaten >= Slices) Pizza.DestroyMe();
    }

    public void Reset()
    {
        if (toppings.Live() is { Transform.Children: [var dough, ..] } all)
        {
            if (foodItem.Live() is { } food && dough.Object.First<SpriteDisplay>()?.Sprite is { } raw) food.foodSprites = [raw, raw];
            foreach (var topping in all.Transform.Children) topping.Object.Active = false;
        }
        _mainIngredient = "";
        inOven.Release();
        ingredients = [];
        if (spawners.Live() is { } shut) shut.Active = false;
        foreach (var spawner in Spawners()) Serve(spawner, false);
        cooked = false;
        slicesEaten = 0;
        slicesTint = Color.White;
        foodItem.Live()?.Reset(0);
        // What is still lying about is nobody's any more.
        ForgetSlices();
        slicesOut = [];
        ShowSlices();
        ToggleFoodVisibility(false);
    }

    public void CutPizza() { }

    /// <summary>An empty board is neither seen nor touched.</summary>
    public void ToggleFoodVisibility(bool show)
    {
        foreach (var name in (ReadOnlySpan<string>)["food_sprite", "woodplate_sprite"])
            if (Object.AllBelow<Transform>(inactiveToo: true).Find(part => part.Name == name) is { } picture) picture.Object.Active = show;
        emptied.Release();
        if (!show && Pizza.Physics.DraggableCollider is { } touched) emptied.Take(touched);
        if (!show && socket.Live() is { } top) emptied.Take(top);
    }

    public void RebuildCookedPizza()
    {
        SearchRecipe();
        CookPiza();
        if (spawners.Live() is { } open) open.Active = Object.FirstAbove<WFSocket>()?.socketTag.name != stoveSocketTag;
        if (slicesTint != Color.White) Pizza.Sprites?.TintColors(slicesTint);
        if (SlicesLeft == 0) ToggleFoodVisibility(false);
    }

    void HandleDestroy(object sender)
    {
        Reset();
        ToggleFoodVisibility(true);
    }

    void Socket_OnReceivedObject(object sender, WFDraggableObject topping)
    {
        if (cooked) ((WFSocket)sender).Discard(topping);
        else AddIngredient(topping.Name);
        topping.DestroyMe();
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket place)
    {
        base.OnOverSocketRecieve(sender, place);
        if (place.socketTag.name != stoveSocketTag || inOven.IsOn || socket.Live() is not { } top) return;
        inOven.Take(top);
        if (top.Collider is { } area) inOven.Take(area);
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket place)
    {
        base.OnRemovedFromSocket(sender, place);
        if (place.socketTag.name != stoveSocketTag) return;
        if (cooked && spawners.Live() is { } open) open.Active = true;
        inOven.Release();
    }
}
