namespace Wrenfold.Extensions;

/// <summary>
/// A bed of earth. Dug up it takes seeds, and water makes them grow until their flowers can be picked. Two minutes after
/// the last drop the plant wilts, unless nobody is there to water it, and a tap clears it away.
/// </summary>
public sealed class WFESeedHole : WFBehaviour, IRooted, IDug
{
    const float dyingTime = 120, BareTime = 4, ClearingTime = 0.5f;

    /// <summary>How many seeds lie in an open bed: as many things may be in it.</summary>
    const int Places = 3;

    public static event Action? OnSeedPlanted;

    /// <summary>What a held seed bag would make grow here.</summary>
    public SpriteDisplay? plantPreview;
    public List<SpriteDisplay> flowersPreview = [];

    public SpriteDisplay? plant;

    /// <summary>Where the flowers grow. Each has a socket for the one that will be picked there.</summary>
    public List<SpriteDisplay> flowers = [];

    /// <summary>How the plant looks while it grows.</summary>
    public List<Sprite> localGrowSprites = [];
    public float flowerDefaultRotation;
    public bool isPlowed, hasPlant;

    /// <summary>Covers the bed while nobody has dug.</summary>
    public SpriteDisplay? dirt;
    public WFClickableObject? clickable;
    public SoundClip? digHoleSound;

    /// <summary>From picture to picture, not by its size.</summary>
    public bool growBySprites;
    public bool isGrown, isDead;

    /// <summary>What grows here never has anything to pick, such as a bush.</summary>
    public bool isFlowerless;
    public Vector3 plantDefaultScale, flowersDefaultScale;
    public Vector3 growSpeed = new(0.005f, 0.01f, 0);
    public WFClickableObject? deadPlant;
    public SoundClip? grownSound, removeDeadPlantSound;
    public int currentGrowthSprite;

    /// <summary>Seeds are on their way.</summary>
    public bool isReceivingSeeds;

    /// <summary>How many steps of growth there are from picture to picture.</summary>
    public int spriteSwitchLimit = 60;

    WFSocket? socket;
    InRoom? view;
    WFEInstantiateParticleSystem? removeDeadPlantPS;
    int currentGrowValue;
    bool _TweenStarted;

    /// <summary>It wants water again. Seeds that were sown today wait for their first as long as it takes.</summary>
    bool isThirsty = true;

    internal bool IsReadyForSeeds => isPlowed && !hasPlant && !isReceivingSeeds;

    protected override void Started()
    {
        Fill(out socket);
        Touches.Hear(this, clickable, down: HandleTap);
        removeDeadPlantPS = deadPlant.Live()?.Object.First<WFEInstantiateParticleSystem>();
        foreach (var spot in flowers) Sockets.Hear(this, SocketOf(spot), AdjustDraggable, RemoveFlower);
        dirt!.Object.Active = !isPlowed;
        // Whoever sowed last evening has finished it, or is gone.
        isReceivingSeeds = false;
        if (hasPlant && isDead) deadPlant!.OnPointerUp += RemoveDeadPlant;
        var room = Object.FirstAbove<WFRoom>()?.Name;
        if (room != null) view = new(this, name => name == room, _ => WaitForWater());
        WaitForWater();
        SaveCare.Of(this).Settle(ComeToRest);
    }

    protected override void Removed()
    {
        if (deadPlant.Live() is { } wilted) wilted.OnPointerUp -= RemoveDeadPlant;
    }

    static WFSocket SocketOf(SpriteDisplay spot) => spot.Object.First<WFSocket>()!;

    /// <summary>Also those of a wilted plant, whose sockets have not looked yet what lies in them.</summary>
    static List<WFDraggableObject> FlowersAt(SpriteDisplay spot) => spot.Object.AllBelow<WFDraggableObject>(inactiveToo: true);

