namespace Wrenfold.Custom.Beach;

/// <summary>
/// A heap of sand over a chest. A shovel that is let go on it carries one load over to the heap beside it; on that one it carries one
/// back. Below the last load lies the chest.
/// </summary>
public sealed class WFCBuriedTreasure : WFBehaviour
{
    const string DigsLeft = "left_treasure_chest_shovel", DigsRight = "right_treasure_chest_shovel";
    const float Lifted = 0.4f, Poured = 1, Done = 2;

    /// <summary>Shows the shovel at work.</summary>
    public RComponent rAnim = new();

    /// <summary>The heap over the hole, and the one where its sand goes.</summary>
    public RComponent rTargetSandPile = new(), rDestinationSandPile = new();

    public RComponent rTreasureSocket = new(), rShovelDefaultPosition = new(), rTreasureChest = new();

    /// <summary>Each heap with less and less sand, and with more and more.</summary>
    public RObject[] rTargetSprites = [], rDestinationSprites = [];
    public SoundClip? diggingSound;

    /// <summary>How many loads lie on the other heap.</summary>
    public int count;

    readonly OneRun digging;
    readonly WorkLock buried;
    WFDraggableObject? shovelObject;
    WFSocket? targetSandPile, destinationSandPile;

    public WFCBuriedTreasure() => (digging, buried) = (new(this), new(this));

    protected override void Started()
    {
        RefWait.When(this, Join, [rAnim, rTargetSandPile, rDestinationSandPile, rTreasureSocket, rShovelDefaultPosition, rTreasureChest, .. rTargetSprites, .. rDestinationSprites]);
        SaveCare.Of(this).Settle(Finish);
    }

    void Join()
    {
        (targetSandPile, destinationSandPile) = (rTargetSandPile.GetTarget<WFSocket>(), rDestinationSandPile.GetTarget<WFSocket>());
        Sockets.HearOver(this, targetSandPile, drop: ShovelSand);
        Sockets.HearOver(this, destinationSandPile, drop: ShovelSand);
        if (rTreasureSocket.GetTarget<WFSocket>() is { } hole)
        {
            // On the sand a chest stands in sight, and the next morning as well.
            SocketFilter.Refuse(this, hole, _ => count < rTargetSprites.Length);
            // Another finger may have held it while it was covered, and thrown away it may come back into a hole that is full again.
            Sockets.Hear(this, hole, (_, _) => EnableTreasureChest(), (_, _) => EnableTreasureChest());
        }
        ShowSand();
    }

    void ShovelSand(object sender, WFDraggableObject shovel, Vector2 position)
    {
        if (rShovelDefaultPosition.GetTarget<WFSocket>() is not { } home || shovel.ContainsSocketTag(home.socketTag) == null) return;
        // The last load arrives at once, and its shovel is free.
        Finish();
        var isLeft = sender == targetSandPile;
        if (isLeft ? count >= rTargetSprites.Length : count <= 0) return;
        shovelObject = shovel;
        WFCameraManager.Instance?.DropDraggable(shovel);
        shovel.Active = false;
        digging.Start(MoveSand(isLeft));
    }

    Steps MoveSand(bool isLeft)
    {
        WFSoundManager.Instance?.Play(diggingSound);
        rAnim.GetTarget<AnimatorComponent>()?.Play(isLeft ? DigsLeft : DigsRight, 0);
        count += isLeft ? 1 : -1;
        yield return Lifted;
        if (isLeft)
        {
            ShowHeap(rTargetSprites, count);
            EnableTreasureChest();
        }
        else ShowHeap(rDestinationSprites, count - 1);
        yield return Poured - Lifted;
        ShowSand();
        yield return Done - Poured;
        Finish();
    }

    void ShowSand()
    {
        ShowHeap(rTargetSprites, count);
        ShowHeap(rDestinationSprites, count - 1);
        EnableTreasureChest();
    }

    static void ShowHeap(RObject[] stages, int shown)
    {
        for (var i = 0; i < stages.Length; i++)
            if (stages[i].Target is { } stage) stage.Active = i == shown;
    }

    /// <summary>All sand lies where it was going, and the shovel in its place.</summary>
    void Finish()
    {
        if (shovelObject.Live() is not { } shovel) return;
        shovelObject = null;
        digging.Stop();
        ShowSand();
        shovel.Active = true;
        if (rShovelDefaultPosition.GetTarget<WFSocket>() is { } home && !home.Receive(shovel, shovel.ContainsSocketTag(home.socketTag), false, null, true)) shovel.BeginDrop();
    }

    /// <summary>As long as it lies in the hole, it is seen and touched when that is open.</summary>
    void EnableTreasureChest()
    {
        buried.Release();
        // An empty heap lies before the chest no more.
        if (count >= rTargetSprites.Length) buried.Take(targetSandPile.Live()?.Collider);
        if (rTreasureChest.GetTarget<WFDraggableObject>() is not { Sprites: { } look } chest) return;
        var isCovered = count < rTargetSprites.Length && chest.CurrentSocketParent == rTreasureSocket.GetTarget<WFSocket>();
        look.Active = !isCovered;
        if (!isCovered) return;
        buried.Take(chest.Physics.DraggableCollider);
        chest.Object.First<WFCTreasureChest>()?.ForceCloseTreasureChest();
    }
}
