namespace Wrenfold.Extensions;

/// <summary>
/// A board on which a fire is made: as soon as all its sticks lie on their places it begins to smoulder, and a moment later it
/// burns. With both sticks on it, it can be carried into a fire place.
/// </summary>
public sealed class WFEMuseumMakeFire : WFBehaviour
{
    const float SmoulderTime = 1;
    const int SticksToCarry = 2;

    /// <summary>Takes the sticks. They come to lie on its first two children.</summary>
    public WFSocket? sock;

    /// <summary>How many sticks make a fire.</summary>
    public int nrOfObjects;
    public bool isOn;

    /// <summary>A fire place has used it up.</summary>
    public bool hasBeenDestroyed;
    public SoundClip? startingFireSound, intoSocketSound;
    public WFEFire? fire;

    readonly OneRun starting;

    /// <summary>Nobody takes the sticks out of a fire.</summary>
    readonly WorkLock burning;
    OwnedSound? ac, ac2;

    public WFEMuseumMakeFire() => (starting, burning) = (new(this), new(this));

    protected override void Created()
    {
        if (!Fill<WFDraggableObject>(out var board)) return;
        SocketFilter.Refuse(this, board, FireIsOn);
        Things.Hear(this, board, gone: GoOut);
    }

    protected override void Started()
    {
        Sockets.Hear(this, sock, HandleReceived, HandleRemoved);
        (ac, ac2) = (new(this, startingFireSound), new(this, intoSocketSound));
        // In older worlds it came back from a fire place so large that nobody saw it, and lay under every finger.
        if (HasFire) fire!.Transform.LocalScale = Vector3.One;
        if (fire.Live() is { } flames)
        {
            flames.OnFireEnd += PutOut;
            AtEnd(() => flames.OnFireEnd -= PutOut);
        }
        if (hasBeenDestroyed) Renew();
        else if (isOn)
        {
            LockSticks();
            fire.Live()?.FireUp();
        }
    }

    /// <summary>Else a fire place has taken it over.</summary>
    bool HasFire => fire.Live()?.Transform.IsWithin(Transform) == true;

    /// <summary>The sticks fall off, and it is ready for the next fire.</summary>
    public void Renew()
    {
        isOn = false;
        burning.Release();
        sock!.DiscardAll();
    }

    void GoOut(object sender)
    {
        starting.Stop();
        if (HasFire) fire!.StopFire(1);
        Renew();
    }

    /// <summary>Somebody has put it out.</summary>
    void PutOut(object sender)
    {
        if (HasFire) Renew();
    }

    void LockSticks()
    {
        foreach (var stick in sock!.DraggablesList) burning.Take(stick.Physics.DraggableCollider);
    }

    void HandleReceived(object sender, WFDraggableObject stick)
    {
        var places = sock!.Transform.Children;
        if (places[0].Children.Count + places[1].Children.Count != nrOfObjects) return;
        LockSticks();
        isOn = true;
        hasBeenDestroyed = false;
        ac2?.Play();
        starting.Start(StartingTheFire());
    }

    void HandleRemoved(object sender, WFDraggableObject stick) => starting.Stop();

    Steps StartingTheFire()
    {
        yield return SmoulderTime;
        ac?.Play();
        fire.Live()?.FireUp();
    }

    /// <summary>Whether it stays out of a socket.</summary>
    bool FireIsOn(WFSocket socket) => socket.Name == "FirePlace_Socket" && sock!.Count != SticksToCarry;
}
