namespace Wrenfold.Custom.Bakery;

/// <summary>A pedal bin. It opens for whatever is held over it and shuts again by itself; a tap opens it too.</summary>
public sealed class WFCBakeryTrashOwner : WFBehaviour
{
    public WFSocket? trashCanSocket;
    public WFClickableObject? trashCanClickable;
    public SoundClip? openedSound, closedSound;
    public bool isOpened;

    /// <summary>The lid, shut and open.</summary>
    public SpriteDisplay? closedState, opennedState;

    protected override void Started() => _ = new BinLid(this, trashCanSocket, trashCanClickable, SetLid) { Opens = openedSound, Shuts = closedSound };

    void SetLid(bool open)
    {
        isOpened = open;
        OneShown.Either(!open, closedState.Live()?.Object, opennedState.Live()?.Object);
    }
}
