namespace Wrenfold.Custom;

/// <summary>Gallops on the spot with whoever sits on it, from one press to the next.</summary>
public sealed class WFCStoresUnicornRide : WFBehaviour
{
    public RObject on = new(), off = new();

    /// <summary>The saddle.</summary>
    public WFSocket? socket;

    /// <summary>Knows the switch "status" and the triggers "Start" and "Default".</summary>
    public AnimatorComponent? anim;
    public bool isOn;
    public SoundClip? loop;

    OwnedSound? music;

    protected override void Started()
    {
        music = new(this, loop, loop: true);
        Taps.Hear(this, Object.First<WFClickableObject>(), () => Show(!isOn && socket.Live()?.Object.FirstBelow<WFECharacterController>() != null));
        Sockets.HearGone(this, socket, Socket_OnRemovedObject);
        SaveCare.Of(this).Refresh(_ => Show(isOn));
    }

    void Socket_OnRemovedObject(WFDraggableObject rider) => Show(false);

    void Show(bool runs)
    {
        isOn = runs;
        OneShown.Either(runs, on.Target, off.Target);
        if (anim.Live() is { } ride)
        {
            ride.Set("status", runs);
            ride.Trigger(runs ? "Start" : "Default");
        }
        music!.Set(runs);
    }
}
