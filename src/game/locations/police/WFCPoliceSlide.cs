namespace Wrenfold.Custom.Police;

/// <summary>A slide for pets. Its seat carries whoever sits down through the tyre, up the steps and down.</summary>
public sealed class WFCPoliceSlide : WFBehaviour
{
    const string Rest = "PetArea", Rides = "New State";

    /// <summary>Where the slide ends.</summary>
    public Transform? landing;

    readonly WorkLock riding;
    AnimatorComponent? animator;
    WFSocket? seat;

    public WFCPoliceSlide() => riding = new(this);

    protected override void Started()
    {
        if (!Fill(out animator) || !FillFromCildren(out seat)) return;
        SaveCare.Of(this).Settle(Land);
        Sockets.Hear(this, seat, Socket_OnReceivedObject, Free);
    }

    /// <summary>Whoever is on the way sits at the end at once, also when nobody watches.</summary>
    public void Land()
    {
        if (seat.Live() is not { FirstChild: { } moving } place) return;
        var pet = moving.Object.First<WFEPetController>();
        // Out of view it waits in the tray, and would come back to where the seat is by then.
        pet?.PullOutFromMenu();
        (place.LocalRotation, place.WorldPosition) = (0, landing.Live()?.Position.Flat() ?? place.WorldPosition);
        place.DiscardAll();
        place.LocalPosition = Vector2.Zero;
        pet?.ChangeToSit();
        moving.StepAside(0);
    }

    void Socket_OnReceivedObject(object sender, WFDraggableObject pet)
    {
        riding.Take(pet);
        animator!.Play(Rides);
    }

    void Free(object sender, WFDraggableObject pet)
    {
        riding.Release();
        animator!.Play(Rest);
    }
}
