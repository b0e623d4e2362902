namespace Wrenfold.Custom.Airport;

/// <summary>Shows or hides things by what the socket beside it holds: as long as a tool is away, its outline keeps the place.</summary>
public sealed class WFCAirportActivateObjectInSocket : WFBehaviour
{
    /// <summary>What becomes of the things when something arrives, or otherwise when it is taken out. The rest of the time they are the opposite.</summary>
    public bool activate, onReceived;
    public RObject[] objectsToActivate = [];

    /// <summary>Goes with that change alone.</summary>
    public SoundClip? sound;

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket))
        {
            Complain("has no socket component");
            return;
        }
        if (objectsToActivate.Length == 0)
        {
            Complain("has an empty list of objects to activate");
            return;
        }
        var ac = new OwnedSound(this, sound);
        Sockets.Hear(this, socket, (_, _) => Change(true), (_, _) => Change(false));
        SaveCare.Of(this).Refresh(_ => Show(socket.Count > 0));

        void Change(bool received)
        {
            if (received == onReceived) ac.Play();
            Show(received);
        }
    }

    void Show(bool received)
    {
        foreach (var thing in objectsToActivate)
            if (thing.Target is { } shown) shown.Active = received == onReceived ? activate : !activate;
    }

    void Complain(string what) => WFCDebugLogDisplayer.OwnPrinterError($"<size=20><b><color=green>{Name} {what}.</color></b></size>", this);
}
