namespace Wrenfold.Custom.Hotel;

/// <summary>A bed in which whatever lies there counts. Nobody is laid on top of a sleeper.</summary>
public class WFEBed : PillowBed
{
    public WFIdentifier? blanket;
    Collider? colliderr;

    public override bool InBed => sleepSocket.Live()?.Object.FirstBelow<WFDraggableObject>() != null;

    protected override void Init()
    {
        if (sleepSocket.Live() is { } places)
        {
            places.OnReceivedObject += HandleSocket;
            places.OnRemovedObject += HandleSocket;
            colliderr = places.Object.First<Collider>();
        }
        base.Init();
    }

    protected override void Removed()
    {
        base.Removed();
        if (sleepSocket.Live() is not { } places) return;
        places.OnReceivedObject -= HandleSocket;
        places.OnRemovedObject -= HandleSocket;
    }

    protected override void ShowBlanket(bool isUsed)
    {
        if (blanket.Live() is { } cover) cover.Object.Active = isUsed;
        if (colliderr.Live() is { } touched) touched.Enabled = !isUsed;
    }

    protected override int HeadsOn(WFEMultipleSocketTarget place) => place.DraggablesList.Count;

    protected override void Fit(WFEPillow pillow, WFEMultipleSocketTarget? place) => pillow.SetState(place.Live() is { } lying ? HeadsOn(lying) : 0, false);
}