    void HandleTap(object sender, Vector2 position)
    {
        // It answers even where there is nothing to dig.
        Object.First<ClipPlayer>()?.Play();
        if (isPlowed && (isGrown || isReceivingSeeds)) return;
        Dig();
        Growing.Play(this, digHoleSound);
    }

    public void Dig()
    {
        if (isPlowed) UnPlow();
        else Plow();
    }

    public void Plow() => SetPlowed(true);

    public void UnPlow()
    {
        if (!isPlowed || isReceivingSeeds) return;
        SetPlowed(false);
        if (hasPlant) ResetPlant();
    }

    void SetPlowed(bool plowed)
    {
        isPlowed = plowed;
        if (socket.Live() is { } bed) bed.maxAcceptedItems = plowed ? Places : 0;
        dirt!.Object.Active = !plowed;
    }

    /// <param name="crops">Hands out its flowers; the bag itself has enough for one bed.</param>
    public void PlantSeed(WFESeedBag seedBag, WFClickSpawner? crops = null)
    {
        crops ??= seedBag.flowersSpawner!;
        currentGrowthSprite = currentGrowValue = 0;
        localGrowSprites = [.. seedBag.growSprites];
        growBySprites = localGrowSprites.Count > 1;
        plant!.Sprite = localGrowSprites[0];
        plant.Object.Active = true;
        for (var i = 0; i < flowers.Count; i++)
        {
            var spot = flowers[i];
            spot.Sprite = seedBag.flowerSprite;
            TakeLayout(spot, seedBag.flowersSetup[i]);
            crops.spawnTarget = spot.Transform;
            crops.GenerateNewItem();
        }
        isReceivingSeeds = isThirsty = false;
        hasPlant = true;
        OnSeedPlanted?.Invoke();
    }

    /// <summary>Shows what a plant would look like here, before its seeds are sown.</summary>
    internal void ShowPreview(WFESeedBag seedBag)
    {
        plantPreview!.Sprite = seedBag.growSprites[^1];
        for (var i = 0; i < flowersPreview.Count; i++)
        {
            flowersPreview[i].Sprite = seedBag.flowerSprite;
            TakeLayout(flowersPreview[i], seedBag.flowersSetup[i]);
        }
        plantPreview.Object.Active = true;
    }

    internal void HidePreview() => plantPreview!.Object.Active = false;

    static void TakeLayout(SpriteDisplay flower, SpriteDisplay from)
    {
        flower.Transform.LocalPosition = from.Transform.LocalPosition;
        flower.Transform.LocalAngles = from.Transform.LocalAngles;
        (flower.MirrorX, flower.MirrorY) = (from.MirrorX, from.MirrorY);
    }

    /// <summary>Nobody sees what is to be picked before it has grown.</summary>
    void AdjustDraggable(object sender, WFDraggableObject flower)
    {
        if (flower.defaultRotation != 0) (flowerDefaultRotation, flower.defaultRotation) = (flower.defaultRotation, 0);
        if (!isGrown) flower.Active = false;
        // The last one was only lifted.
        else if (!isDead) WaitForWater();
    }

    void RemoveFlower(object sender, WFDraggableObject flower)
    {
        if (flowerDefaultRotation != 0) flower.defaultRotation = flowerDefaultRotation;
        ((WFSocket)sender).Object.First<SpriteDisplay>()!.Sprite = null;
        if (isGrown && !isDead && IsBare) WaitForWater();
    }

    bool IsBare => !isFlowerless && !flowers.Exists(static spot => SocketOf(spot).Count > 0);

    /// <summary>It wilts while somebody could see it, and soon after all is picked: that makes room for the next seeds.</summary>
    void WaitForWater()
    {
        CancelCalls(nameof(KillPlant));
        var isPicked = isGrown && IsBare;
        if (hasPlant && !isDead && (isThirsty || isPicked) && view is not { Shows: false }) CallLater(nameof(KillPlant), isPicked ? BareTime : dyingTime);
    }

