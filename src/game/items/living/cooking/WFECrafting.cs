namespace Wrenfold.Extensions;

/// <summary>
/// A container to mix in. What is let go over it flies in, liquids pour as long as they are held there. Once a recipe has all
/// it needs, its result shows, and nothing more goes in until somebody empties the container.
/// </summary>
public sealed class WFECrafting : WFBehaviour
{
    /// <summary>What colour the filling takes: that of what comes in, one of the recipe's own, or none.</summary>
    public enum IngredientTintType { AutoTint, Color, NoTint }

    public delegate void DelegateCrafter(WFECrafting crafting, string result);

    [Record]
    public struct Effect
    {
        public SceneObject? go;
        public SoundClip? audio;
        public float length;
    }

    [Record]
    public sealed class Ingredient
    {
        /// <summary>Things whose names contain this are meant.</summary>
        public string name = "";
        public bool liquid;
        public IngredientTintType type;
        public Color tint = Color.White;
        public bool gotit;

        /// <summary>Where a stream leaves the picture of a liquid, and how far beside the container that is held. Without one it is the top of whatever it comes in.</summary>
        public Vector2 psOffset;

        public bool IsIn(string text) => name != "" && text.Contains(name, StringComparison.OrdinalIgnoreCase);
    }

    [Record]
    public sealed class Recipe
    {
        public string name = "";
        public SceneObject? result;
        public Effect effect;
        public Ingredient[] ingredients = [];
    }

    const float FlightSpeed = 2.5f, ArcHeight = 0.5f, LowPitch = 0.25f;

    /// <summary>In degrees, and in degrees a second.</summary>
    const float Leaning = 90, FlowsFrom = 63, LeanSpeed = 108, RightingSpeed = 234;

    /// <summary>How far from the container a finger may be that still pours.</summary>
    const float Reach = 1.3f;

    public event DelegateCrafter? OnIngredientReceive, OnRecipeComplete;

    public SoundClip? throwingReceiveSound, pouringReceiveSound;
    public bool canCraft = true;

    /// <summary>What is seen of the content.</summary>
    public SceneObject? fillObject;

    /// <summary>Where a liquid is held to pour.</summary>
    public Vector2 snapLiquidTo;

    /// <summary>Have the effects of what splashes in, and of what runs in.</summary>
    public SceneObject? solidParticleSystem, liquidParticleSystem;

    /// <summary>For recipes without one of their own.</summary>
    public Effect globalEffect;
    public WFHovering? hovering;
    public Recipe[] recipes = [];

    /// <summary>What is poured here, and whether it still shall be.</summary>
    readonly Dictionary<WFDraggableObject, bool> spinners = [];
    readonly OneRun pouring, effects;
    OwnedSound? throwingAc, pouringAc;
    ParticleEffect? psSolid, psLiquid;

    /// <summary>The number of the finished one, from 1; 0 for none.</summary>
    [Stored] int made;

    public WFECrafting() => (pouring, effects) = (new(this), new(this));

    protected override void Created()
    {
        hovering = Object.FirstOwn<WFHovering>(inactiveToo: true);
        if (snapLiquidTo == Vector2.Zero) snapLiquidTo = new(-0.02f, 0.48f);
        Sockets.HearOver(this, hovering, enter: OnDraggableEnter, exit: OnDraggableLeave, drop: OnDraggableDrop);
    }

    protected override void Started()
    {
        (throwingAc, pouringAc) = (new(this, throwingReceiveSound), new(this, pouringReceiveSound, loop: true));
        if (IsEmptyInventory() && canCraft) fillObject.Live()?.Active = false;
        globalEffect.go.Live()?.Active = false;
        foreach (var recipe in recipes) recipe.effect.go.Live()?.Active = false;
        (psSolid, psLiquid) = (EffectOf(solidParticleSystem), EffectOf(liquidParticleSystem));
        SaveCare.Of(this).Settle(StopPouring);
    }

    protected override void Removed()
    {
        StopPouring();
        ResetAll();
        ResetLastRecipe();
    }

    static ParticleEffect? EffectOf(SceneObject? holder) =>
        holder.Live() is { } place ? place.FirstBelow<WFEInstantiateParticleSystem>()?.particleSys ?? place.FirstBelow<ParticleEffect>() : null;

    static void StopPs(ParticleEffect? effect)
    {
        effect.Live()?.Stop();
        effect.Live()?.Clear();
    }

    public bool IsEmptyInventory() => !Array.Exists(recipes, static recipe => Array.Exists(recipe.ingredients, static one => one.gotit));

    public void ClearInventory()
    {
        foreach (var recipe in recipes)
            foreach (var ingredient in recipe.ingredients) ingredient.gotit = false;
    }

    /// <summary>Empty again, and ready for the next recipe.</summary>
    public void ResetAll()
    {
        fillObject.Live()?.Active = false;
        ClearInventory();
        canCraft = true;
    }

    public void ResetLastRecipe() => made = 0;

    public Recipe? GetLastRecipe() => made > 0 && made <= recipes.Length ? recipes[made - 1] : null;

