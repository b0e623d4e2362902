using System.Runtime.InteropServices;

namespace Wrenfold.Engine;

/// <summary>One corner as the shaders get it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Corner
{
    /// <summary>In the world.</summary>
    public Vector2 Place;

    /// <summary>In the texture, in shares of its size.</summary>
    public Vector2 Picture;

    /// <summary>On the thing itself: from 0 to 1 over a sprite; for a line see its shader.</summary>
    public Vector2 Own;

    /// <summary>Four bytes with alpha multiplied in, as <see cref="Quad.Pack"/> makes them.</summary>
    public uint Color;
}

/// <summary>Four corners, counter-clockwise from the lower left. Everything that is drawn is made of these.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Quad
{
    public Corner A, B, C, D;

    public void SetPlace(Vector2 a, Vector2 b, Vector2 c, Vector2 d) => (A.Place, B.Place, C.Place, D.Place) = (a, b, c, d);

    /// <summary>Lays it over a rectangle of an object's own plane; negative sides mirror it.</summary>
    /// <param name="slant">How far the upper side is moved along.</param>
    public void SetPlace(in Matrix4x4 matrix, Rect place, float slant = 0)
    {
        var corner = new Vector2(
            place.X * matrix.M11 + place.Y * matrix.M21 + matrix.M41,
            place.X * matrix.M12 + place.Y * matrix.M22 + matrix.M42);
        var across = new Vector2(matrix.M11, matrix.M12);
        var right = across * place.Width;
        var up = new Vector2(matrix.M21, matrix.M22) * place.Height + across * slant;
        SetPlace(corner, corner + right, corner + right + up, corner + up);
    }

    internal void Move(in Matrix3x2 change) => SetPlace(
        Vector2.Transform(A.Place, change), Vector2.Transform(B.Place, change), Vector2.Transform(C.Place, change), Vector2.Transform(D.Place, change));

    /// <summary>Cuts it down to a part, given by two of its points in shares.</summary>
    public void Keep(Vector2 first, Vector2 last)
    {
        if (first == Vector2.Zero && last == Vector2.One) return;
        var (corner, right, up) = (A.Place, B.Place - A.Place, D.Place - A.Place);
        var (picture, pictureSize) = (A.Picture, C.Picture - A.Picture);
        var (own, ownSize) = (A.Own, C.Own - A.Own);
        SetPlace(At(first.X, first.Y), At(last.X, first.Y), At(last.X, last.Y), At(first.X, last.Y));
        SetPicture(Join(picture + pictureSize * first, picture + pictureSize * last));
        SetOwn(Join(own + ownSize * first, own + ownSize * last));

        Vector2 At(float x, float y) => corner + right * x + up * y;

        static Vector4 Join(Vector2 from, Vector2 to) => new(from.X, from.Y, to.X, to.Y);
    }

    /// <summary>The part of the texture to show: left, bottom, right and top in shares of its size.</summary>
    public void SetPicture(Vector4 part)
    {
        A.Picture = new(part.X, part.Y);
        B.Picture = new(part.Z, part.Y);
        C.Picture = new(part.Z, part.W);
        D.Picture = new(part.X, part.W);
        SetOwn(new(0, 0, 1, 1));
    }

    /// <summary>The box around its corners.</summary>
    public readonly Box BoxAt(float depth)
    {
        var low = Vector2.Min(Vector2.Min(A.Place, B.Place), Vector2.Min(C.Place, D.Place));
        var high = Vector2.Max(Vector2.Max(A.Place, B.Place), Vector2.Max(C.Place, D.Place));
        return new(new(low, depth), new(high, depth));
    }

    public void SetOwn(Vector4 part)
    {
        A.Own = new(part.X, part.Y);
        B.Own = new(part.Z, part.Y);
        C.Own = new(part.Z, part.W);
        D.Own = new(part.X, part.W);
    }

    public void SetColor(uint packed) => A.Color = B.Color = C.Color = D.Color = packed;

    /// <summary>Multiplies alpha in. Alpha above 1 is opaque, below 0 clear.</summary>
    public static uint Pack(Color color)
    {
        var alpha = Math.Clamp(color.A, 0, 1);
        var channels = Vector4.Clamp(new(color.R, color.G, color.B, 1), Vector4.Zero, Vector4.One) * (alpha * 255) + new Vector4(0.5f);
        return (uint)channels.X | (uint)channels.Y << 8 | (uint)channels.Z << 16 | (uint)channels.W << 24;
    }
}
