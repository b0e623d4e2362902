namespace Wrenfold.Custom;

/// <summary>A board with a place for each roll of paper. What leaves play comes back to it after a while, full again.</summary>
public sealed class WFCToiletPaperDisplay : WFBehaviour
{
    const float Settling = 0.5f;

    /// <summary>How many sheets are on a full roll. Others wait until theirs are back.</summary>
    public int itemNum;

    /// <summary>The places, in the order in which they are filled.</summary>
    public RObject[] positions = [];

    /// <summary>Seconds until a roll that was used up is handed out again.</summary>
    public float delay;

    readonly List<WFClickSpawner> awaited = [];
    WFClickSpawner? spawner;

    protected override void Started() => Run(Begin());

    Steps Begin()
    {
        spawner = Object.First<WFClickSpawner>()!;
        yield return Settling;
        while (spawner.GenerateNewItem()) yield return Wait.Frame;
        yield return Settling;
        foreach (var roll in spawner.spawnTarget!.Object.AllBelow<WFEToiletPaper>())
            if (roll.Transform.Parent == spawner.spawnTarget) PlaceOrAwait(roll);
        spawner.OnDraggableSpawned += HandleSpawn;
        spawner.OnDraggableAdded += HandleAdd;
    }

    protected override void Removed()
    {
        foreach (var sheets in awaited)
            if (sheets.Live() != null) sheets.OnDraggableAdded -= HandlePaperAdd;
        if (spawner.Live() is not { } stock) return;
        stock.OnDraggableSpawned -= HandleSpawn;
        stock.OnDraggableAdded -= HandleAdd;
    }

    void HandleSpawn(object sender, WFDraggableObject item)
    {
        item.Active = true;
        if (item.Object.First<WFEToiletPaper>() is { } roll) PlaceOrAwait(roll);
    }

    void PlaceOrAwait(WFEToiletPaper roll)
    {
        if (roll.spawner.Live() is not { } sheets) return;
        if (sheets.AvailItemsCount >= itemNum) FindPlace(roll);
        else if (!awaited.Contains(sheets))
        {
            awaited.Add(sheets);
            sheets.OnDraggableAdded += HandlePaperAdd;
        }
    }

    void HandlePaperAdd(object sender, WFBehaviour item)
    {
        var sheets = (WFClickSpawner)sender;
        var roll = sheets.Object.Parent?.First<WFEToiletPaper>() ?? sheets.Object.Parent?.Parent?.First<WFEToiletPaper>();
        if (roll == null || sheets.AvailItemsCount < itemNum) return;
        awaited.Remove(sheets);
        sheets.OnDraggableAdded -= HandlePaperAdd;
        FindPlace(roll);
    }

    void HandleAdd(object sender, WFBehaviour item)
    {
        spawner!.Active = true;
        CallLater(nameof(SpawnDelayed), delay);
    }

    void SpawnDelayed() => spawner.Live()?.GenerateNewItem();

    /// <summary>Puts a roll onto the first free place; false when there is none.</summary>
    bool FindPlace(WFEToiletPaper roll)
    {
        roll.Active = true;
        foreach (var position in positions)
        {
            if (position.Target is not { } place || place.FirstBelow<WFDraggableObject>() != null) continue;
            var draggable = roll.GetObject<WFDraggableObject>()!;
            draggable.StopMoving();
            // So it is put back there, too.
            if (place.First<WFSocket>() is { } socket && socket.Receive(draggable, draggable.ContainsSocketTag(socket.socketTag), false, null, true)) return true;
            WFUtilities.SetParent(roll.Object, place);
            draggable.Physics.Kinematic = true;
            draggable.LocalPosition = Vector2.Zero;
            return true;
        }
        return false;
    }
}
