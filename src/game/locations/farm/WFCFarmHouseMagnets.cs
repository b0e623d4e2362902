namespace Wrenfold.Custom.FarmHouse;

/// <summary>Magnets that a finger pushes about on their board, and not beyond it. The one pushed last lies over the others.</summary>
public sealed class WFCFarmHouseMagnets : WFBehaviour
{
    /// <summary>Above the board.</summary>
    const int Lowest = 2;

    public WFClickableObject[] magnets = [];
    public Transform? lowerLeftLimit, upperRightLimit;

    protected override void Started()
    {
        foreach (var magnet in magnets)
        {
            DragLimits.On(this, magnet, DragLimits.Between(lowerLeftLimit!, upperRightLimit!));
            Touches.Hear(this, magnet, down: (_, _) => BringToFront(magnet));
        }
    }

    void BringToFront(WFClickableObject magnet)
    {
        magnets = [.. magnets.Where(other => other != magnet), magnet];
        for (var i = 0; i < magnets.Length; i++) magnets[i].Object.First<SortGroup>()!.SortingOrder = Lowest + i;
    }
}
