namespace Wrenfold.Custom;

/// <summary>An effect goes with whoever is in a socket, and waits there for the next one.</summary>
public sealed class WFCHomePsToReceived : WFBehaviour
{
    public WFSocket? socket;
    public WFEInstantiateParticleSystem? psInstantiater;

    readonly TrayWatch tray;

    public WFCHomePsToReceived() => tray = new(isInWorld =>
    {
        if (isInWorld) Follow();
        else Return();
    });

    protected override void Started()
    {
        if (socket.Live() is not { } place || psInstantiater.Live() == null) return;
        Sockets.Hear(this, place, Spawners_OnReceivedObject, Spawners_OnRemovedObject);
        AtEnd(() => tray.Follow(null));
        // People are saved apart from their room, and would keep it.
        SaveCare.Of(this).Settle(Return).Resume(Follow).Refresh(_ => Follow());
    }

    void Spawners_OnReceivedObject(object sender, WFDraggableObject draggable) => Accompany(draggable);

    void Spawners_OnRemovedObject(object sender, WFDraggableObject draggable) => Return();

    void Follow()
    {
        if (socket!.FirstChild is { } held) Accompany(held);
    }

    /// <summary>Not into the tray, where it would show in every room.</summary>
    void Accompany(WFDraggableObject guest)
    {
        var somebody = guest.Object.First<Creature>();
        tray.Follow(somebody);
        Hang(somebody?.IsInMenu() == true ? socket! : guest);
    }

    void Return() => Hang(socket!);

    void Hang(WFBehaviour under)
    {
        if (psInstantiater.Live() is not { } effect) return;
        var place = effect.Transform.LocalPosition;
        effect.Transform.Put(under.Transform);
        effect.Transform.LocalPosition = place;
    }
}
