namespace Wrenfold.Extensions;

/// <summary>
/// Something to eat. Held at a mouth, it loses one bite after another. Fire cooks it, a plate carries it, and cutlery takes
/// bits of it.
/// </summary>
public sealed class WFEFoodItem : WFInteractive, WFEIFoodItem, IMouthful
{
    /// <summary>How it changes when it is cooked: it browns, or shows its next picture. Some things are never cooked.</summary>
    public enum CookType { CookWithColor = 0, CookWithSprite = 10, Drink = 50, Passive = 100 }

    public delegate void StateChange(float percent);

    public const string Plate = @"Consumables\Plate";

    const float CookingTime = 1, SteamTime = 5, LeastScale = 0.2f;

    static readonly Color Cooked = new(0.7f, 0.5f, 0.4f);

    /// <summary>The last bite was taken.</summary>
    public event Delegate? OnConsumed;

    /// <summary>A bite was taken. Told is the share that is eaten.</summary>
    public event StateChange? OnStateChanged;
    public event Delegate? OnCooked;

    /// <summary>How a bit of it looks on a fork.</summary>
    public Sprite? foodSprite;

    /// <summary>It is licked away instead of bitten.</summary>
    public bool shrink;

    /// <summary>The colour of the crumbs.</summary>
    public Color eatParticleColor = Color.White;

    /// <summary>How long a bite takes. What shrinks loses as much of its size in a second.</summary>
    public float consumeDelay = 1.5f;

    /// <summary>What it looks like after each bite, the whole one first.</summary>
    public List<Sprite> foodSprites = [];

    /// <summary>Or what it is made of, the last bite first.</summary>
    public List<SceneObject> foodObjects = [];

    /// <summary>How many more bites it has after the next one; -1 when it is eaten up. Content begins with -1 for a whole one.</summary>
    public int currentState;

    /// <summary>Raw, it is neither eaten nor put on plates.</summary>
    public bool eatOnlyIfCooked;
    public List<WFESilverware.CulteryType> canTakeWith = [];
    public CookType cookType;
    public bool isCooked;

    /// <summary>It comes back whole.</summary>
    public bool respawnFull = true;

    /// <summary>Once on a plate, it stays there and keeps other food off.</summary>
    public bool isOnlyFood;
    public bool destroyAfterLastState;

    /// <summary>Its last picture is what is left of it, and no bite: an empty glass, a bare stick.</summary>
    public bool leavesRest;
    public WFSoundManager.GeneralConsumingSound generalConsumeSound;
    public SoundClip? customConsumeSound;

    /// <summary>A bite cuts off the sound of the last one.</summary>
    public bool stopPlayingSound;

    /// <summary>It does not come back.</summary>
    public bool destroyForever;

    /// <summary>Only the first time in its life does -1 stand for a whole one.</summary>
    [Stored] bool hasBegun;

    readonly Hold onPlate = new();
    readonly WorkLock cookingLock;
    SocketFilter? plateFilter;
    WFAudioController? audioController;
    Routine? cooking;
    bool isCooking;

    public WFEFoodItem() => cookingLock = new(this);

    public bool IsReady => currentState >= (leavesRest ? 1 : 0) && (isCooked || !eatOnlyIfCooked);

    /// <summary>What lies on other food, such as ice on a cone, goes where that goes.</summary>
    bool IsTopping => GetObject<WFDraggableObject>() == null;

    WFDraggableObject Draggable => GetObject<WFDraggableObject>() ?? Object.FirstAbove<WFDraggableObject>()!;

    SpriteDisplay? Picture => IsTopping ? Object.FirstBelow<SpriteDisplay>(inactiveToo: true) : Draggable.Sprites?.MainSprite.Live();

    int States => foodObjects.Count > 0 ? foodObjects.Count : foodSprites.Count;

    protected override void Created()
    {
        base.Created();
        if (States == 0 && Picture?.Sprite.Live() is { } only) foodSprites.Add(only);
        if (!hasBegun)
        {
            if (currentState == -1) currentState = States - 1;
            // What begins cooked shows it.
            if (isCooked && cookType == CookType.CookWithSprite && currentState == States - 1 && States > 1) currentState--;
            hasBegun = true;
        }
        UpdateSprite();
        if (IsTopping) return;
        Things.Hear(this, Draggable, gone: HandleDestroy);
        Draggable.bonusOrderWhenHeld = 200;
    }

