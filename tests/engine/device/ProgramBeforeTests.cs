/*
 * Hands both client ends of two pipes to ProgramBefore as one text and lets it tell that it is
 * seen. The byte must arrive through the first pipe, and TellSeen must also have closed the
 * second, so that a write into it finds no reader and fails.
 */
using System.IO.Pipes;

namespace Wrenfold.Engine.Tests;

public sealed class ProgramBeforeTests
{
    /// <summary>The next place would hold them too, and the one after that two more.</summary>
    [Fact]
    public void NoPipeToTheProgramBeforeStaysOpenOnceItsWindowMayGo()
    {
        using var told = new AnonymousPipeServerStream(PipeDirection.In, HandleInheritability.Inheritable);
        using var answer = new AnonymousPipeServerStream(PipeDirection.Out, HandleInheritability.Inheritable);
        using var before = new ProgramBefore($"{told.GetClientHandleAsString()},{answer.GetClientHandleAsString()}");
        before.TellSeen();
        Assert.Equal(ProgramBefore.IsSeen, told.ReadByte());
        Assert.Throws<IOException>(() => answer.WriteByte(0));
    }
}
