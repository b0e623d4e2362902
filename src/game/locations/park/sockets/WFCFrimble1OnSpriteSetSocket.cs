namespace Wrenfold.Custom;

/// <summary>At one of the pictures that count, a socket lets go of everything and takes nothing more.</summary>
public sealed class WFCFrimble1OnSpriteSetSocket : WFBehaviour
{
    public WFCFrimble1SocketCountSprite? socketCountSprite;
    public Sprite? spriteToDisable;
    public WFSocket? socket;
    readonly WorkLock shut;

    public WFCFrimble1OnSpriteSetSocket() => shut = new(this);

    protected override void Started()
    {
        if (socketCountSprite.Live() is not { } counter) return;
        counter.OnSpriteChange += OnSpriteChange;
        AtEnd(() => counter.OnSpriteChange -= OnSpriteChange);
    }

    void OnSpriteChange(object sender)
    {
        if (sender is not Sprite sprite) return;
        shut.Release();
        if (sprite != spriteToDisable || socket.Live() is not { } full) return;
        shut.Take([.. full.Object.All<Collider>()]);
        full.DiscardAll();
    }

    public void DiscardAllCharacters(WFSocket? socket)
    {
        if (socket.Live() is not { } seats) return;
        foreach (var character in seats.Object.AllBelow<WFECharacterController>()) character.ChangeToStanding();
        seats.DiscardAll();
    }
}