    protected override void Started()
    {
        if (isCooked && cookType == CookType.CookWithColor) Draggable.Sprites?.TintColors(Cooked);
        SaveCare.Of(this).Settle(FinishCooking);
    }

    protected override void SwitchedOff() => FinishCooking();

    protected override void Removed()
    {
        base.Removed();
        onPlate.Release();
    }

    public void UpdateSprite()
    {
        if (currentState >= 0 && currentState < foodSprites.Count && Picture is { } picture)
        {
            picture.Sprite = foodSprites[^(currentState + 1)];
            // Nobody finds it whole again by picking it up.
            if (Object.First<WFESpriteManager>() is { } looks && looks.onDrag.Live() != null) looks.onDrag = picture.Sprite;
        }
        for (var i = 0; i < foodObjects.Count; i++)
            if (foodObjects[i].Live() is { } part) part.Active = i <= currentState;
    }

    protected override void OnOverHoverHold(object sender, WFHovering hover)
    {
        if (!Mouth.Is(hover) || eatOnlyIfCooked && !isCooked) return;
        if (shrink)
        {
            Shrink();
            return;
        }
        if (hover.GetHoverTime(Draggable) <= consumeDelay) return;
        Draggable.ResetHoverTime();
        BeBitten(hover);
    }

    protected override void OnOverHoverUp(object sender, WFHovering hover)
    {
        if (IsReady && !shrink && !IsTopping && Mouth.SnapsAt(hover, Draggable)) BeBitten(hover);
    }

    void BeBitten(WFHovering mouth)
    {
        if (!IsReady) return;
        Mouth.Bite(mouth, Draggable, eatParticleColor);
        ConsumeFood(false);
    }

    public void CallOnOverHoverHold(WFHovering hover) => OnOverHoverHold(this, hover);

    void Shrink()
    {
        if (Picture?.Transform is not { } picture) return;
        var least = new Vector3(LeastScale);
        picture.LocalScale = Maths.StepTo(picture.LocalScale, least, consumeDelay * Clock.FrameTime);
        if (picture.LocalScale != least) return;
        picture.LocalScale = Vector3.One;
        Draggable.DestroyMe();
    }

    /// <summary>Takes one bite.</summary>
    public void ConsumeFood(bool silent)
    {
        currentState--;
        if (currentState >= 0)
        {
            UpdateSprite();
            OnStateChanged?.Invoke(1 - (currentState + 1f) / (foodSprites.Count > 0 ? foodSprites.Count : foodObjects.Count));
            if (!silent) PlaySound();
            return;
        }
        OnConsumed?.Invoke(this);
        if (!silent) PlaySound();
        if (!destroyAfterLastState) return;
        Reset(0);
        WFCameraManager.Instance?.DropDraggable(Draggable);
        if (Draggable.HaveASocketParent()) Draggable.CurrentSocketParent!.Discard(Draggable);
        if (destroyForever) Object.Remove();
        else Draggable.DestroyMe();
    }

    public void PlaySound()
    {
        if (stopPlayingSound) audioController.Live()?.Stop();
        audioController = generalConsumeSound == WFSoundManager.GeneralConsumingSound.Custom && customConsumeSound.Live() is { } own
            ? WFSoundManager.Instance?.Play(own)
            : WFSoundManager.Instance?.Play(generalConsumeSound);
    }

    /// <summary>Raw again, and whole but for some bites.</summary>
    public void Reset(int state)
    {
        cooking?.Stop();
        isCooked = isCooking = false;
        currentState = States - 1 - (eatOnlyIfCooked ? 0 : state);
        Draggable.Sprites?.ResetColors();
        UpdateSprite();
    }

    void HandleDestroy(object sender)
    {
        if (destroyForever)
        {
            Object.Remove();
            return;
        }
        if (respawnFull)
        {
            Reset(0);
            return;
        }
        currentState = 0;
        UpdateSprite();
    }

