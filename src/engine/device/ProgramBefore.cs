using System.IO.Pipes;

namespace Wrenfold.Engine;

/// <summary>The program whose place this one takes: <see cref="OwnProgram.StartNext"/> is its side.</summary>
public sealed class ProgramBefore : IDisposable
{
    internal const byte Asks = 1, IsSeen = 2;

    readonly AnonymousPipeClientStream told, answer;

    /// <param name="handles">What came with the argument <see cref="OwnProgram.After"/>.</param>
    public ProgramBefore(string handles)
    {
        var both = handles.Split(',');
        told = new(PipeDirection.Out, both[0]);
        answer = new(PipeDirection.In, both[^1]);
    }

    /// <summary>How its window stands now; null when it was closed.</summary>
    public WindowState? Window
    {
        get
        {
            try
            {
                told.WriteByte(Asks);
                return WindowState.Read(new(answer));
            }
            catch (IOException)
            {
                return null;
            }
        }
    }

    /// <summary>Tells it that its window may go. That is the last word: the pipes would pass on to all that this program starts.</summary>
    public void TellSeen()
    {
        try
        {
            told.WriteByte(IsSeen);
        }
        catch (IOException)
        {
            // It has ended already.
        }
        Dispose();
    }

    public void Dispose()
    {
        told.Dispose();
        answer.Dispose();
    }
}
