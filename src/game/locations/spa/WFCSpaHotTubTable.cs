namespace Wrenfold.Custom;

/// <summary>A place beside a tub that shows itself while a finger holds a table that fits there. Things can be put on a table that stands in it.</summary>
public sealed class WFCSpaHotTubTable : WFBehaviour
{
    public RComponent table1 = new(), table2 = new();

    /// <summary>The faint picture of a table. Below it are the surfaces.</summary>
    public SpriteDisplay? tableInSocket;

    protected override void Started()
    {
        ShowGhost(false);
        SaveCare.Of(this).Settle(() => ShowGhost(false));
        foreach (var table in new[] { table1, table2 })
            if (table.ID != 0) RefWait.When(this, () => Watch(table.GetTarget<WFDraggableObject>()!), table);
        WhileHeld.In(this, Object.First<WFSocket>(), _ => SetSurfaces(true), _ => SetSurfaces(false));
    }

    void Watch(WFDraggableObject table) => Touches.Hear(this, table, down: (_, _) => ShowGhost(true), up: (_, _) => ShowGhost(false));

    void ShowGhost(bool on)
    {
        if (tableInSocket.Live() is { } ghost) ghost.Enabled = on;
    }

    void SetSurfaces(bool on)
    {
        foreach (var surface in tableInSocket.Live()?.Object.AllBelow<WFPlacementCollider>() ?? [])
            surface.SetUsable(on);
    }
}
