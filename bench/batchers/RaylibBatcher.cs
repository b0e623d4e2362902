using Raylib_cs;
using static Wrenfold.Bench.SpritesDrawn;
using Color = Raylib_cs.Color;

namespace Wrenfold.Bench;

static class RaylibBatcher
{
    internal static unsafe void Draw()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitWindow(Width, Height, "Sprites");
        var pixels = Pixels();
        Texture2D texture;
        fixed (ColorBytes* data = pixels)
            texture = Raylib.LoadTextureFromImage(new() { Data = data, Width = Side * Across, Height = Side * Across, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        var pace = new Pace();
        do
        {
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Color.White);
            for (var i = 0; i < Count; i++)
            {
                var (at, (x, y)) = (PlaceOf(i, pace.Frame), PartOf(i));
                Raylib.DrawTexturePro(texture, new(x, y, Side, Side), new(at.X, at.Y, Side, Side), Vector2.Zero, 0, Color.White);
            }
            Raylib.EndDrawing();
        }
        while (pace.GoesOn());
    }
}
