namespace Wrenfold.Extensions;

/// <summary>Holds a roll of paper, from which taps tear one sheet after the other. After the last one the roll drops out.</summary>
public class WFEToiletPaperHolder : WFBehaviour
{
    [Unsaved] public WFClickSpawner? paper_spawn;
    public int remainingPiece = -1;

    /// <summary>How many sheets are left on the roll.</summary>
    [Unsaved] public int maxPiece;
    [Unsaved] public WFSocket? paper_socket;

    /// <summary>Shows the roll.</summary>
    [Unsaved] public SpriteDisplay? _full;

    readonly WorkLock closed;

    public WFEToiletPaperHolder() => closed = new(this);

    protected override void Started()
    {
        _full = Object.FirstBelow<SpriteDisplay>(inactiveToo: true);
        if (!Fill(out paper_socket)) return;
        // A roll that hung here in the evening hangs here in the morning.
        if (paper_socket.FirstChild?.Object.First<WFEToiletPaper>() is { isEmpty: false } roll && HasSheets(roll)) AddRoll(roll);
        else RemoveRoll();
        Sockets.Hear(this, paper_socket, before: HandleRecieve);
    }

    protected override void Removed()
    {
        if (paper_spawn.Live() is { } sheets) sheets.OnDraggableSpawned -= HandleSpawn;
    }

    static bool HasSheets(WFEToiletPaper roll) => roll.spawner.Live() is { AvailItemsCount: > 0 };

    void HandleRecieve(object sender, WFDraggableObject item)
    {
        if (item.Object.First<WFEToiletPaper>() is { isEmpty: false } roll)
        {
            if (HasSheets(roll))
            {
                AddRoll(roll);
                return;
            }
            roll.ChangeToEmpty();
        }
        paper_socket!.DiscardAll();
    }

    public void AddRoll(WFEToiletPaper roll)
    {
        if (_full.Live() is { } picture)
        {
            picture.Enabled = true;
            Show(picture, roll);
        }
        var draggable = roll.GetObject<WFDraggableObject>()!;
        ShowRoll(draggable, false);
        closed.Take(draggable, draggable.Object.First<Collider>(), paper_socket, paper_socket!.Collider);
        paper_spawn = roll.spawner!;
        paper_spawn.SetCollider(true);
        paper_spawn.OnDraggableSpawned += HandleSpawn;
        maxPiece = paper_spawn.AvailItemsCount;
    }

    /// <summary>Makes the picture one of this roll.</summary>
    protected virtual void Show(SpriteDisplay picture, WFEToiletPaper roll) => picture.Sprite = roll.holderSprite;

    void HandleSpawn(object sender, WFDraggableObject sheet)
    {
        maxPiece--;
        // The roll gives a little with every pull.
        Object.First<ClipPlayer>()?.Play();
        if (!sheet.IsMoving) sheet.BeginDrop();
        if (maxPiece == 0) RemoveRoll();
    }

    public void RemoveRoll()
    {
        if (_full.Live() is { } picture) picture.Enabled = false;
        closed.Release();
        maxPiece = 0;
        if (paper_spawn.Live() is { } sheets)
        {
            sheets.OnDraggableSpawned -= HandleSpawn;
            sheets.SetCollider(false);
            paper_spawn = null;
        }
        if (paper_socket!.FirstChild is not { } held || held.Object.First<WFEToiletPaper>() is not { } roll) return;
        ShowRoll(held, true);
        roll.ChangeToEmpty();
        paper_socket.Discard(held);
        // Right below lie its sheets.
        held.FallAside();
    }

    static void ShowRoll(WFDraggableObject roll, bool shown)
    {
        if (roll.Sprites?.MainSprite is { } picture) picture.Enabled = shown;
    }
}
