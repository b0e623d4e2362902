namespace Wrenfold.Custom.Hotel;

/// <summary>Lays out the food on a new plate.</summary>
public sealed class WFCSetPlateSocket : SetArranger
{
    protected override WFSocket? HolderIn(WFDraggableObject thing) => thing.Object.FirstBelow<WFEPlate>()?.Object.First<WFSocket>();
}