    public void CookFood(bool withParticle) => CookFood(false, withParticle);

    /// <param name="quick">At once, and not in a second.</param>
    public void CookFood(bool quick, bool withParticle)
    {
        if (isCooked || isCooking) return;
        switch (cookType)
        {
            case CookType.CookWithColor when Object.IsShown:
                cooking = Run(CookingFoodSimple(CookingTime, quick));
                // Nobody takes it out of the fire meanwhile.
                if (isCooking) cookingLock.Until(cooking, Draggable.Physics.DraggableCollider);
                break;
            case CookType.CookWithColor:
                CookingFoodSimpleQuick();
                break;
            case CookType.CookWithSprite:
                isCooked = true;
                ConsumeFood(true);
                OnCooked?.Invoke(this);
                break;
            case CookType.Passive:
                Object.First<WFECookingFoodItem>()?.Finish();
                break;
        }
        if (withParticle) PlayCookingParticleSystem();
    }

    public Steps CookingFoodSimple(float duration, bool quick)
    {
        isCooked = isCooking = true;
        if (!quick)
        {
            PlayCookingParticleSystem();
            for (var share = 0f; share < 1; share += Clock.FrameTime / duration)
            {
                Draggable.Sprites?.TintColors(Maths.Blend(Color.White, Cooked, share));
                yield return Wait.Frame;
            }
        }
        CookingFoodSimpleQuick();
    }

    public void CookingFoodSimpleQuick()
    {
        isCooked = true;
        isCooking = false;
        Draggable.Sprites?.TintColors(Cooked);
        OnCooked?.Invoke(this);
    }

    void FinishCooking()
    {
        if (!isCooking) return;
        cooking?.Stop();
        CookingFoodSimpleQuick();
    }

    /// <summary>Steam along its lower edge.</summary>
    public void PlayCookingParticleSystem()
    {
        if (WFPoolManager.Instance?.cookParticle.Live() is not { } template) return;
        var bounds = WFUtilities.CalculateBoundsFromRenderers(Draggable.Object, null);
        var steam = PassingCopy.Show(template, new(bounds.center.X, bounds.yMin, 0), Object.Parent, life: SteamTime);
        PassingCopy.Sort(steam, Draggable.SortingGroup.SortingLayer, Draggable.SortingOrder);
        if (steam.FirstBelow<ParticleEffect>() is { Shape: { Kind: ParticleShapeKind.Edge } edge }) edge.Radius = bounds.width / 2;
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!isOnlyFood || socket.socketTag.name != Plate || eatOnlyIfCooked && !isCooked || onPlate.IsOn) return;
        WFCDebugLogDisplayer.OwnPrinter("CALLED", this);
        // From now on it moves only with its plate.
        if (Draggable.Physics.DraggableCollider is { } touched) onPlate.Take(touched);
        plateFilter = SocketFilter.Refuse(this, socket, SocketIgnoreDraggables);
        socket.OnRemovedObject += HandleSocketRemove;
    }

    void HandleSocketRemove(object sender, WFDraggableObject draggable)
    {
        if (sender is not WFSocket socket || draggable != Draggable) return;
        onPlate.Release();
        plateFilter?.Withdraw();
        socket.OnRemovedObject -= HandleSocketRemove;
    }

    static bool SocketIgnoreDraggables(WFDraggableObject draggable) => draggable.Object.Has<WFEFoodItem>();

    public bool CheckType(WFESilverware.CulteryType type) => canTakeWith.Contains(type);

    public bool CheckTypeFood(WFESilverware.CulteryType type) => false;

    public bool SpawnFood() => false;

    public SceneObject? GetTemplate() => null;

    public Sprite? GetItem(bool silent)
    {
        if (currentState < 0 || !Object.Active) return null;
        ConsumeFood(silent);
        return foodSprite;
    }

    public SoundClip? GetFoodSound() =>
        generalConsumeSound == WFSoundManager.GeneralConsumingSound.Custom && customConsumeSound.Live() is { } own
            ? own
            : WFSoundManager.Instance?.SoundOf(generalConsumeSound);
}
