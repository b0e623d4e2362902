namespace Wrenfold.Extensions;

/// <summary>A roll of paper. Its sheets are torn off in a holder; used up, it is full again only when it comes back into play.</summary>
public sealed class WFEToiletPaper : WFInteractive
{
    public Sprite? fullSprite, emptySprite;

    /// <summary>What the holder shows while the roll hangs there.</summary>
    public Sprite? holderSprite;
    public bool isEmpty;
    [Unsaved] public WFClickSpawner? spawner;

    WFDraggableObject Draggable => GetObject<WFDraggableObject>()!;

    /// <summary>The holder asks for its sheets when it starts.</summary>
    protected override int Rank => 3;

    protected override void Started()
    {
        spawner = Object.FirstBelow<WFClickSpawner>(inactiveToo: true);
        Things.Hear(this, Draggable, gone: HandleDestroy);
        if (holderSprite.Live() == null) Log.Error("<color=#ff1493ff><b><size=20>Please set up your toiletpaper properly (holderSprite)!</size></b></color>", Object);
        Show();
    }

    void HandleDestroy(object sender)
    {
        // What is full has all its sheets, also those that lie about.
        foreach (var sheet in spawner.Live()?.templatesToSpawn ?? [])
            if (WFIdentifier.Find(sheet) is { Object.IsShown: true } torn) torn.Object.First<WFDraggableObject>()?.DestroyMe();
        ChangeToFull();
    }

    public void ChangeToEmpty()
    {
        isEmpty = true;
        Show();
    }

    public void ChangeToFull()
    {
        isEmpty = false;
        Show();
    }

    void Show()
    {
        var look = isEmpty ? emptySprite : fullSprite;
        if (Draggable.Sprites?.MainSprite is not { } picture || picture.Sprite == look) return;
        picture.Sprite = look;
        Draggable.Physics.UpdateSupportCollider();
    }
}
