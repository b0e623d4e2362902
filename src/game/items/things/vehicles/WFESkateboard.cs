namespace Wrenfold.Extensions;

/// <summary>A board on wheels. Hands and waste bins take it without its rider.</summary>
public sealed class WFESkateboard : RideOn
{
    protected override void Started()
    {
        base.Started();
        if (GetObject<WFDraggableObject>()!.HaveASocketParent()) DropCharacter();
    }

    protected override void OnBeforeSocketReceive(object sender, WFSocket socket) => DropCharacter();

    public void DropCharacter()
    {
        if (charSocket.FirstChild is not { } rider) return;
        WFCDebugLogDisplayer.OwnPrinter($"REMOVED CHARACTER {rider.Name}");
        charSocket.DiscardAll();
    }
}
