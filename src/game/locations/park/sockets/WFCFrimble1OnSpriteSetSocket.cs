namespace Wrenfold.Custom;

/// <summary>At one of the pictures that count, everything hops out of a socket, which takes nothing more.</summary>
public sealed class WFCFrimble1OnSpriteSetSocket : WFBehaviour
{
    /// <summary>How fast things hop, and how much faster sideways than the one beside them: else they would lie in one heap.</summary>
    const float Hop = 3, Apart = 2;

    /// <summary>How long that picture is still seen, in seconds.</summary>
    const float Stay = 1.6f;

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
        Linger(socketCountSprite!.spriteRenderer!);
        shut.Take([.. full.Object.All<Collider>()]);
        WFDraggableObject[] things = [.. full.DraggablesList.OrderBy(thing => thing.WorldPositionX)];
        full.DiscardAll();
        for (var i = 0; i < things.Length; i++) things[i].Physics.Velocity = new((i - (things.Length - 1) / 2f) * Apart, Hop);
    }

    /// <summary>The empty socket has its own picture at once, which comes to light below a copy of this one.</summary>
    void Linger(SpriteDisplay picture)
    {
        var copy = PassingCopy.Show(picture.Object, picture.Transform.Position, picture.Object.Parent, life: Stay);
        copy.First<SpriteDisplay>()!.SortingOrder++;
        Glide.Alpha(this, copy, 0, Stay, Ease.InCubic);
    }

    public void DiscardAllCharacters(WFSocket? socket)
    {
        if (socket.Live() is not { } seats) return;
        foreach (var character in seats.Object.AllBelow<WFECharacterController>()) character.ChangeToStanding();
        seats.DiscardAll();
    }
}
