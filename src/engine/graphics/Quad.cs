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

    public uint Page;
}

/// <summary>Four corners, counter-clockwise from the lower left. Everything that is drawn is made of these.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Quad
{
    public Corner A, B, C, D;

    public void SetPlace(Vector2 a, Vector2 b, Vector2 c, Vector2 d) => (A.Place, B.Place, C.Place, D.Place) = (a, b, c, d);

    /// <summary>The part of the texture to show: left, bottom, right and top in shares of its size.</summary>
    public void SetPicture(Vector4 part, int page)
    {
        A.Picture = new(part.X, part.Y);
        B.Picture = new(part.Z, part.Y);
        C.Picture = new(part.Z, part.W);
        D.Picture = new(part.X, part.W);
        A.Page = B.Page = C.Page = D.Page = (uint)page;
        SetOwn(new(0, 0, 1, 1));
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
