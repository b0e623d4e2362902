namespace Wrenfold.Extensions;

/// <summary>
/// Seeds for pots. While somebody holds them, every free pot shows what would grow there. Put into one they run out, and when
/// none is left the packet bursts.
/// </summary>
public sealed class WFESeeds : WFInteractive
{
    const float PourTime = 0.6f, SeedsFall = 1.5f, Lean = 130, Aside = 0.8f;

    static readonly Vector2 hop = new(0, 0.7f);

    /// <summary>What would grow in each pot. No save keeps them.</summary>
    static readonly Dictionary<WFSocket, WFESprout> flowerDic = [], bushDic = [];

    public SoundClip? seedingSound;

    /// <summary>How the flowers look.</summary>
    public Sprite? flower;

    /// <summary>The pots, and how it is held over one.</summary>
    public WFSocketTag container = new();

    /// <summary>Makes a plant that is not there yet faint.</summary>
    public Material? shaderMat;

    /// <summary>The sprout, and the flower that can be picked from it.</summary>
    public SceneObject? plant, draggableFlower;

    /// <summary>How it looks while it grows; without any it grows in size.</summary>
    public List<Sprite> growSprites = [];
    public WFEInstantiateParticleSystem? seedParticle, boomParticle;
    public SoundClip? boomSound;
    public bool isBush;

    /// <summary>How many pots it is good for.</summary>
    public int numberOfSeeds = 1;

    /// <summary>As many are in it when it comes back.</summary>
    [Stored] int whenFull;
    readonly OneRun planting;
    readonly WorkLock work;
    OwnedSound? seedingSoundController;
    WFDraggableObject? draggable;

    static WFESeeds() => World.Ended += static () =>
    {
        flowerDic.Clear();
        bushDic.Clear();
    };

    public WFESeeds() => (planting, work) = (new(this), new(this));

    public WFSprites? Sprites { get; set; }

    /// <summary>The plants that held seeds of flowers show.</summary>
    public IEnumerable<WFESprout> Sprouts => flowerDic.Values;

    Dictionary<WFSocket, WFESprout> Previews => isBush ? bushDic : flowerDic;

    protected override void Started()
    {
        draggable = GetObject<WFDraggableObject>();
        Sprites = draggable!.Sprites;
        seedingSoundController = new(this, seedingSound, loop: true);
        if (whenFull == 0) whenFull = numberOfSeeds;
        Things.Hear(this, draggable, gone: BecomeFull);
        SaveCare.Of(this).Settle(ComeToRest);
        if (plant.Live() != null) return;
        Log.Error("Nothing would grow: is the plant's template among those that are always there? " + Name, this);
        Enabled = false;
    }

    void BecomeFull(object sender) => numberOfSeeds = whenFull;

    internal bool IsPot(WFSocket socket) => socket.HasTag(container.socketTag);

    internal static bool IsFree(WFSocket socket) => socket.maxAcceptedItems != 0 && socket.Object.FirstBelow<WFESprout>() == null;

    protected override void OnPointerDown(object sender, Vector2 position) => ShowPreviews();

    internal void ShowPreviews()
    {
        foreach (var pot in WFSocket.sockets)
        {
            if (!pot.Object.IsShown || !IsPot(pot) || !IsFree(pot)) continue;
            var preview = PreviewAt(pot);
            if (flower.Live() is { } sprite) preview.SetFlowerSprites(sprite);
            preview.Active = true;
        }
    }

    WFESprout PreviewAt(WFSocket pot)
    {
        if (Previews.TryGetValue(pot, out var known) && known.Live() != null) return known;
        var copy = plant!.Copy(pot.Object);
        copy.NeverSaved = true;
        copy.Active = false;
        copy.Transform.LocalPosition = Vector3.Zero;
        var sprout = copy.First<WFESprout>()!;
        sprout.Enabled = false;
        sprout.growThis!.LocalScale = Vector3.One;
        sprout.SetFlowerScaleToOne();
        foreach (var display in copy.AllBelow<SpriteDisplay>(inactiveToo: true)) display.SharedMaterial = shaderMat;
        // Beside the pot's opening: what lies below that is in the pot.
        copy.Transform.Put(pot.Transform.Parent);
        if (copy.First<SortGroup>() is { } group) group.SortingOrder = pot.SortingOrder + 1;
        return Previews[pot] = sprout;
    }

