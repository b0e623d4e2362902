namespace Wrenfold.Custom.BeautyContest;

/// <summary>While a finger carries a poster, each empty frame of the wall shows how it would look there.</summary>
public sealed class WFCBeautycontestPostersPreview : WFBehaviour
{
    /// <summary>Pale pictures in the frames, the photograph first.</summary>
    readonly List<(WFSocket Socket, SpriteDisplay Photo, SpriteDisplay Overlay)> frames = [];

    protected override void Started()
    {
        foreach (var child in Transform.Children)
            if (child.Object.FirstBelow<WFSocket>() is { } socket && child.Child("photo")?.Object.First<SpriteDisplay>() is { } photo && child.Child("overlay")?.Object.First<SpriteDisplay>() is { } overlay)
                frames.Add((socket, photo, overlay));
        Show(null);
        if (WFCameraManager.Instance is not { } cameras) return;
        cameras.onPointerDown += Changed;
        cameras.onPointerUp += Changed;
        AtEnd(() =>
        {
            cameras.onPointerDown -= Changed;
            cameras.onPointerUp -= Changed;
        });
        SaveCare.Of(this).Settle(() => Show(null));
    }

    void Changed(Vector2 position) => Run(UpdateVis());

    /// <summary>Only then a finger holds it, or has let go of it. One that also answers taps is lifted later still.</summary>
    Steps UpdateVis()
    {
        yield return Wait.EndOfFrame;
        yield return Wait.Frame;
        Show(WFCameraManager.Instance?.GetCurrentObjects().OfType<WFDraggableObject>().LastOrDefault(PosterFrame.IsPoster));
    }

    void Show(WFDraggableObject? poster)
    {
        foreach (var (socket, photo, overlay) in frames)
        {
            var isFree = socket.Live() is { Count: 0 } || poster != null && socket.Live()?.FirstChild == poster;
            photo.Sprite = isFree ? poster?.Sprites.Live()?.MainSprite.Live()?.Sprite : null;
            overlay.Sprite = isFree && poster != null ? PosterFrame.Of(poster)?.Sprite : null;
        }
    }
}
