namespace Wrenfold.Custom.Hotel;

/// <summary>A bed in which whatever lies there counts. Nobody is laid on top of a sleeper.</summary>
public class WFEBed : PillowBed
{
    public WFIdentifier? blanket;
    Collider? touched;

    public override bool InBed => sleepSocket.Live()?.Object.FirstBelow<WFDraggableObject>() != null;

    protected override void Init()
    {
        Sockets.Hear(this, sleepSocket, HandleSocket, HandleSocket);
        touched = sleepSocket.Live()?.Object.First<Collider>();
        if (blanket.Live()?.Object.First<WFClickableObject>() is { } cover) Touches.Hear(this, cover, down: TakeByBlanket);
        base.Init();
    }

    /// <summary>A finger anywhere on the blanket holds whoever lies under it.</summary>
    void TakeByBlanket(object sender, Vector2 position)
    {
        if (sleepSocket!.FirstChild is not { } sleeper) return;
        // Where only the end of the blanket is in view, they wait in the tray.
        sleeper.Object.First<Creature>()?.PullOutFromMenu();
        WFCameraManager.Instance?.SetDraggable((IInput)sender, sleeper, position, whereItIs: true);
        sleeper.PointerOffset = sleeper.PointerOffset with { X = 0 };
    }

    protected override void ShowBlanket(bool isUsed)
    {
        if (blanket.Live() is { } cover) cover.Object.Active = isUsed;
        if (touched.Live() is { } region) region.Enabled = !isUsed;
    }

    protected override int HeadsOn(WFEMultipleSocketTarget place) => place.DraggablesList.Count;

    protected override void Fit(WFEPillow pillow, WFEMultipleSocketTarget? place) => pillow.SetState(place.Live() is { } lying ? HeadsOn(lying) : 0, false);
}
