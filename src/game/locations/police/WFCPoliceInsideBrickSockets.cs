namespace Wrenfold.Custom.Police;

/// <summary>A place before a brick: what hangs there hides the brick, and taken away it shows it again.</summary>
public sealed class WFCPoliceInsideBrickSockets : WFBehaviour
{
    public WFSocket? socketBrick;
    public WFEInstantiateParticleSystem? particle;

    readonly WorkLock hidden;

    public WFCPoliceInsideBrickSockets() => hidden = new(this);

    protected override void Started()
    {
        if (!Fill(out WFSocket? socket)) return;
        Sockets.Hear(this, socket, SocketReceive, SocketRemove);
        // A brick that was thrown away comes back behind whatever hangs there.
        if (socketBrick.Live() is { } place) Sockets.Hear(this, place, (_, _) => Show(socket.Count == 0));
        Show(socket.Count == 0);
    }

    void SocketReceive(object sender, WFDraggableObject thing)
    {
        if (particle.Live() is { } puff)
        {
            puff.WorldPosition = WorldPosition;
            puff.Play();
        }
        Show(false);
    }

    void SocketRemove(object sender, WFDraggableObject thing) => Show(true);

    void Show(bool shows)
    {
        hidden.Release();
        if (socketBrick.Live() is not { } place) return;
        if (!shows) hidden.Take(place.Collider, place.FirstChild?.Physics.DraggableCollider);
        place.FirstChild.Live()?.Sprites.Live()?.Object.Active = shows;
    }
}
