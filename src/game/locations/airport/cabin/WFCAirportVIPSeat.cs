namespace Wrenfold.Custom.Airport;

/// <summary>An armchair that one button makes a bed, and another one an armchair again. Whoever is in it stays in it.</summary>
public sealed class WFCAirportVIPSeat : WFBehaviour
{
    const float PocketsBySeat = 3.448f, PocketsByBed = 2.238f;

    public WFClickableObject? seatBtn, layBtn;

    /// <summary>Each form, with its place for somebody.</summary>
    public SceneObject? seatSeating, seatLaying;
    public Transform? seatPockets;

    /// <summary>What lies on the bed beside the chair falls off as it folds up.</summary>
    public WFPlacementCollider? mattress;
    public RObject seatSeatingSprite = new(), seatLayingSprite = new();

    /// <summary>The buttons, each as it looks while its form is there and while it is not.</summary>
    public RObject seatOnSpr = new(), seatOffSpr = new(), layOnSpr = new(), layOffSpr = new();
    public bool isSeat = true;

    readonly Hold pressed = new();

    protected override void Started()
    {
        Taps.Hear(this, seatBtn, () => Change(true));
        Taps.Hear(this, layBtn, () => Change(false));
        AtEnd(pressed.Release);
        RefWait.When(this, Show, seatSeatingSprite, seatLayingSprite, seatOnSpr, seatOffSpr, layOnSpr, layOffSpr);
    }

    void Change(bool toSeat)
    {
        if (isSeat == toSeat) return;
        isSeat = toSeat;
        Show();
    }

    void Show()
    {
        seatSeating.Live()?.Active = true;
        seatLaying.Live()?.Active = true;
        var (seat, bed) = (PlaceIn(seatSeating), PlaceIn(seatLaying));
        if (isSeat) Seats.Move(bed, seat);
        else Seats.Move(seat, bed);
        OneShown.Either(isSeat, seatSeating, seatLaying);
        OneShown.Either(isSeat, seatSeatingSprite.Target, seatLayingSprite.Target);
        OneShown.Either(isSeat, seatOnSpr.Target, seatOffSpr.Target);
        OneShown.Either(isSeat, layOffSpr.Target, layOnSpr.Target);
        if (seatPockets.Live() is { } pockets) pockets.LocalPosition = pockets.LocalPosition with { X = isSeat ? PocketsBySeat : PocketsByBed };
        mattress.Live()?.SetUsable(!isSeat);
        pressed.Release();
        if ((isSeat ? seatBtn : layBtn).Live()?.Object.First<BoxCollider>() is { } button) pressed.Take(button);
    }

    static WFSocket? PlaceIn(SceneObject? form) => form.Live()?.FirstBelow<WFSocket>(inactiveToo: true);
}
