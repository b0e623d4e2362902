namespace Wrenfold.Custom.Hotel;

/// <summary>A bed that asks its socket who lies there, and whose pillows give way to people alone. The second one finds room beside the first.</summary>
public sealed class WFEBedOptimized : PillowBed
{
    public RObject blanket = new();

    public override bool InBed => sleepSocket.Live() is { Count: > 0 };

    protected override void Init()
    {
        // The blanket waits for nobody, but only who has arrived lies on a pillow.
        Sockets.Hear(this, sleepSocket, HandleSocket, HandleSocket, before: HandleSocket);
        base.Init();
    }

    protected override void ShowBlanket(bool isUsed)
    {
        if (blanket.Target is { } cover) cover.Active = isUsed;
    }

    protected override int HeadsOn(WFEMultipleSocketTarget place) => place.Object.FirstBelow<WFECharacterController>() == null ? 0 : 1;

    protected override void Fit(WFEPillow pillow, WFEMultipleSocketTarget? place) => UpdateBed();

    protected override void Forget(ref WFEPillow? pillow)
    {
        pillow?.SetState(1, false);
        base.Forget(ref pillow);
    }
}
