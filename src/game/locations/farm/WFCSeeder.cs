namespace Wrenfold.Custom.FarmHouse;

/// <summary>Rides behind the tractor. Packets of flower seeds go into it, and it sows the small plots.</summary>
public sealed class WFCSeeder : WFBehaviour
{
    /// <summary>The plots.</summary>
    public WFSocketTag container = new();
    public WFEInstantiateParticleSystem? seedParticle;
    public int numberOfSeeds = 1;

    /// <summary>It hangs behind the tractor.</summary>
    public bool attached;
    public WFESeeds? seedBox;

    /// <summary>Shows which packet is in it.</summary>
    public SpriteDisplay? image;

    WFSocket? _socket;
    bool _isPlanting;

    /// <summary>It has sown, and the tractor has not moved on yet.</summary>
    public bool IsPlanting { get => _isPlanting; set => _isPlanting = value; }

    protected override void Started()
    {
        _socket = Object.FirstOwn<WFSocket>(inactiveToo: true)!;
        SocketFilter.Refuse(this, _socket, static thing => !thing.Object.Has<WFESeeds>());
        Sockets.Hear(this, _socket, SeedBoxReceived);
        _socket.OnBeforeDiscardObject += GiveBack;
        AtEnd(() => _socket.OnBeforeDiscardObject -= GiveBack);
        SaveCare.Of(this).Settle(() => PreviewPlants(false));
        ShowPacket();
    }

    void SeedBoxReceived(object sender, WFDraggableObject packet)
    {
        seedBox = packet.Object.First<WFESeeds>()!;
        numberOfSeeds = seedBox.numberOfSeeds;
        packet.Active = false;
        ShowPacket();
    }

    void GiveBack(object sender, WFDraggableObject packet) => DestroySeedbox();

    /// <summary>The packet is full again where it was at first.</summary>
    public void DestroySeedbox()
    {
        if (seedBox.Live() is not { } packet) return;
        PreviewPlants(false);
        (seedBox, numberOfSeeds) = (null, 0);
        packet.Active = true;
        packet.DestroyMe();
        ShowPacket();
    }

    /// <summary>Shows on all free plots what would grow there.</summary>
    public void PreviewPlants(bool show)
    {
        if (seedBox.Live() is not { } packet) return;
        if (show) packet.ShowPreviews();
        else packet.HidePreviews();
    }

    public void AddPlant(WFSocket socket)
    {
        if (_isPlanting || numberOfSeeds <= 0 || seedBox.Live() is not { } packet || !socket.HasTag(container.socketTag) || !WFESeeds.IsFree(socket)) return;
        _isPlanting = true;
        packet.HidePreviews();
        packet.Plant(socket);
        seedParticle.Live()?.Play();
        Growing.Play(this, packet.seedingSound);
        if (--numberOfSeeds == 0) DestroySeedbox();
        else packet.ShowPreviews();
    }

    void ShowPacket()
    {
        if (image.Live() is { } picture) picture.Sprite = seedBox.Live()?.flower;
    }
}
