namespace Wrenfold.Extensions;

/// <summary>
/// Shows what grows from its seeds: on itself, and faintly on every open bed while somebody holds it. Put onto a bed it sows
/// and bursts. Its flowers are as many as it has; when the last one is back, so is the bag.
/// </summary>
public sealed class WFESeedBag : WFBehaviour
{
    /// <summary>How many flowers it has when none is planted.</summary>
    const int All = 3;

    const float Hop = 0.5f, HopTime = 2, Lean = 130, LeanTime = 1, BeforeSeeds = 0.5f, SeedsFall = 0.4f;

    /// <summary>An empty bag waits so far below the rooms.</summary>
    const float Away = -100;

    public Sprite? flowerSprite;

    /// <summary>The last one is the grown plant.</summary>
    public List<Sprite> growSprites = [];

    /// <summary>The picture on the bag. Where its flowers are, those of the plant will be.</summary>
    public SpriteDisplay? plantSetup;
    public List<SpriteDisplay> flowersSetup = [];
    public WFClickSpawner? flowersSpawner;
    public WFSocketTag seedBagSocketTag = new();
    public SoundClip? seedingSound, boomSound;
    public WFEInstantiateParticleSystem? seedParticle, boomParticle;

    readonly List<WFESeedHole> allSeedHoles = [];
    readonly OneRun sowing;
    readonly WorkLock work;
    WFDraggableObject? draggable;
    WFESeedHole? bed;

    public WFESeedBag() => (sowing, work) = (new(this), new(this));

    /// <summary>It is over a bed and has not burst yet.</summary>
    bool isAnimate => bed.Live() != null;

    /// <summary>Somebody has it, who may wait in the tray and be in no room at all.</summary>
    bool HasKeeper => Object.FirstAbove<Creature>() != null;

    /// <summary>How many of its flowers are at home. Those that hide in a plant are not.</summary>
    int FlowersLeft => flowersSpawner!.poolTransform.Live()?.Children.Count ?? 0;

    protected override void Created()
    {
        flowersSpawner!.OnDraggableAdded += HandleSpawnerRefill;
        AtEnd(() => flowersSpawner!.OnDraggableAdded -= HandleSpawnerRefill);
        plantSetup!.Sprite = growSprites[^1];
        foreach (var flower in flowersSetup) flower.Sprite = flowerSprite;
        if (!Fill(out draggable)) return;
        Touches.Hear(this, draggable, down: ShowPreview, up: HidePreview);
        Things.Hear(this, draggable, come: Land, hold: Snap, exit: Straighten);
    }

    protected override void Started() => SaveCare.Of(this).Settle(FinishSowing).Refresh(StayAway);

    /// <summary>The beds that would take it, of those that it found last.</summary>
    public List<WFESeedHole> PlantAreas() => allSeedHoles.FindAll(hole => hole.Live() is { IsReadyForSeeds: true } && hole.Object.First<WFSocket>() is { } socket && IsForSeeds(socket));

    bool IsForSeeds(WFSocket socket) => socket.HasTag(seedBagSocketTag.socketTag);

    public void ShowPreview()
    {
        allSeedHoles.Clear();
        Scenes.All(allSeedHoles);
        foreach (var hole in PlantAreas()) hole.ShowPreview(this);
    }

    public void HidePreview()
    {
        foreach (var hole in allSeedHoles)
            if (hole.Live() != null) hole.HidePreview();
    }

    void ShowPreview(object sender, Vector2 position) => ShowPreview();

    void HidePreview(object sender, Vector2 position) => HidePreview();

    void Snap(object sender, WFSocket socket)
    {
        if (IsForSeeds(socket) && socket.Object.FirstBelow<WFESeedHole>() is { IsReadyForSeeds: true }) HangAbove(socket);
    }

    /// <summary>As high above the earth of a small pot as above a bed.</summary>
    void HangAbove(WFSocket socket)
    {
        draggable!.LocalRotation = seedBagSocketTag.rotate;
        draggable.WorldPosition = socket.WorldPosition + seedBagSocketTag.offset;
    }

    void Straighten(object sender, WFSocket socket)
    {
        if (IsForSeeds(socket)) draggable!.LocalRotation = 0;
    }

