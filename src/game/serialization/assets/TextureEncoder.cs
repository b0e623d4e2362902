/*
 * Saves a texture as its name, size, six setting bytes and raw pixels, and makes it again from
 * them. Both methods must keep the same order and widths, since nothing in the data names its
 * fields. Deserialize checks the header first, then fills the new texture's pixels in place and
 * uploads them last.
 */
using System.Runtime.InteropServices;

namespace Wrenfold.Core;

/// <summary>A picture with all its pixels, for apps that did not bring it along.</summary>
static class TextureEncoder
{
    const byte Repeats = 0, Clamps = 1, Format = 4;
    const int ChunkSize = 8192;

    internal static void Serialize(Texture texture, SerializerOutput output)
    {
        var wrap = texture.Repeats ? Repeats : Clamps;
        var pixels = MemoryMarshal.AsBytes(texture.Pixels);
        output.WriteString(texture.Name);
        output.WriteUInt16((ushort)texture.Width);
        output.WriteUInt16((ushort)texture.Height);
        output.WriteBytes([0, wrap, wrap, wrap, 0, Format]);
        output.WriteInt(pixels.Length);
        // Exactly 8192 bytes are left to the call below: 20000 bytes go out as 8192, 8192 and
        // 3616.
        for (; pixels.Length > ChunkSize; pixels = pixels[ChunkSize..]) output.WriteBytes(pixels[..ChunkSize]);
        output.WriteBytes(pixels);
    }

    internal static Texture Deserialize(SerializerInput input)
    {
        var name = input.ReadString();
        var (width, height) = (input.ReadUInt16(), input.ReadUInt16());
        Span<byte> settings = stackalloc byte[6];
        input.ReadBytes(settings);
        var length = input.ReadInt();
        // A picture of 100 by 50 must announce 20000 bytes, and the input must still hold them,
        // before a texture is made.
        if (settings[5] != Format || width == 0 || height == 0 || length != width * height * 4L || length > input.Remaining)
            throw new FormatException($"The picture {name} is damaged.");
        var texture = new Texture(width, height, repeats: settings[1] == Repeats) { Name = name ?? "" };
        var pixels = MemoryMarshal.AsBytes(texture.Pixels);
        for (; pixels.Length > ChunkSize; pixels = pixels[ChunkSize..]) input.ReadBytes(pixels[..ChunkSize]);
        input.ReadBytes(pixels);
        texture.Upload();
        return texture;
    }
}
