namespace Wrenfold.Custom.FarmHouse;

/// <summary>Magnets that a finger pushes about on their board, and not beyond it.</summary>
public sealed class WFCFarmHouseMagnets : WFBehaviour
{
    public WFClickableObject[] magnets = [];
    public Transform? lowerLeftLimit, upperRightLimit;

    protected override void Started()
    {
        foreach (var magnet in magnets) DragLimits.On(this, magnet, DragLimits.Between(lowerLeftLimit!, upperRightLimit!));
    }
}