    public Ingredient? IsValidIngredient(WFDraggableObject draggable)
    {
        foreach (var recipe in recipes)
            if (Array.Find(recipe.ingredients, one => one.IsIn(draggable.Object.Name)) is { } found) return found;
        return null;
    }

    /// <summary>Of an eaten egg only the shell is left.</summary>
    Ingredient? UsableIngredient(WFDraggableObject draggable) =>
        draggable.Object.Name.Contains("egg", StringComparison.OrdinalIgnoreCase) && draggable.Object.First<WFEFoodItem>() is { currentState: 0 }
            ? null : IsValidIngredient(draggable);

    /// <summary>Over the container nothing is eaten, or pours by itself.</summary>
    static void SetAtWork(WFDraggableObject draggable, bool on)
    {
        if (draggable.Object.First<WFEFoodItem>() is { } food) food.Enabled = on;
        if (draggable.Object.First<WFEBottle>() is { } bottle) bottle.Enabled = on;
    }

    void OnDraggableEnter(object sender, WFDraggableObject draggable, Vector2 position)
    {
        SetAtWork(draggable, false);
        if (!canCraft || UsableIngredient(draggable) is not { liquid: true } ingredient) return;
        // One that comes back before it stands upright leans over again.
        var isPouring = spinners.ContainsKey(draggable);
        spinners[draggable] = true;
        if (!isPouring) pouring.Start(Pour(draggable, ingredient), WhileRunning.Beside);
    }

    void OnDraggableLeave(object sender, WFDraggableObject draggable, Vector2 position)
    {
        SetAtWork(draggable, true);
        LetGo(draggable);
    }

    void OnDraggableDrop(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (canCraft && UsableIngredient(draggable) is { liquid: false }) Run(Throw(draggable));
    }

    /// <summary>It rights itself, and follows the finger again.</summary>
    void LetGo(WFDraggableObject draggable)
    {
        if (!spinners.ContainsKey(draggable)) return;
        spinners[draggable] = draggable.lockPosition = false;
        pouringAc?.Stop();
        StopPs(psLiquid);
    }

    /// <summary>Nobody finds a thing tomorrow that hangs in the air.</summary>
    void StopPouring()
    {
        pouring.Stop();
        foreach (var draggable in spinners.Keys)
        {
            if (draggable.Live() == null) continue;
            SetAtWork(draggable, true);
            draggable.lockPosition = false;
            if (draggable.Sprites is { } look) look.LocalRotation = 0;
        }
        spinners.Clear();
        pouringAc?.Stop();
        StopPs(psLiquid);
    }

    /// <summary>It leans over beside the container, is in when it lies, and rights itself once nobody holds it there.</summary>
    Steps Pour(WFDraggableObject draggable, Ingredient ingredient)
    {
        var (look, isIn, side) = (draggable.Sprites!.Transform, false, 0);
        var spout = ingredient.psOffset == default ? new(0, draggable.Physics.SeenBounds.Top - draggable.WorldPositionY) : ingredient.psOffset;
        while (draggable.Live() != null && spinners.TryGetValue(draggable, out var isHeld))
        {
            // It hangs where it pours, so that only the finger tells when it is taken away.
            if (isHeld && draggable.lockPosition && IsFingerAway(draggable))
            {
                LetGo(draggable);
                isHeld = false;
            }
            if (isHeld && !draggable.lockPosition)
            {
                (side, isIn) = (draggable.WorldPositionX < WorldPositionX ? -1 : 1, false);
                draggable.lockPosition = true;
                draggable.WorldPosition = WorldPosition + snapLiquidTo + new Vector2(side * spout.Y, 0);
            }
            var angle = AngleOf(look);
            var target = isHeld ? side * Leaning : 0;
            var step = (isHeld ? LeanSpeed : RightingSpeed) * Clock.FrameTime;
            var isThere = Rotate(look, angle < target ? step : -step, MathF.Min(angle, target), MathF.Max(angle, target));
            if (isHeld && MathF.Abs(angle) > FlowsFrom) Flow(GetRotatedOffset(look, spout), ingredient.tint, side);
            if (isHeld && isThere && !isIn)
            {
                isIn = true;
                ReceiveIngredient(draggable.Object.Name, draggable);
                pouringAc?.Play();
            }
            if (!isHeld && isThere) break;
            yield return Wait.Frame;
        }
        spinners.Remove(draggable);
    }

    bool IsFingerAway(WFDraggableObject draggable) =>
        hovering!.GetHoverData(draggable) is not { } finger || Vector2.Distance(finger.pointerPosition, hovering.WorldPosition) > Reach;

    /// <summary>Towards the container, from wherever the spout is by now.</summary>
    void Flow(Vector2 spout, Color tint, int side)
    {
        if (psLiquid.Live() is not { } stream) return;
        stream.Transform.Position = spout.At(0);
        if (stream.IsEmitting) return;
        stream.StartColor = tint;
        stream.Velocity = stream.Velocity with { X = -side * MathF.Abs(stream.Velocity.X) };
        stream.Play();
    }

