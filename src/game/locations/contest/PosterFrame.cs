namespace Wrenfold.Custom.BeautyContest;

/// <summary>A poster is a photograph in a frame.</summary>
static class PosterFrame
{
    public static bool IsPoster(WFDraggableObject thing) => thing.Name.Contains("poster_beauty_contest", StringComparison.OrdinalIgnoreCase);

    public static SpriteDisplay? Of(WFDraggableObject poster) => poster.Sprites.Live()?.Transform.Child("frame")?.Object.First<SpriteDisplay>();
}
