namespace Wrenfold.Custom.FireStation;

/// <summary>What can be washed of a vehicle is there only while somebody holds a washing tool, and covers nothing else.</summary>
public sealed class WFCCarWash : WFBehaviour
{
    public BoxCollider? carCol;

    /// <summary>The numbers of washing tools.</summary>
    public List<int> washID = [];

    Action? leave;
    int washerNum;

    protected override void Started() => SaveCare.Of(this).Refresh(_ =>
    {
        leave?.Invoke();
        leave = Joining(Join);
    });

    void Join()
    {
        washerNum = 0;
        Show();
        foreach (var tool in Scenes.All<WFDraggableObject>())
            if (IsForWashing(tool)) Touches.Hear(this, tool, down: Take, up: LetGo);
    }

    /// <summary>Sponges of other places bear none.</summary>
    bool IsForWashing(WFDraggableObject tool) => tool.Object.Has<WFESponge>() || tool.Object.First<WFEDataHolder>() is { } data && washID.Contains(data.ints);

    void Take(object sender, Vector2 position) => Count(1);

    void LetGo(object sender, Vector2 position) => Count(-1);

    void Count(int more)
    {
        washerNum = Math.Max(0, washerNum + more);
        Show();
    }

    void Show() => carCol.Live()?.Enabled = washerNum > 0;
}
