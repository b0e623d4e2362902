namespace Wrenfold.Custom;

/// <summary>A shelf for stickers. Each has its own place on a strip, of which one page shows.</summary>
public sealed class WFCGarageStickerScroller : WFBehaviour
{
    public const int LastPage = 5;
    public const float PageWidth = 1.3f;

    const float Begin = -0.04f;

    /// <summary>The places on the strip, and the names of the stickers that belong there.</summary>
    public Vector3[] pos = [];
    public string[] names = [];

    /// <summary>The strip.</summary>
    public Transform? scroller;
    public int scrollPos;

    /// <summary>What lies outside it is not seen, nor touched.</summary>
    public SpriteDisplay? window;

    readonly WorkLock outside;

    public WFCGarageStickerScroller() => outside = new(this);

    /// <summary>Where the strip is at a page.</summary>
    public static Vector2 PlaceAt(int page) => new(Begin - PageWidth * page, 0);

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        Sockets.Hear(this, socket, PutBack);
        SocketFilter.Refuse(this, socket, thing => !names.Any(thing.Name.Contains));
        if (window.Live() is { Sprite: { } shape } view && scroller.Live()?.Object.First<SortGroup>() is { } group) group.Window = ClipWindow.Within(view.Transform, shape);
        SaveCare.Of(this).Refresh(_ => LockOutside());
    }

    /// <summary>After each movement of the strip.</summary>
    internal void LockOutside()
    {
        outside.Release();
        if (window.Live() is not { } view || scroller.Live() is not { } strip) return;
        foreach (var sticker in strip.Children)
        {
            // A won one may still be on its way.
            var place = Array.IndexOf(names, sticker.Object.Name) is >= 0 and var index ? strip.ToWorld(pos[index]) : sticker.Position;
            if (!view.Bounds.Contains(place.Flat())) outside.Take(sticker.Object.First<WFDraggableObject>());
        }
    }

    void PutBack(object sender, WFDraggableObject sticker)
    {
        if (scroller.Live() is not { } strip) return;
        WFUtilities.SetParent(sticker.Object, strip.Object);
        if (Array.IndexOf(names, sticker.Name) is >= 0 and var index) sticker.Transform.LocalPosition = pos[index];
        LockOutside();
    }
}