    /// <summary>From -180 to 180 degrees.</summary>
    static float AngleOf(Transform look) => look.LocalAngles.Z is > 180 and var angle ? angle - 360 : look.LocalAngles.Z;

    /// <summary>Turns it between two angles, and tells whether it has come to one of them.</summary>
    static bool Rotate(Transform look, float angle, float min, float max)
    {
        var turned = AngleOf(look) + angle;
        var within = Math.Clamp(turned, min, max);
        look.LocalAngles = look.LocalAngles with { Z = within };
        return within != turned;
    }

    static Vector2 GetRotatedOffset(Transform look, Vector2 offset) => look.Position.Flat() + Maths.Turn(offset, look.Angles.Z);

    /// <summary>What flies is only a picture of it: the thing itself is used up, whatever happens meanwhile.</summary>
    Steps Throw(WFDraggableObject draggable)
    {
        var from = draggable.WorldPosition;
        var flight = new GhostCopy(this);
        var ghost = flight.Show(draggable, draggable.Sprites!.Object, Object, null).Transform;
        ghost.Object.FirstOrAdd<SortGroup>().SortingLayer = SortingLayer.S_DRAGGABLE;
        draggable.DestroyMe();
        for (var share = 0f; share < 1;)
        {
            share = MathF.Min(1, share + Clock.FrameTime * FlightSpeed);
            ghost.Position = (Maths.Blend(from, WorldPosition, share) + new Vector2(0, ArcHeight * MathF.Sin(share * MathF.PI))).At(0);
            ghost.Angles = new(0, 0, share * 180);
            ghost.LocalScale = new(1 - share, 1 - share, 1);
            yield return Wait.Frame;
        }
        flight.End();
        ReceiveIngredient(draggable.Object.Name, draggable);
        if (throwingAc?.Controller is { } splash)
        {
            splash.Pitch = LowPitch;
            splash.Play();
        }
        WorldRotation = 0;
        psSolid.Live()?.Play();
    }

    public void ReceiveIngredient(string ingredient, WFDraggableObject? draggable)
    {
        for (var i = 0; i < recipes.Length; i++)
        {
            for (var j = 0; j < recipes[i].ingredients.Length; j++)
                if (recipes[i].ingredients[j] is { gotit: false } missing && missing.IsIn(ingredient)) ProcessIngredient(i, j, draggable);
            if (ProcessRecipe(i)) return;
        }
    }

    public void ProcessIngredient(int recipe, int ingredient, WFDraggableObject? draggable)
    {
        var one = recipes[recipe].ingredients[ingredient];
        one.gotit = true;
        if (one.type == IngredientTintType.NoTint) return;
        if (fillObject.Live() is { } filling)
        {
            filling.Active = true;
            var colour = one.type == IngredientTintType.Color || draggable == null ? one.tint : one.liquid ? GetLiquidColor(draggable) : GetSolidColor(draggable);
            foreach (var picture in filling.AllBelow<SpriteDisplay>(inactiveToo: true)) picture.Color = colour == Color.Clear ? Color.White : colour;
        }
        EventIngredientComplete(one.name);
    }

    /// <summary>Whether that recipe has all it needs now.</summary>
    public bool ProcessRecipe(int index)
    {
        if (index < 0 || index >= recipes.Length || Array.Exists(recipes[index].ingredients, static one => !one.gotit)) return false;
        var recipe = recipes[index];
        ClearInventory();
        RecipeResult(recipe);
        effects.Start(FX(recipe.effect));
        canCraft = false;
        EventRecipeComplete(recipe.name);
        return true;
    }

    void RecipeResult(Recipe recipe)
    {
        made = Array.IndexOf(recipes, recipe) + 1;
        recipe.result.Live()?.Active = true;
    }

    public void EventIngredientComplete(string name) => OnIngredientReceive?.Invoke(this, name);

    public void EventRecipeComplete(string name) => OnRecipeComplete?.Invoke(this, name);

    public Color GetSolidColor(WFDraggableObject draggable) =>
        draggable.Object.FirstBelow<WFEFoodItem>(inactiveToo: true)?.eatParticleColor is { } crumbs ? crumbs.A == 0 ? crumbs with { A = 1 } : crumbs : Color.White;

    public Color GetLiquidColor(WFDraggableObject draggable) => draggable.Object.FirstBelow<WFELiquidItem>(inactiveToo: true)?.color ?? GetSolidColor(draggable);

    /// <summary>It begins anew each time, and what is shown for it stays.</summary>
    Steps FX(Effect effect)
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        WFSoundManager.Instance?.Play(effect.audio.Live() ?? globalEffect.audio, is3D: true, target: Transform);
        if ((effect.go.Live() ?? globalEffect.go.Live()) is not { } shown) yield break;
        shown.Active = true;
        var all = shown.AllBelow<ParticleEffect>();
        foreach (var particles in all)
        {
            particles.Clear();
            particles.Play();
        }
        yield return effect.length;
        foreach (var particles in all) particles.Live()?.Stop();
    }
}
