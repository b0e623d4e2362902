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
        SaveCare.Of(this).Settle(Finish);
        seat.OnReceivedObject += Socket_OnReceivedObject;
        seat.OnRemovedObject += Free;
        AtEnd(() =>
        {
            seat.OnReceivedObject -= Socket_OnReceivedObject;
            seat.OnRemovedObject -= Free;
        });
    }

    /// <summary>Whoever is on the way is down at once.</summary>
    void Finish()
    {
        if (seat.Live() is not { Count: > 0 } moving) return;
        (moving.LocalRotation, moving.WorldPosition) = (0, landing.Live()?.Position.Flat() ?? moving.WorldPosition);
        moving.DiscardAll();
        moving.LocalPosition = Vector2.Zero;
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
