using Wrenfold.Desktop;
using static Wrenfold.Bench.SpritesDrawn;

namespace Wrenfold.Bench;

static class OurBatcher
{
    internal static void Draw()
    {
        using var window = new Window("Sprites", new(0, 0, Width, Height, 0));
        window.ShowWorld();
        window.KeepsPace = false;
        // The others keep no smaller levels of a picture either.
        var texture = new Texture(Side * Across, Side * Across) { Levels = 1 };
        Pixels().CopyTo(texture.Pixels);
        texture.Upload();
        var batcher = new Batcher();
        var state = new DrawState(texture);
        var white = Quad.Pack(Color.White);
        var view = Matrix3x2.CreateScale(2f / Width, 2f / Height) * Matrix3x2.CreateTranslation(-1, -1);
        var pace = new Pace();
        do
        {
            batcher.Clear();
            for (var i = 0; i < Count; i++)
            {
                ref var quad = ref batcher.Add(1, state)[0];
                var (at, (x, y)) = (PlaceOf(i, pace.Frame), PartOf(i));
                quad.SetPlace(at, at + new Vector2(Side, 0), at + new Vector2(Side), at + new Vector2(0, Side));
                quad.SetPicture(new Vector4(x, y, x + Side, y + Side) / (Side * Across));
                quad.SetColor(white);
            }
            DrawTarget.Window.Clear(Color.White);
            GraphicsDevice.Current.Draw(DrawTarget.Window, new(0, 0, Width, Height), view, batcher);
            window.Show();
            window.TakeEvents(0);
        }
        while (pace.GoesOn());
    }
}
