using System.IO.Pipes;
using SkiaSharp;

namespace Wrenfold.Play.Tests;

/// <summary>Stands for the place from which a family comes: its window goes when the next one has come.</summary>
sealed class PlaceBefore : IDisposable
{
    readonly AnonymousPipeServerStream told = new(PipeDirection.In, HandleInheritability.Inheritable), answer = new(PipeDirection.Out, HandleInheritability.Inheritable);

    internal PlaceBefore() => Handles = $"{told.GetClientHandleAsString()},{answer.GetClientHandleAsString()}";

    /// <summary>For the option --after.</summary>
    internal string Handles { get; }

    /// <summary>It is asked twice: when the next window is made, and when that is to be seen.</summary>
    internal void TellWhereItStands(SKRectI window)
    {
        var output = new BinaryWriter(answer);
        for (var i = 0; i < 2; i++)
        {
            foreach (var number in (ReadOnlySpan<int>)[window.Left, window.Top, window.Width, window.Height]) output.Write(number);
            output.Write((long)0);
        }
    }

    /// <summary>Only this end: the game still takes over the other.</summary>
    internal void Close() => answer.SafePipeHandle.Dispose();

    public void Dispose()
    {
        told.Dispose();
        answer.Dispose();
    }
}