    void Land(object sender, WFSocket socket)
    {
        if (socket.Object.First<WFESeedHole>() is not { } hole || !IsForSeeds(socket)) return;
        HangAbove(socket);
        if (!hole.IsReadyForSeeds || isAnimate)
        {
            socket.Discard(draggable!);
            return;
        }
        hole.isReceivingSeeds = true;
        bed = hole;
        AnimateSeedBag(socket);
    }

    void AnimateSeedBag(WFSocket socket)
    {
        work.Take(draggable!.Physics.DraggableCollider);
        draggable.SortingOrder++;
        sowing.Start(DropSeeds(socket));
        Glide.LocalPlace(this, Object, LocalPosition + new Vector2(0, Hop), HopTime, Ease.OutElastic, () => sowing.Start(DestroyBag(socket)));
        Glide.Angle(this, Object, Lean, LeanTime);
    }

    public Steps DropSeeds(WFSocket socket)
    {
        yield return BeforeSeeds;
        seedParticle.Live()?.Play();
        Growing.Play(this, seedingSound);
        yield return SeedsFall;
        socket.Object.First<WFESeedHole>()!.PlantSeed(this);
    }

    public Steps DestroyBag(WFSocket socket)
    {
        boomParticle!.Play();
        Growing.Play(this, boomSound);
        draggable!.Sprites!.Active = false;
        yield return boomParticle.particleSys.Live()?.Duration ?? 0;
        Leave(socket);
    }

    /// <summary>Was sown long ago, and what grew from it is ripe.</summary>
    internal void HaveGrown(WFESeedHole hole)
    {
        hole.Plow();
        hole.PlantSeed(this);
        hole.Ripen();
        GoAway(hole.Object);
    }

    void Leave(WFSocket socket)
    {
        bed = null;
        work.Release();
        draggable!.Sprites!.Active = true;
        socket.Remove(draggable);
        GoAway(socket.Object);
        if (FlowersLeft == All) draggable!.DestroyMe();
        DestroyIfNotFromThisGame();
    }

    /// <summary>Saved with the room, and found again by what comes back to it.</summary>
    void GoAway(SceneObject bed)
    {
        draggable!.StopMoving();
        draggable.CurrentPlacementParent = null;
        WFUtilities.SetParent(Object, bed.FirstAbove<WFRoom>()?.SaveHierarchy ?? bed.Parent);
        StayAway(isNew: false);
    }

    public void DestroyIfNotFromThisGame()
    {
        if (Object.First<WFShareItem>()?.IsFromThisGame() == false) draggable!.DestroyMe();
    }

    void HandleSpawnerRefill(object sender, WFBehaviour flower)
    {
        Log.Info($"refill: {FlowersLeft}");
        if (!isAnimate && !HasKeeper && FlowersLeft == All) draggable!.DestroyMe();
    }

    /// <summary>An empty bag is nowhere to be seen. Once all its flowers are home, or in other places, it comes back.</summary>
    void StayAway(bool isNew)
    {
        if (HasKeeper) return;
        var isHere = Object.First<WFShareItem>()?.IsFromThisGame() != false;
        if (isNew && isHere && WorldPositionY < Away / 2 && GatherHarvest()) return;
        if (isHere && FlowersLeft == All && WorldPositionY < Away / 2) draggable.Live()?.DestroyMe();
        if (FlowersLeft == All || draggable.Live() is not { IsMoving: false } bag || isAnimate || !isHere) return;
        bag.Physics.Kinematic = true;
        WorldPositionY = Away;
    }

    /// <summary>When nobody has left any seeds of its kind, what was picked on earlier days makes room for the next ones.</summary>
    bool GatherHarvest()
    {
        if (Scenes.All<WFESeedBag>(inactiveToo: true).Exists(other => other.flowerSprite == flowerSprite && other.FlowersLeft == All)) return false;
        if (FlowersLeft + Growing.Harvest(flowersSpawner!).Count < All) return false;
        Growing.FetchHarvest(flowersSpawner!, All);
        return true;
    }

    /// <summary>The seeds of a bag that was put down are in the bed the next day.</summary>
    void FinishSowing()
    {
        HidePreview();
        if (bed.Live() is not { } hole) return;
        sowing.Stop();
        Glide.Stop(this);
        if (hole.isReceivingSeeds) hole.PlantSeed(this);
        Leave(hole.Object.First<WFSocket>()!);
    }
}
