/*
 * Holds colours in two forms, floats for arithmetic and bytes for storage, with implicit
 * conversions both ways. Arithmetic on the floats isn't clamped, so channels may leave 0 to 1
 * until a conversion to bytes cuts them off. Text goes through the bytes as well: writing a colour
 * rounds each channel to one of 256 steps, and reading six or eight digits builds the bytes first.
 */
using System.Globalization;

namespace Wrenfold.Engine;

/// <summary>A colour of four floats, each from 0 to 1, alpha not multiplied in.</summary>
public record struct Color(float R, float G, float B, float A = 1)
{
    /// <summary>
    /// Fields of the same names as the parameters take the place of the properties that the record
    /// would otherwise generate.
    /// </summary>
    public float R = R, G = G, B = B, A = A;

    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Grey => new(0.5f, 0.5f, 0.5f);
    public static Color Red => new(1, 0, 0);
    public static Color Green => new(0, 1, 0);
    public static Color Blue => new(0, 0, 1);
    public static Color Yellow => new(1, 1, 0);

    /// <summary>Black that nobody sees.</summary>
    public static Color Clear => default;

    /// <summary>The same colour with another alpha.</summary>
    public readonly Color Faded(float alpha) => new(R, G, B, alpha);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
    /// <summary>
    /// Alpha is scaled too: White * 0.5f is half transparent, not an opaque grey.
    /// </summary>
    public static Color operator *(Color a, float factor) => new(a.R * factor, a.G * factor, a.B * factor, a.A * factor);
    public static Color operator +(Color a, Color b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A);
    public static Color operator -(Color a, Color b) => new(a.R - b.R, a.G - b.G, a.B - b.B, a.A - b.A);

    public static explicit operator Vector4(Color color) => new(color.R, color.G, color.B, color.A);
    public static explicit operator Color(Vector4 channels) => new(channels.X, channels.Y, channels.Z, channels.W);

    /// <summary>Reads "#rgb", "#rrggbb" and "#rrggbbaa"; the "#" may be missing.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        text = text.TrimStart('#');
        // More than eight significant digits overflow and fail here; other wrong lengths fall to
        // the default case below.
        if (!uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits)) return false;
        switch (text.Length)
        {
            case 3:
                // One digit spans 0 to 15, so "f80" gives 1, 8/15 and 0, the same as "ff8800";
                // alpha stays 1.
                color = new((bits >> 8) / 15f, (bits >> 4 & 15) / 15f, (bits & 15) / 15f);
                return true;
            case 6:
                // Moves the channels up and adds full alpha, so "ff8000" becomes ff8000ff and
                // shares the eight-digit path.
                bits = bits << 8 | 255;
                break;
            case 8:
                break;
            default:
                return false;
        }
        color = new ColorBytes((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        return true;
    }

    public static Color Parse(ReadOnlySpan<char> text) => TryParse(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour.");

    /// <summary>In the form that <see cref="Parse"/> reads.</summary>
    public override readonly string ToString() => ((ColorBytes)this).ToString();
}

/// <summary>A colour of four bytes, as pictures and vertices hold it.</summary>
public record struct ColorBytes(byte R, byte G, byte B, byte A = 255)
{
    public byte R = R, G = G, B = B, A = A;

    public static implicit operator Color(ColorBytes color) => new(color.R / 255f, color.G / 255f, color.B / 255f, color.A / 255f);

    public static implicit operator ColorBytes(Color color) => new(ToByte(color.R), ToByte(color.G), ToByte(color.B), ToByte(color.A));

    /// <summary>
    /// Full alpha is left out, since reading six digits puts 255 back.
    /// </summary>
    public override readonly string ToString() => A == 255 ? $"#{R:x2}{G:x2}{B:x2}" : $"#{R:x2}{G:x2}{B:x2}{A:x2}";

    /// <summary>
    /// Clamping comes before the cast, which can't hold 256 or more. Rounding brings a byte that
    /// became a float back unchanged, where cutting off could lose a step.
    /// </summary>
    static byte ToByte(float share) => (byte)MathF.Round(Math.Clamp(share, 0, 1) * 255);
}
