namespace Wrenfold.Custom.FarmHouse;

/// <summary>
/// Rides behind the tractor. A bag of seeds that is put into it is enough for ten open holes, and what grows there is what
/// grows from that bag.
/// </summary>
public sealed class WFCNewSeeder : WFBehaviour
{
    const float EmptyingTime = 2, SeedsFall = 0.4f;

    /// <summary>It hangs behind the tractor.</summary>
    public bool attached;
    public int numberOfSeeds;
    public WFESeedBag? currentSeedBag;

    /// <summary>Shows which bag is in it, and how many seeds are left.</summary>
    public SpriteDisplay? seedBagImage;
    public SpriteDisplay[] seeds = [];
    public WFEInstantiateParticleSystem? seedParticle;

    /// <summary>Everything that ever grows from its seeds.</summary>
    public WFClickSpawner? flowersSpawner;
    public int defaultNumberOfSeeds = 10;

    /// <summary>Holes into which seeds fall just now.</summary>
    readonly List<WFESeedHole> sowing = [];
    readonly WorkLock work;
    WFSocket? socket;

    public WFCNewSeeder() => work = new(this);

    /// <summary>What grows from the present bag is like this one.</summary>
    public WFDraggableObject? exampleDraggable => currentSeedBag.Live()?.flowersSpawner.Live()?.poolTransform.Live()?.Object.FirstBelow<WFDraggableObject>(inactiveToo: true);

    /// <summary>What was eaten in another place comes home before anything starts.</summary>
    protected override void Created()
    {
        flowersSpawner = flowersSpawner.Live() ?? Object.FirstOwn<WFClickSpawner>(inactiveToo: true)!;
        HandOut.Of(this, flowersSpawner)!.OnOut(Dress).OnBack(_ => flowersSpawner.Refill(1));
    }

    protected override void Started()
    {
        socket = Object.FirstOwn<WFSocket>(inactiveToo: true)!;
        Sockets.Hear(this, socket, before: TakeBag);
        SaveCare.Of(this).Settle(ComeToRest);
        ShowSeeds();
    }

    void TakeBag(object sender, WFDraggableObject thing)
    {
        if (thing.Object.First<WFESeedBag>() is not { } bag)
        {
            socket!.Discard(thing);
            return;
        }
        if (currentSeedBag.Live() is { } previous) SendHome(previous);
        (currentSeedBag, numberOfSeeds) = (bag, defaultNumberOfSeeds);
        Growing.Play(this, bag.seedingSound);
        work.Take(thing.Physics.DraggableCollider);
        Glide.Scale(this, thing.Object, Vector2.Zero, EmptyingTime, then: () => HandleAfterReceive(thing));
        ShowSeeds();
    }

    /// <summary>An emptied bag stays inside, out of sight: wherever the seeder goes, it knows what it sows.</summary>
    public void HandleAfterReceive(WFDraggableObject draggable)
    {
        work.Release();
        socket!.Remove(draggable);
        draggable.Active = false;
        WFUtilities.SetParent(draggable.Object, Object);
        draggable.Scale = Vector2.One;
    }

    /// <summary>The bag lies full where it lay at first.</summary>
    void SendHome(WFESeedBag bag)
    {
        Glide.Stop(this, bag.Object);
        work.Release();
        var thing = bag.Object.First<WFDraggableObject>()!;
        if (thing.HaveASocketParent()) socket!.Remove(thing);
        WFUtilities.FreeTransform(bag.Object);
        bag.Active = true;
        bag.Scale = Vector2.One;
        thing.DestroyMe();
    }

    /// <summary>Shows on all open holes what would grow there.</summary>
    public void PreviewPlants(bool show)
    {
        if (currentSeedBag.Live() is not { } bag) return;
        if (show) bag.ShowPreview();
        else bag.HidePreview();
    }

    public void AddPlant(WFSocket holeSocket)
    {
        // Those that still fall are spent.
        if (currentSeedBag.Live() is not { } bag || numberOfSeeds <= sowing.Count || holeSocket.Object.First<WFESeedHole>() is not { IsReadyForSeeds: true } hole) return;
        hole.isReceivingSeeds = true;
        hole.HidePreview();
        seedParticle.Live()?.Play();
        Growing.Play(this, bag.seedingSound);
        sowing.Add(hole);
        Run(Sow(hole));
    }

    Steps Sow(WFESeedHole hole)
    {
        yield return SeedsFall;
        Plant(hole);
    }

    void Plant(WFESeedHole hole)
    {
        if (!sowing.Remove(hole) || hole.Live() == null) return;
        if (currentSeedBag.Live() is not { } bag)
        {
            hole.isReceivingSeeds = false;
            return;
        }
        Growing.FetchHarvest(flowersSpawner!, hole.flowers.Count);
        hole.PlantSeed(bag, flowersSpawner);
        if (--numberOfSeeds <= 0)
        {
            PreviewPlants(false);
            (currentSeedBag, numberOfSeeds) = (null, 0);
            SendHome(bag);
        }
        ShowSeeds();
    }

    void Dress(WFDraggableObject crop)
    {
        if (exampleDraggable is { } example) Crop.Dress(crop, example);
        else if (crop.Object.First<WFEFoodItem>() is { } food) food.Enabled = false;
    }

    void ShowSeeds()
    {
        if (seedBagImage.Live() is { } image) image.Sprite = currentSeedBag.Live()?.Object.First<WFDraggableObject>()?.Sprites?.MainSprite?.Sprite;
        for (var i = 0; i < seeds.Length; i++) seeds[i].Enabled = i < numberOfSeeds;
    }

    /// <summary>What was sown in the evening has been sown in the morning.</summary>
    void ComeToRest()
    {
        Glide.Finish(this);
        PreviewPlants(false);
        foreach (var hole in sowing.ToArray()) Plant(hole);
    }
}