    protected override void OnPointerUp(object sender, Vector2 position) => HidePreviews();

    internal void HidePreviews()
    {
        foreach (var preview in Previews.Values)
            if (preview.Live() != null) preview.Active = false;
    }

    protected override void OnOverSocketHold(object sender, WFSocket socket)
    {
        if (!IsPot(socket) || !IsFree(socket)) return;
        Sprites!.LocalRotation = container.rotate;
        WorldPosition = socket.WorldPosition + container.offset;
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (IsPot(socket)) Sprites!.LocalRotation = 0;
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!IsPot(socket)) return;
        if (!IsFree(socket))
        {
            socket.Discard(draggable!);
            return;
        }
        numberOfSeeds--;
        work.Take(draggable!.Physics.DraggableCollider);
        planting.Start(YMove(socket));
    }

    Steps YMove(WFSocket pot)
    {
        var look = Sprites!;
        var start = look.LocalPosition;
        var (end, upright, leaning) = (Clock.Now + PourTime, new Vector3(0, 0, container.rotate), new Vector3(0, 0, Lean));
        while (Clock.Now < end)
        {
            var share = 1 - (end - Clock.Now) / (2 * PourTime);
            look.LocalPosition = Maths.BlendArc(start.At(0), (start + hop).At(0), share).Flat();
            look.LocalRotation = Maths.BlendArc(upright, leaning, share).Z;
            yield return Wait.Frame;
        }
        (look.LocalPosition, look.LocalRotation) = (start + hop, Lean);

        draggable!.UpdateSorting(pot.SortingOrder + 2, SpriteLayer.S_INTERACTIVE);
        Plant(pot);
        seedParticle.Live()?.Play();
        seedingSoundController!.Play();
        yield return SeedsFall;
        seedParticle.Live()?.Stop();
        seedingSoundController.Stop();

        boomParticle.Live()?.Play();
        Growing.Play(this, boomSound);
        if (numberOfSeeds > 0)
        {
            StandUp();
            pot.Remove(draggable);
            // Behind the plant nobody would find it.
            WorldPositionX += Aside;
            draggable!.BeginDrop();
            yield break;
        }
        look.Active = false;
        yield return boomParticle.Live()?.particleSys.Live()?.Duration ?? 0;
        StandUp();
        draggable!.DestroyMe();
    }

    internal void Plant(WFSocket pot)
    {
        var made = plant!.Copy(pot.Object);
        (made.Transform.LocalPosition, made.Transform.LocalAngles) = (Vector3.Zero, Vector3.Zero);
        var sprout = made.First<WFESprout>()!;
        if (!isBush && flower.Live() is { } sprite)
        {
            sprout.SetFlowerSprites(sprite);
            if (draggableFlower.Live() is { } template) sprout.draggable = template;
            if (growSprites.Count > 0) sprout.growSprites = growSprites;
        }
        if (made.First<SortGroup>() is { } group) (group.SortingLayer, group.SortingOrder) = (SortingLayer.S_INTERACTIVE, pot.SortingOrder + 1);
        made.Active = true;
    }

    void StandUp()
    {
        work.Release();
        (Sprites!.LocalPosition, Sprites.LocalRotation, Sprites.Active) = (default, 0, true);
    }

    /// <summary>What was sown stays, and the packet goes back to its place.</summary>
    void ComeToRest()
    {
        HidePreviews();
        if (!planting.IsRunning) return;
        planting.Stop();
        seedingSoundController?.Stop();
        StandUp();
        draggable!.DestroyMe();
    }
}
