namespace Wrenfold.Core;

/// <summary>
/// Draws small pictures that came with a save onto a few large ones, so that the things of other apps cost no more
/// to show than those of this one.
/// </summary>
public sealed class AtlassBuilder(int width, int height)
{
    const int Padding = 2;

    readonly List<(DrawTarget Picture, GuillotinePacker Packer)> atlasses = [];

    /// <summary>A sprite that shows a part of the texture, which is not needed any more afterwards unless it is larger than an atlas.</summary>
    public Sprite CreateSprite(Texture texture, Rect part, string spriteName, Vector2 pivot, float pixelsPerUnit, Vector4 border)
    {
        var (needX, needY) = ((int)part.Width + 2 * Padding, (int)part.Height + 2 * Padding);
        if (needX > width || needY > height) return new(texture, part, pivot, pixelsPerUnit, border) { Name = spriteName };

        for (var i = 0; ; i++)
        {
            if (i == atlasses.Count) atlasses.Add(MakeAtlass());
            var (picture, packer) = atlasses[i];
            var place = packer.Insert(needX, needY, FreeRectChoiceHeuristic.RectBestAreaFit, GuillotineSplitHeuristic.SplitMinimizeArea);
            if (place.Height == 0) continue;
            var drawn = new Rect(place.X + Padding, place.Y + Padding, part.Width, part.Height);
            var shares = new Rect(part.X / texture.Width, part.Y / texture.Height, part.Width / texture.Width, part.Height / texture.Height);
            picture.Draw(texture, shares, drawn);
            return new(picture, drawn, pivot, pixelsPerUnit, border) { Name = spriteName };
        }
    }

    (DrawTarget, GuillotinePacker) MakeAtlass()
    {
        var picture = new DrawTarget(width, height) { Name = "RuntimeGeneratedAtlass", Levels = 1 };
        picture.Clear(Color.Clear);
        return (picture, new(width, height));
    }
}
