using SDL;

namespace Wrenfold.Engine;

/// <summary>
/// How a window stands on the desktop. Place and size are those to which it returns from being maximised, and in the desktop's own
/// measure, which on dense displays is coarser than pixels.
/// </summary>
public sealed record WindowState(int X, int Y, int Width, int Height, SDL_WindowFlags Shape)
{
    /// <summary>What can be a shape.</summary>
    public const SDL_WindowFlags Shapes = SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED;

    public static WindowState Read(BinaryReader input) =>
        new(input.ReadInt32(), input.ReadInt32(), input.ReadInt32(), input.ReadInt32(), (SDL_WindowFlags)input.ReadInt64());

    public void Write(BinaryWriter output)
    {
        output.Write(X);
        output.Write(Y);
        output.Write(Width);
        output.Write(Height);
        output.Write((long)Shape);
    }
}