    /// <summary>One step, for each frame in which somebody waters it.</summary>
    public void Grow()
    {
        if (!hasPlant || isDead || isGrown) return;
        isThirsty = true;
        WaitForWater();
        if (growBySprites) GrowToNextSprite();
        else GrowInSize();
    }

    void GrowToNextSprite()
    {
        if (!_TweenStarted) plant!.Transform.LocalScale = Vector3.One;
        currentGrowValue++;
        if (currentGrowthSprite >= localGrowSprites.Count - 1)
        {
            EndGrowth();
            return;
        }
        // Under several cans at once it still shows every picture.
        if (currentGrowValue < spriteSwitchLimit || _TweenStarted) return;
        currentGrowthSprite++;
        plant!.Sprite = localGrowSprites[currentGrowthSprite];
        _TweenStarted = true;
        currentGrowValue = 0;
        Growing.Punch(this, plant.Object, 0.5f, GrowthComplete);
    }

    public void GrowthComplete()
    {
        _TweenStarted = false;
        Growing.Play(this, grownSound);
    }

    void GrowInSize()
    {
        if (plant!.Transform.LocalScale.Y < 1)
        {
            plant.Transform.LocalScale += growSpeed;
            return;
        }
        foreach (var spot in flowers)
        {
            if (spot.Transform.LocalScale.X >= 1)
            {
                EndGrowth();
                return;
            }
            spot.Transform.LocalScale += new Vector3(growSpeed.Y, growSpeed.Y, 0);
        }
    }

    /// <summary>Grown at once.</summary>
    internal void Ripen()
    {
        currentGrowthSprite = localGrowSprites.Count - 1;
        plant!.Sprite = localGrowSprites[^1];
        EndGrowth();
    }

    void EndGrowth()
    {
        isGrown = true;
        foreach (var spot in flowers)
        {
            spot.Transform.LocalScale = Vector3.One;
            foreach (var flower in FlowersAt(spot))
            {
                flower.Transform.LocalScale = new(spot.MirrorX ? -1 : 1, spot.MirrorY ? -1 : 1, 1);
                flower.Active = true;
            }
            if (growBySprites) continue;
            Growing.Punch(this, spot.Object, 1);
            Growing.Play(this, grownSound);
        }
    }

    public void KillPlant()
    {
        plant!.Object.Active = false;
        deadPlant!.Active = true;
        isDead = true;
        deadPlant.OnPointerUp += RemoveDeadPlant;
    }

    void RemoveDeadPlant(object sender, Vector2 position)
    {
        deadPlant!.OnPointerUp -= RemoveDeadPlant;
        removeDeadPlantPS.Live()?.Play();
        Growing.Play(this, removeDeadPlantSound);
        CallLater(nameof(ResetPlant), ClearingTime);
    }

    /// <summary>The bed is open and empty again. What nobody picked goes back to where it came from.</summary>
    public void ResetPlant()
    {
        CancelCalls(nameof(KillPlant));
        CancelCalls(nameof(ResetPlant));
        Glide.Stop(this);
        deadPlant!.OnPointerUp -= RemoveDeadPlant;
        flowerDefaultRotation = 0;
        hasPlant = isGrown = isDead = isFlowerless = growBySprites = _TweenStarted = false;
        currentGrowthSprite = currentGrowValue = 0;
        plant!.Transform.LocalScale = plantDefaultScale;
        foreach (var spot in flowers)
        {
            spot.Transform.LocalScale = flowersDefaultScale;
            foreach (var flower in FlowersAt(spot))
            {
                SocketOf(spot).Remove(flower);
                flower.Active = true;
                flower.DestroyMe();
            }
        }
        plant.Object.Active = false;
        deadPlant.Active = false;
    }

    /// <summary>A plant that has lost its flowers before they grew would never have any.</summary>
    void ComeToRest()
    {
        Glide.Finish(this);
        if (hasPlant && !isGrown && !isFlowerless && Object.AllBelow<WFDraggableObject>(inactiveToo: true).Count < Places) ResetPlant();
    }
}
