using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using static Wrenfold.Bench.SpritesDrawn;
using Color = Microsoft.Xna.Framework.Color;

namespace Wrenfold.Bench;

using Rectangle = Microsoft.Xna.Framework.Rectangle;

sealed class MonoGameBatcher : Game
{
    readonly GraphicsDeviceManager graphics;
    readonly Pace pace = new();
    SpriteBatch batch;
    Texture2D texture;

    internal MonoGameBatcher()
    {
        graphics = new(this) { PreferredBackBufferWidth = Width, PreferredBackBufferHeight = Height, SynchronizeWithVerticalRetrace = false };
        IsFixedTimeStep = false;
    }

    protected override void LoadContent()
    {
        batch = new(GraphicsDevice, Count);
        texture = new(GraphicsDevice, Side * Across, Side * Across);
        texture.SetData(MemoryMarshal.Cast<ColorBytes, uint>(Pixels()).ToArray());
    }

    protected override void Draw(GameTime time)
    {
        GraphicsDevice.Clear(Color.White);
        batch.Begin();
        for (var i = 0; i < Count; i++)
        {
            var (at, (x, y)) = (PlaceOf(i, pace.Frame), PartOf(i));
            batch.Draw(texture, new Rectangle((int)at.X, (int)at.Y, Side, Side), new Rectangle(x, y, Side, Side), Color.White);
        }
        batch.End();
        if (!pace.GoesOn()) Exit();
    }
}
