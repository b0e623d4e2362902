/*
 * Removes shampoo while the water plays, at once when a character enters the socket and again in a
 * repeating check, which also washes pets.
 */
namespace Wrenfold.Custom;

/// <summary>Rinses the foam off whoever stands in it while the water runs.</summary>
public sealed class WFCShower : WFBehaviour
{
    const float FirstCheck = 1.5f, Checks = 6;

    public WFSocket? socket;
    WFEGrandparentsSinkController? water;

    bool Runs => water.Live() is { isPlaying: true };

    protected override void Started()
    {
        Fill(out water);
        if (socket.Live() is not { } place) return;
        Sockets.Hear(this, place, Receive);
        // Catches whoever stepped in while it was dry: once the water runs, the next check rinses
        // them.
        CallEvery(nameof(CheckShampoo), FirstCheck, Checks);
    }

    void Receive(object sender, WFDraggableObject thing)
    {
        if (Runs) thing.Object.First<WFECharacterController>()?.removeShampooPS();
    }

    void CheckShampoo()
    {
        // Only the first one present is handled in a check; an empty socket ends it.
        if (!Runs || socket.Live()?.FirstPresent is not { } thing) return;
        if (thing.Object.First<WFECharacterController>() is { } person) person.removeShampooPS();
        else if (thing.Object.First<WFEPetController>() is { } pet) ShowerWater.Wash(pet);
    }
}
