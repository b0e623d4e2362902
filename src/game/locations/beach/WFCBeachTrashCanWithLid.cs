namespace Wrenfold.Custom.Beach;

/// <summary>A clam for what nobody wants. It opens for whatever is held over it.</summary>
public sealed class WFCBeachTrashCanWithLid : WFBehaviour
{
    public SoundClip? openSound, closeSound;
    public WFSocket? socket;
    public WFClickableObject? clickable;
    public SpriteDisplay? closedState, opennedState;
    public bool isOpen;

    protected override void Started() => _ = new BinLid(this, socket, clickable, SetLid, TapMoment.Release) { Opens = openSound, Shuts = closeSound, Volume = 0.8f };

    void SetLid(bool open)
    {
        isOpen = open;
        OneShown.Either(!open, closedState.Live()?.Object, opennedState.Live()?.Object);
    }
}
