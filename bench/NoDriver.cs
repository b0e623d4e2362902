namespace Wrenfold.Bench;

/// <summary>Takes whatever is drawn and does nothing with it, so that only our own work is measured.</summary>
sealed class NoDriver : GraphicsDevice, IDisposable
{
    readonly GraphicsDevice before = Current;

    internal NoDriver() => Current = this;

    public void Dispose() => Current = before;

    public override bool HasWindow => true;
    public override void Upload(Texture texture, Rect part, ReadOnlySpan<byte> pixels) { }
    public override void Release(uint textures) { }
    public override void Clear(DrawTarget target, Rect part, Color color) { }
    public override void Draw(DrawTarget target, Rect part, in Matrix3x2 view, Batcher batcher) => Pictures.Place(batcher, part.Height / 8);
    public override void Spread(float column, Rect part) { }
    public override void Read(DrawTarget target, Rect part, Span<ColorBytes> pixels) { }
}
