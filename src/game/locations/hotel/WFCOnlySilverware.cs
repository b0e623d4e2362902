namespace Wrenfold.Custom.Hotel;

/// <summary>A place for cutlery of certain kinds, for plates, or for both.</summary>
public sealed class WFCOnlySilverware : WFBehaviour
{
    public bool plate, silverware;
    public List<WFESilverware.CulteryType> type = [];

    protected override void Started()
    {
        if (Fill<WFSocket>(out var socket)) SocketFilter.Refuse(this, socket, HandleIgnore);
    }

    bool HandleIgnore(WFDraggableObject thing) =>
        !(plate && thing.Object.FirstBelow<WFEPlate>() != null) && !(silverware && thing.Object.First<WFESilverware>() is { } one && type.Contains(one.type));
}
