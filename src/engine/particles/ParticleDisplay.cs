namespace Wrenfold.Engine;

/// <summary>Shows the particles of the effect beside it, each with the same picture.</summary>
[Requires(typeof(ParticleEffect))]
public sealed class ParticleDisplay : Display
{
    ParticleEffect? effect;
    Quad[] quads = [];
    int count;

    /// <summary>One unit wide at size 1, whatever its pixels.</summary>
    [Stored, Unsaved] public Sprite? Sprite { get => field.Live(); set => Set(ref field, value); }

    internal void ParticlesMoved() => Changed();

    protected override Box Build()
    {
        count = 0;
        var place = Transform.Position;
        var box = new Box(place, place);
        effect ??= Object.First<ParticleEffect>();
        if (Sprite is not { } shown || effect is not { Count: > 0 }) return box;

        var living = effect.Living;
        if (quads.Length < living.Length) quads = new Quad[Math.Max(living.Length, quads.Length * 2)];
        var local = shown.Local;
        var wide = MathF.Max(local.Width, local.Height);
        foreach (ref readonly var particle in living)
        {
            var size = effect.SizeOf(particle) / wide;
            if (size <= 0) continue;
            var (sin, cos) = MathF.SinCos(particle.Turn * Maths.ToRadians);
            var matrix = new Matrix4x4(
                cos * size, sin * size, 0, 0,
                -sin * size, cos * size, 0, 0,
                0, 0, 1, 0,
                particle.Place.X, particle.Place.Y, place.Z, 1);
            ref var quad = ref quads[count++];
            shown.Fill(ref quad, matrix, local);
            var alpha = effect.AlphaOverLife?.At(particle.Age) ?? 1;
            quad.SetColor(Quad.Pack(particle.Color with { A = particle.Color.A * alpha }));
            box = box.With(quad.BoxAt(place.Z));
        }
        return box;
    }

    protected internal override void Write(Batcher batcher, MaskInteraction mask)
    {
        if (Sprite is { } shown) batcher.Add(quads.AsSpan(0, count), StateOf(shown.Texture, mask));
    }
}
