namespace Wrenfold.Custom;

/// <summary>A picture for each number of things in some sockets together.</summary>
public sealed class WFCFrimble1SocketCountSprite : WFBehaviour
{
    [Record]
    public struct SocketCountSpriteItem
    {
        public int count;
        public Sprite? sprite;
    }

    /// <summary>Its sender is the new picture.</summary>
    public event Delegate? OnSpriteChange;

    public SpriteDisplay? spriteRenderer;
    public WFSocket[] sockets = [];
    public SocketCountSpriteItem[] items = [];
    int commonCount;

    protected override void Started()
    {
        if (spriteRenderer.Live() == null || items.Length == 0) return;
        foreach (var one in sockets) Sockets.Hear(this, one, Count, Count);
        Count();
    }

    void Count(object sender, WFDraggableObject draggable) => Count();

    /// <summary>What was there in the morning counts as well.</summary>
    void Count()
    {
        commonCount = sockets.Sum(static socket => socket.Live()?.Count ?? 0);
        SetSprite(GetItemSpriteByCount(commonCount));
    }

    public Sprite? GetItemSpriteByCount(int count) => Array.Find(items, item => item.count == count).sprite;

    public void SetSprite(Sprite? sprite)
    {
        if (sprite.Live() == null || spriteRenderer.Live() is not { } display) return;
        display.Sprite = sprite;
        OnSpriteChange?.Invoke(sprite!);
    }
}
